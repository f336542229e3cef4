/*
 * Runs the profile builder as one screen. A single hook holds the step number, the heading and the
 * state of the exit question, and only the step with the active number is mounted. The steps get
 * the same props for moving on, going back and asking to exit, and the survey's operations reach
 * them through a context. The exit dialog stands beside them, so it can open over each step.
 */
import { StyleSheet, View } from 'react-native';

import type { SurveyOperations } from '@/dashboard/data/survey/surveyOperations';
import { colors } from '@/ui/theme/theme';
import { MealItemSwipper } from './deck/MealItemSwipper';
import { EntreeAndSidePicker } from './portions/EntreeAndSidePicker';
import { PreferencesBuilderExitModal } from './PreferencesBuilderExitModal';
import { RecommendedMealItems } from './recommendations/RecommendedMealItems';
import type { StepProps } from './step/surveySteps';
import { SurveyOperationsContext } from './step/surveyStore';
import { DietaryRestrictionsPicker } from './tags/DietaryRestrictionsPicker';
import { usePreferencesSurveyState } from './usePreferencesSurveyState';

interface PreferenceSurveyProps {
  /** The operations for the store that the wizard runs in. They come from the interface that registers this route. */
  operations: SurveyOperations;
}

/** The profile builder after registration: one screen that shows its steps one at a time. */
export function PreferenceSurvey({ operations }: PreferenceSurveyProps) {
  const wizard = usePreferencesSurveyState(operations);
  const { activeStepIndex, nextStep, previousStep, setStepHeading, stepHeading, toggleModal } = wizard;
  const step: StepProps = {
    activeStepIndex,
    heading: stepHeading,
    nextStep,
    previousStep,
    setStepHeading,
    toggleModal,
  };
  // A step's own component state is lost when the number changes, since the step is unmounted.
  // Numbers above 4 keep the recommendations on screen, while one below 1 would show no step.
  return (
    <SurveyOperationsContext value={operations}>
      <View style={styles.screen}>
        {activeStepIndex === 1 && (
          <DietaryRestrictionsPicker {...step} hasReturnTarget={wizard.hasReturnTarget} />
        )}
        {activeStepIndex === 2 && <EntreeAndSidePicker {...step} />}
        {activeStepIndex === 3 && <MealItemSwipper {...step} />}
        {activeStepIndex >= 4 && <RecommendedMealItems {...step} leaveSurvey={wizard.leaveSurvey} />}
      </View>
      <PreferencesBuilderExitModal hideModal={toggleModal} isVisible={wizard.isSurveyExitModalVisibile} />
    </SurveyOperationsContext>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: colors.background.b50, flex: 1 } });
