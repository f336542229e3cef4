import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { markOutdated } from '@/platform/absence';
import { showAlert } from '@/platform/alert';
import { getPushPermission, openSystemSettings, requestPushPermission } from '@/platform/push';
import { Notifications } from './Notifications';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
jest.mock('@/platform/alert');
jest.mock('@/platform/push');
jest.mock('@/ui/useCustomRouter', () => ({ useCustomRouter: () => ({}) }));

const TYPES = 'GET /api/v4/notification/types';
const WARNING = /You might miss out/;

const settle = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 20)));
const switchOf = (name: string) => screen.getByRole('switch', { name });

async function show({
  optedOut = [] as number[],
  answers = {},
  store = makeStore({ user: makeUser() }),
} = {}) {
  const sent = serve({
    [TYPES]: [
      { id: 1, name: 'meal_delivery' },
      { id: 2, name: 'menu_changes' },
    ],
    'GET /api/v4/notification/me': { opt_out_preferences: optedOut.map((id) => ({ id })) },
    'POST /api/v4/notification/me/opt_out_preference': {},
    ...answers,
  });
  render(
    <Provider store={store}>
      <Notifications />
    </Provider>,
  );
  await settle();
  return { saves: () => sent.flatMap(({ body }) => body ?? []), store };
}

test.each([
  { permission: 'granted', isOn: true, prompts: 0, settings: 0 },
  { permission: 'denied', answer: 'granted', isOn: true, prompts: 1, settings: 0 },
  { permission: 'denied', answer: 'blocked', isOn: false, prompts: 1, settings: 0 },
  { permission: 'denied', answer: 'failure', isOn: false, prompts: 1, settings: 0 },
  { permission: 'blocked', answer: 'SETTINGS', isOn: false, prompts: 0, settings: 1 },
  { permission: 'blocked', answer: 'NOT NOW', isOn: false, prompts: 0, settings: 0 },
  { permission: 'limited', isOn: false, prompts: 0, settings: 0 },
] as const)('a double tap with the permission $permission and the answer $answer', async (road) => {
  const answer = 'answer' in road ? road.answer : null;
  jest.mocked(getPushPermission).mockResolvedValue(road.permission);
  jest.mocked(showAlert).mockImplementation(async (_, __, confirmText) => answer === confirmText);
  jest.mocked(requestPushPermission).mockImplementation(async () => {
    if (answer === 'granted' || answer === 'blocked') return answer;
    throw new Error('No prompt');
  });
  const { saves } = await show({ optedOut: [1] });
  fireEvent.press(switchOf('Meal Delivery'));
  fireEvent.press(switchOf('Meal Delivery'));
  await settle();
  expect(screen.getByRole('switch', { name: 'Meal Delivery', checked: road.isOn })).toBeOnTheScreen();
  expect(saves()).toEqual(road.isOn ? [{ notification_type_id: 1, opt_in: true }] : []);
  expect(requestPushPermission).toHaveBeenCalledTimes(road.prompts);
  expect(openSystemSettings).toHaveBeenCalledTimes(road.settings);
});

test('only switching off the last type shows the warning, and switching off needs no permission', async () => {
  const { saves } = await show();
  fireEvent.press(switchOf('Meal Delivery'));
  await settle();
  expect(screen.queryByText(WARNING)).not.toBeOnTheScreen();
  fireEvent.press(switchOf('Menu Changes'));
  await settle();
  expect(screen.getByText(WARNING)).toBeOnTheScreen();
  expect(saves()).toHaveLength(2);
  expect(getPushPermission).not.toHaveBeenCalled();
});

test('a switch whose request was lost goes back when the list loads again', async () => {
  await show({ answers: { 'POST /api/v4/notification/me/opt_out_preference': noNetwork } });
  fireEvent.press(switchOf('Meal Delivery'));
  await settle();
  expect(switchOf('Meal Delivery')).not.toBeChecked();
  act(() => markOutdated());
  await settle();
  expect(switchOf('Meal Delivery')).toBeChecked();
});

test('a failed load can be repeated, and an empty list ends the spinner', async () => {
  const answers = [refusal(500), []];
  const { store } = await show({ answers: { [TYPES]: () => answers.shift() } });
  fireEvent.press(screen.getByRole('button', { name: 'Refresh' }));
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  await settle();
  expect(screen.queryByLabelText('Loading')).not.toBeOnTheScreen();
  expect(screen.queryByText('Something went wrong')).not.toBeOnTheScreen();
  expect(selectAppErrors(store.getState())).toEqual([]);
});

test('after a failed load the list of an earlier visit stays, and one toast reports the failure', async () => {
  const { store } = await show();
  screen.unmount();
  await show({ answers: { [TYPES]: refusal(500) }, store });
  act(() => markOutdated());
  await settle();
  expect(screen.getAllByRole('switch')).toHaveLength(2);
  expect(selectAppErrors(store.getState())).toHaveLength(1);
});
