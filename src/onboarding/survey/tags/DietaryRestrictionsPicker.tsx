import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { Banner } from '@/ui/surfaces/Banner';
import { Text } from '@/ui/Text';
import { Footer } from '../step/Footer';
import { SurveyStepPage } from '../step/SurveyStepPage';
import type { StepProps } from '../step/surveySteps';
import { TagPicker } from './TagPicker';
import { useDietaryRestrcitionState } from './useDietaryRestrcitionState';

interface DietaryRestrictionsPickerProps extends StepProps {
  /** Whether "Back" can lead from this first step to an earlier screen. */
  hasReturnTarget: boolean;
}

/** Step 2: what the user doesn't eat. */
export function DietaryRestrictionsPicker({ hasReturnTarget, ...step }: DietaryRestrictionsPickerProps) {
  const { backHandler, group, hasSaveFailed, isLoading, load, nextHandler, ...picker } =
    useDietaryRestrcitionState(step);
  const footer = (
    <>
      {hasSaveFailed && (
        <Banner variant="error">
          <Text accessibilityRole="alert">Something went wrong</Text>
        </Banner>
      )}
      <Footer
        backHandler={backHandler}
        isBackDisabled={isLoading || (group === 'dietary' && !hasReturnTarget)}
        // Without this visit's tags, an empty or outdated list would be saved over the user's allergies.
        isNextDisabled={isLoading || load.status !== 'success'}
        nextHandler={nextHandler}
      />
    </>
  );
  return (
    <>
      <SurveyStepPage {...step} footer={footer} load={load}>
        <TagPicker {...picker} />
      </SurveyStepPage>
      <LoadingOverlay isVisible={isLoading} label="Saving your restrictions" />
    </>
  );
}
