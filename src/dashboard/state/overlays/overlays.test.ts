import { selectNotificationSettings, setNotificationTypes } from '../notifications/notificationSettingsSlice';
import { makeUser, wireProfile } from '../testing/makers';
import { refusal, serve } from '../testing/server';
import { makeStore } from '../testing/store';
import { selectUserTasteProfileIds } from '../user/userSelectors';
import { setTasteProfile } from '../user/userSlice';
import {
  resetDietaryModalState,
  selectDietaryModal,
  setDietaryPreferencesModalVisibility,
  updateUserPreferences,
} from './dietaryModalSlice';
import { selectItemDetailsModal, setItemDetailsModalState } from './itemDetailsSlice';
import {
  resetLmoBannerState,
  selectLmoBannerViewForKey,
  selectLmoBannerVisibleForKey,
  setLmoBannerVisibility,
  setSelectedView,
} from './lmoBannerSlice';
import { closeModal, openModal, selectIsOrderPlacedModalVisible } from './orderPlacedModalSlice';

const store = makeStore({ user: makeUser() });

test('the dietary overlay saves the tags, reloads them and closes', async () => {
  const sent = serve({
    'POST /cateringsurvey/user_tags': {},
    'GET /api/v5/dashboard/me/': wireProfile({ dietary_allergen_info: [{ id: 378, category: 12 }] }),
  });
  store.dispatch(setDietaryPreferencesModalVisibility({ isVisible: true, warningText: 'Please' }));
  await store.dispatch(updateUserPreferences({ selectedTags: [378] }));
  expect(sent[0]!.body).toEqual({ tags: [378] });
  expect(selectUserTasteProfileIds(store.getState())).toEqual([378]);
  expect(selectDietaryModal(store.getState())).toMatchObject({ isLoading: false, isVisible: false });
});

test.each([
  ['save', refusal(500), true],
  ['reload', {}, false],
])('after a failed %s the dietary overlay is open: %s', async (_, answer, isVisible) => {
  serve({ 'POST /cateringsurvey/user_tags': answer });
  store.dispatch(setTasteProfile([]));
  store.dispatch(setDietaryPreferencesModalVisibility({ isVisible: true }));
  await store.dispatch(updateUserPreferences({ selectedTags: [378] }));
  expect(selectUserTasteProfileIds(store.getState())).toEqual(isVisible ? [] : [378]);
  expect(selectDietaryModal(store.getState())).toMatchObject({
    isLoading: false,
    isVisible,
    warningText: '',
  });
  store.dispatch(resetDietaryModalState());
});

test('the item details move to another dish and stay open', () => {
  store.dispatch(setItemDetailsModalState({ isPantrio: true, isVisible: true, itemId: 1, mealId: 7 }));
  store.dispatch(setItemDetailsModalState({ itemId: 2 }));
  expect(selectItemDetailsModal(store.getState())).toMatchObject({
    isPantrio: true,
    isVisible: true,
    itemId: 2,
    mealId: 7,
  });
});

test('each meal service has its own banner until the reset', () => {
  const banner = (key: string) => [
    selectLmoBannerVisibleForKey(store.getState(), key),
    selectLmoBannerViewForKey(key)(store.getState()),
  ];
  store.dispatch(setLmoBannerVisibility({ key: 'a', value: true }));
  store.dispatch(setSelectedView({ key: 'a', value: 'rating' }));
  expect([banner('a'), banner('b')]).toEqual([
    [true, 'rating'],
    [false, undefined],
  ]);
  store.dispatch(resetLmoBannerState());
  expect(banner('a')).toEqual([false, undefined]);
});

test('the "Order Placed!" overlay opens and closes', () => {
  store.dispatch(openModal());
  expect(selectIsOrderPlacedModalVisible(store.getState())).toBe(true);
  store.dispatch(closeModal());
  expect(selectIsOrderPlacedModalVisible(store.getState())).toBe(false);
});

test('notification types leave the choices alone, and other actions leave everything', () => {
  const before = selectNotificationSettings(store.getState());
  store.dispatch({ type: 'something else' });
  expect(selectNotificationSettings(store.getState())).toBe(before);
  store.dispatch(setNotificationTypes([{ id: 1, name: 'meal_reminder', optIn: true }]));
  expect(selectNotificationSettings(store.getState()).notificationOptedOut).toBe(before.notificationOptedOut);
});
