import { clearLocalStorage, setDataInLocalStorage } from '@/core/session/storage';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { camel_to_snake } from '@/core/values/keyCase';
import { calendarPage } from '@/dashboard/common/dishPage';
import { selectCalendar } from '@/dashboard/data/calendar/calendarSelectors';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { addItemFeedback } from '@/dashboard/data/quick_rate/ratingsSaving';
import {
  openQuickRateModal,
  openQuickRateModalOnItemRating,
  selectQuickRateMealRatingsToast,
  selectQuickRateModalState,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { changeMealExperience, quickRateExperiences } from '../meal_experience/mealExperienceSaving';
import {
  getMenus,
  getSummary,
  makeMenu,
  makeOrderedMenu,
  makeRatingService,
  PATH,
  patchFace,
  POST_FACE,
} from '../testing/quickRate';
import { selectServiceLine } from './navigationSelectors';
import { completeReasons, goToNextMealService, goToNextMenu, requestClose } from './quickRateNavigation';
import { loadMenus, openOncePerDay } from './quickRateOpening';

const host = { isReminderDue: false, page: calendarPage };
const GET_UNRATED = `GET ${PATH}/ratings/recent_unrated_meal_services?use_user_schedule=false`;
const unrated = {
  'Lunch_2024-05-06_1_12': { meal_ids: [7], product_type: 'refectra' },
  'Dinner_2024-05-03_1_12': { meal_ids: [8], product_type: 'refectra' },
};
const happy = { id: 60, is_positive: true, meal: 7, reasons: [] };
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

function setUp(answers: Record<string, unknown>, user = makeUser({ hasCompletedSurvey: true })) {
  const sent = serve({
    [GET_UNRATED]: unrated,
    [getSummary(7)]: { likes_count: 1 },
    [POST_FACE]: happy,
    ...answers,
  });
  const store = makeStore({ user });
  const { dispatch } = store;
  const getState = () => store.getState();
  return {
    dispatch,
    getState,
    drawer: () => selectQuickRateModalState(getState()),
    giveFace: (menu: MealFeedback, fields: object = {}) =>
      dispatch(
        changeMealExperience(quickRateExperiences, menu, {
          comment: '',
          isPositive: true,
          reasons: [],
          ...fields,
        }),
      ),
    hasAsked: (part: string) => sent.some(({ request }) => request.includes(part)),
  };
}

async function open(menus: MealFeedback[], answers: Record<string, unknown> = {}, request: object = {}) {
  const app = setUp({ [getMenus(...menus.map(({ meal }) => meal))]: camel_to_snake(menus), ...answers });
  app.dispatch(
    openQuickRateModal({ mealId: 7, mealService: makeRatingService(menus), view: 'RF_CP_VIEW', ...request }),
  );
  await app.dispatch(loadMenus());
  return app;
}

beforeEach(clearLocalStorage);

describe('the automatic opening', () => {
  const REMINDER = 'preferenceProfileReminderModalLastSeen';
  test.each([
    ['the drawer was seen yesterday', 'quickRateModalLastSeen', 1, true, true],
    ['the drawer was seen today', 'quickRateModalLastSeen', 0, true, false],
    ['the introduction was closed today', 'firstTimeExperienceModal.lastClosedDate', 0, true, false],
    ['the reminder was seen today', REMINDER, 0, true, false],
    ['the reminder is not due', REMINDER, 7, false, true],
    ['the reminder is due', REMINDER, 8, false, false],
  ])('when %s', async (_, key, daysAgo, hasCompletedSurvey, isOpen) => {
    await setDataInLocalStorage(key, getToday().subtract(daysAgo, 'day').format(DATE_FORMATS.YYYYMMDD));
    const { dispatch, drawer } = setUp({}, makeUser({ hasCompletedSurvey }));
    await dispatch(openOncePerDay());
    expect(drawer().isOpen).toBe(isOpen);
  });

  test('not on top of the question for the primary location', async () => {
    const assignedLocations = [12, 13].map((locationId) =>
      makeLocation({ isPrimaryLocation: false, locationId }),
    );
    const { dispatch, drawer } = setUp({}, makeUser({ assignedLocations }));
    await dispatch(openOncePerDay());
    expect(drawer().isOpen).toBe(false);
  });

  test.each([
    [undefined, false],
    [{ isLiked: true, name: 'Soup', vendorName: 'Fig' }, true],
  ])('still happens after an opening by the rated dish %j: %s', async (ratedItem, comes) => {
    const { dispatch, hasAsked } = setUp({});
    dispatch(openQuickRateModalOnItemRating({ mealService: { mealIds: [7] }, ratedItem }));
    await dispatch(loadMenus());
    await dispatch(openOncePerDay());
    expect(hasAsked('recent_unrated')).toBe(comes);
  });
});

test('a meal service without a date takes it from its first menu, and shows none until that has loaded', async () => {
  const { dispatch, getState } = setUp({ [getMenus(7)]: camel_to_snake([makeMenu(7)]) });
  dispatch(openQuickRateModal({ mealService: { mealIds: [7] }, view: 'CP_ITEM_LIST_VIEW' }));
  expect(selectServiceLine(getState())).toMatchObject({ date: null, mealType: null, time: null });
  await dispatch(loadMenus());
  expect(selectServiceLine(getState())).toMatchObject({
    date: '2024-05-06',
    mealType: 'Lunch',
    time: '12:00 PM',
  });
});

test('moving on waits for a sad face, asks for its reasons, and goes on only when they are saved', async () => {
  const menu = makeMenu(7);
  const face = heldAnswer();
  const sad = { ...happy, is_positive: false };
  const reasons = [refusal(500), { ...sad, reasons: [4] }];
  const { dispatch, drawer, giveFace } = await open([menu, makeMenu(8)], {
    [POST_FACE]: face.answer,
    [patchFace(60)]: () => reasons.shift(),
  });
  void giveFace(menu, { isPositive: false });
  const moves = [dispatch(goToNextMenu()), dispatch(goToNextMenu())];
  face.send(sad);
  await Promise.all(moves);
  expect(drawer().mealExpReasonsModal).toMatchObject({
    mealExpMissingMealIds: [7],
    nextButtonType: 'NEXT_MENU',
  });

  for (const mealId of [7, 8]) {
    void giveFace(menu, { isPositive: false, reasons: [4] });
    await dispatch(completeReasons());
    expect(drawer()).toMatchObject({ mealExpReasonsModal: { isVisible: mealId === 7 }, mealId });
  }
});

describe('closing', () => {
  test('with nothing rated requests neither the summary nor the page again', async () => {
    const { dispatch, drawer, hasAsked } = await open([makeMenu(7)]);
    await dispatch(requestClose(host));
    await settle();
    expect([drawer().isOpen, hasAsked('summary'), hasAsked('meal_service_details')]).toEqual([
      false,
      false,
      false,
    ]);
  });

  test.each([false, true])(
    'half-way offers the other menus first, unless the reminder is due: %s',
    async (isReminderDue) => {
      const menu = makeOrderedMenu(7);
      const { dispatch, drawer, giveFace } = await open([menu, makeOrderedMenu(8)]);
      await giveFace(menu);
      await dispatch(requestClose({ ...host, isReminderDue }));
      expect(drawer()).toMatchObject({
        helpUsCurateMealIds: isReminderDue ? [] : [8],
        isOpen: !isReminderDue,
      });
      await dispatch(requestClose(host));
      expect(drawer().isOpen).toBe(false);
    },
  );

  test('an item-list screen marks the menus on the page instead of asking for a summary', async () => {
    const menu = makeMenu(7);
    const { dispatch, getState, giveFace, hasAsked } = await open(
      [menu, makeMenu(8)],
      {},
      { itemListScreen: 'viewOptions' },
    );
    await giveFace(menu);
    await dispatch(requestClose(host));
    expect(Object.keys(selectCalendar(getState()).preRatedMealIds)).toEqual(['7']);
    await settle();
    expect(hasAsked('summary')).toBe(false);
  });

  test.each([1, 2])('%i times during a save reloads the page when the save has ended', async (requests) => {
    const menu = makeMenu(7);
    const face = heldAnswer();
    const { dispatch, drawer, giveFace, hasAsked } = await open([menu], { [POST_FACE]: face.answer });
    void giveFace(menu);
    for (let count = 0; count < requests; count += 1) void dispatch(requestClose(host));
    await settle();
    expect([drawer().isOpen, hasAsked('meal_service_details')]).toEqual([requests === 1, false]);
    face.send(happy);
    await settle();
    expect([drawer().isOpen, hasAsked('meal_service_details')]).toEqual([false, true]);
  });

  test.each([
    ['saved', happy, true],
    ['refused', refusal(500), false],
  ])('a second time during the only save shows the toast if that succeeds: %s', async (_, answer, thanks) => {
    const menu = makeMenu(7);
    const face = heldAnswer();
    const { dispatch, getState, giveFace } = await open([menu], { [POST_FACE]: face.answer });
    void giveFace(menu);
    void dispatch(requestClose(host));
    void dispatch(requestClose(host));
    face.send(answer);
    await settle();
    expect(selectQuickRateMealRatingsToast(getState()).isVisible).toBe(thanks);
  });

  test('a second time during a save includes that menu in the summary', async () => {
    const [first, second] = [makeMenu(7), makeMenu(8)];
    const face = heldAnswer();
    const faces = [happy, face.answer];
    const { dispatch, giveFace, hasAsked } = await open([first, second], {
      [POST_FACE]: () => faces.shift(),
    });
    await giveFace(first);
    void giveFace(second);
    void dispatch(requestClose(host));
    void dispatch(requestClose(host));
    face.send({ ...happy, id: 61, meal: 8 });
    await settle();
    expect(hasAsked(getSummary(7, 8))).toBe(true);
  });

  test('in a later meal service requests the summary of the rated one, though both serve the dish', async () => {
    const { dispatch, getState, hasAsked } = setUp({
      [getMenus(7)]: camel_to_snake([makeMenu(7)]),
      [getMenus(8)]: camel_to_snake([makeMenu(8, { mealType: 'Dinner', uneatenMealId: 9 })]),
      [`POST ${PATH}/user_item_feedback`]: { id: 3, is_positive: true },
    });
    await dispatch(openOncePerDay());
    await dispatch(loadMenus());
    await dispatch(addItemFeedback({ mealId: 7, menuItem: 812, payload: { isPositive: true } }));
    await dispatch(goToNextMealService(host));
    await dispatch(loadMenus());
    await dispatch(requestClose(host));
    await settle();
    expect(selectQuickRateMealRatingsToast(getState())).toMatchObject({
      mealServiceDate: '2024-05-06',
      mealType: 'Lunch',
    });
    expect(hasAsked('meal_service_details')).toBe(true);
  });
});
