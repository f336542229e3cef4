import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';

import { MixpanelContext } from '@/core/reporting/analytics';
import { createSurveyOperations } from '@/dashboard/data/survey/surveyOperations';
import { SET_PORTION_ITEM } from '@/dashboard/data/survey/surveySlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';
import type { Heading, StepProps } from '../step/surveySteps';
import { SurveyOperationsContext } from '../step/surveyStore';

/** For tests of a single step, with fake timers. */

export const SURVEY = { id: 9, status: 'pending' } as const;
export const SAVE_SURVEY = `PATCH /cateringsurvey/user_survey/${SURVEY.id}/`;
export const SAVE_RATINGS = 'POST /cateringsurvey/user_item_feedback';

/** Dishes as the backend lists them, with the ids 1, 2 and so on. */
export const wireDishes = (...names: string[]) =>
  names.map((name, index) => ({ id: index + 1, name, image_href: `https://pictures.example/${index}` }));

/** Lets answers arrive and animations run. */
export const pass = (milliseconds = 500) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

export const button = (name: string) => screen.getByRole('button', { name });

export async function press(name: string) {
  fireEvent.press(button(name));
  await pass();
}

/** Shows a step to a user who has a survey. `reopen` leaves the step and comes back to it. */
export async function showStep(
  Step: ComponentType<StepProps & { leaveSurvey: () => void }>,
  heading: Heading,
) {
  const store = makeStore({ user: makeUser() });
  store.dispatch(SET_PORTION_ITEM([SURVEY]));
  const operations = createSurveyOperations({
    selectSurveyOwner: () => 77,
    reportFailure: () => () => undefined,
    navigateToDashboard: () => undefined,
  });
  const track = jest.fn();
  const wizard = {
    leaveSurvey: jest.fn(),
    nextStep: jest.fn(),
    previousStep: jest.fn(),
    setStepHeading: jest.fn(),
    toggleModal: jest.fn(),
  };
  const open = async () => {
    render(
      <Provider store={store}>
        <MixpanelContext value={{ trackWithProperties: track }}>
          <SurveyOperationsContext value={operations}>
            <Step {...wizard} activeStepIndex={3} heading={heading} />
          </SurveyOperationsContext>
        </MixpanelContext>
      </Provider>,
    );
    await pass();
  };
  await open();
  const reopen = () => {
    screen.unmount();
    return open();
  };
  return { ...wizard, reopen, track };
}
