import { act, screen } from '@testing-library/react-native';

import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { markOutdated } from '@/platform/absence';
import { HEADINGS } from '../step/surveySteps';
import { pass, press, SAVE_SURVEY, showStep, SURVEY, wireDishes } from '../testing/showStep';
import { SurveyResultView } from './SurveyResultView';

const TASTES = [
  { id: 1, tag: 'Sweet', like_count: 2 },
  { id: 2, tag: 'Spicy', like_count: 8 },
  { id: 3, tag: 'Smoky', like_count: 4 },
];

beforeEach(() => jest.useFakeTimers());

async function showResult(tastes: object[], likes: unknown) {
  const sent = serve({
    'GET /api/v4/catering/users/501/user_tag_preferences?category=7&min=1': { results: tastes },
    'GET /api/v4/catering/users/501/user_location_preferences': { results: [{ id: 3, scaled_pct: 75 }] },
    'GET /cateringsurvey/item_likes_with_image/': likes,
    [SAVE_SURVEY]: SURVEY,
  });
  const saves = () => sent.filter(({ request }) => request === SAVE_SURVEY).map(({ body }) => body);
  return { saves, ...(await showStep(SurveyResultView, HEADINGS.done)) };
}

it('shows six liked dishes and the tastes beside the location, and leaves without asking', async () => {
  const dishes = wireDishes(...Array.from({ length: 9 }, (_, index) => `Dish ${index}`));
  const { leaveSurvey, toggleModal } = await showResult(TASTES, dishes);

  expect(screen.getAllByLabelText(/^Dish/)).toHaveLength(6);
  expect(screen.getAllByLabelText(/: you/).map((row) => row.props.accessibilityLabel)).toEqual([
    'Spicy: you 8, your location 0',
    'Smoky: you 4, your location 6',
    'Sweet: you 2, your location 0',
  ]);

  await press('Go to calendar');
  await press('Go to your calendar');
  expect(leaveSurvey).toHaveBeenCalledTimes(2);
  expect(toggleModal).not.toHaveBeenCalled();
});

it('has its texts without liked dishes, and no chart of two tastes', async () => {
  await showResult(TASTES.slice(0, 2), []);
  expect(screen.getByText('…and probably hungry')).toBeOnTheScreen();
  expect(screen.getByText('Not enough data')).toBeOnTheScreen();
});

it('completes the survey once, without waiting for the result, and not again after a failed load', async () => {
  const slow = heldAnswer();
  const likes = [slow.answer, wireDishes('Curry')];
  const { saves } = await showResult(TASTES, () => likes.shift());
  const completion = [{ saved_data: { meta: { currentStep: 8 } }, status: 'complete' }];
  expect(saves()).toMatchObject(completion);

  slow.send(refusal(500));
  await pass();
  await press('Refresh');
  expect(screen.getByLabelText('Curry')).toBeOnTheScreen();
  expect(saves()).toMatchObject(completion);
});

it('loads by itself after it was opened without a network', async () => {
  const answers = [noNetwork, wireDishes('Curry')];
  await showResult(TASTES, () => answers.shift());
  expect(screen.queryByLabelText('Curry')).toBeNull();
  act(markOutdated);
  await pass();
  expect(screen.getByLabelText('Curry')).toBeOnTheScreen();
});
