import { fireEvent, screen } from '@testing-library/react-native';

import { refusal, serve } from '@/dashboard/state/testing/server';
import { HEADINGS } from '../step/surveySteps';
import { press, SAVE_RATINGS, SAVE_SURVEY, showStep, SURVEY, wireDishes } from '../testing/showStep';
import { RecommendedMealItems } from './RecommendedMealItems';

beforeEach(() => jest.useFakeTimers());

async function showPlates(answer: unknown) {
  const sent = serve({
    [`GET /cateringsurvey/recommended_items/?user_survey=${SURVEY.id}`]: answer,
    [SAVE_RATINGS]: {},
    [SAVE_SURVEY]: SURVEY,
  });
  return { sent, ...(await showStep(RecommendedMealItems, HEADINGS.recommendedItem)) };
}

const plate = (name: string) => screen.getByRole('checkbox', { name });

it('keeps the chosen plates when the user goes back, and posts them in the order of the taps', async () => {
  const { nextStep, reopen, sent } = await showPlates(wireDishes('Curry', 'Ramen', 'Tacos', 'Poke'));
  expect(screen.getAllByRole('checkbox')).toHaveLength(3);
  expect(screen.queryByText('Curry')).toBeNull();

  for (const name of ['Poke', 'Tacos', 'Ramen', 'Tacos']) fireEvent.press(plate(name));
  await reopen();
  expect(plate('Poke')).toBeChecked();
  expect(plate('Tacos')).not.toBeChecked();
  await press('Done');

  const like = { feedback_multiplier: 1, is_positive: true, user_survey: SURVEY.id };
  expect(sent.slice(2)).toMatchObject([
    { request: SAVE_RATINGS, body: [4, 2].map((menu_item) => ({ ...like, menu_item })) },
    { request: SAVE_SURVEY, body: { saved_data: { meta: { currentStep: 7 } }, status: 'pending' } },
  ]);
  expect(nextStep).toHaveBeenCalledTimes(1);
});

it.each([
  ['no recommendations', [], false],
  ['a failed load', refusal(500), true],
])('goes on after %s', async (_, answer, hasFailed) => {
  const { nextStep, sent } = await showPlates(answer);
  expect(screen.queryByText('Something went wrong') !== null).toBe(hasFailed);
  await press('Done');
  expect(sent[1]).toMatchObject({ request: SAVE_RATINGS, body: [] });
  expect(nextStep).toHaveBeenCalledTimes(1);
});
