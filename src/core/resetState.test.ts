import { configureStore, type UnknownAction } from '@reduxjs/toolkit';

import { endOperationsAtReset, resetState, type StateWithSession, withReset } from './resetState';

const signIn = (person: string) => ({ type: 'signIn', person });
const empty: StateWithSession & { person: string } = {
  dashboard: { APP: { user: { cookies: null } } },
  person: 'nobody',
};
const reducer = (state = empty, { person, type }: UnknownAction) =>
  type === 'signIn'
    ? { dashboard: { APP: { user: { cookies: { sso_session: String(person) } } } }, person: String(person) }
    : state;

test('an operation from before a sign-out keeps its session, and finds nothing of the next person', async () => {
  const store = configureStore({
    reducer: withReset(reducer),
    middleware: (getDefault) => getDefault().prepend(endOperationsAtReset),
  });
  type Operation = (dispatch: typeof store.dispatch, getState: typeof store.getState) => Promise<unknown>;
  const read: Operation = async (_, getState) => {
    const { dashboard, person } = getState();
    return [person, dashboard.APP.user.cookies?.sso_session];
  };

  let answer = () => {};
  store.dispatch(signIn('maya'));
  const older = store.dispatch<Promise<unknown>>(async (dispatch: typeof store.dispatch) => {
    await new Promise<void>((resolve) => (answer = resolve));
    dispatch(signIn('maya, late'));
    return dispatch(read);
  });
  store.dispatch(resetState());
  store.dispatch(signIn('nina'));
  answer();
  expect(await older).toEqual(['nobody', 'maya']);
  expect(await store.dispatch(read)).toEqual(['nina', 'nina']);
});
