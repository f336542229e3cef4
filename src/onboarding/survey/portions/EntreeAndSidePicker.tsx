import { Footer } from '../step/Footer';
import { SurveyStepPage } from '../step/SurveyStepPage';
import type { StepProps } from '../step/surveySteps';
import { BudgetView } from './BudgetView';
import { PortionCounterView } from './PortionCounterView';
import { QunatityCardView } from './QunatityCardView';
import { useEntreeAndSidePickerState } from './useEntreeAndSidePickerState';

/** Step 3: how much the user eats, and what they would spend. */
export function EntreeAndSidePicker(step: StepProps) {
  const state = useEntreeAndSidePickerState(step);
  const { load, showBudgetView } = state;
  const footer = (
    <>
      {load.status === 'success' && !showBudgetView && (
        <PortionCounterView totalEntree={state.totalEntree} totalSides={state.totalSides} />
      )}
      <Footer
        backHandler={state.backHandler}
        isNextDisabled={state.isNextDisabled}
        nextHandler={state.nextHandler}
      />
    </>
  );
  return (
    <SurveyStepPage {...step} footer={footer} heading={state.shownHeading} load={load}>
      {showBudgetView ? (
        <BudgetView budget={state.budget} changeBudget={state.changeBudget} />
      ) : (
        <QunatityCardView adjustQuantity={state.adjustQuantity} servings={state.servings} />
      )}
    </SurveyStepPage>
  );
}
