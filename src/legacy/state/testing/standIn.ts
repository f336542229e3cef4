import { startSession } from '@/dashboard/data/testing/standIn';
import { initContext, initLocation } from '../app/location';
import { set_up_user } from '../app/userOperations';
import { makeEmptyLegacyStore } from './makeLegacyStore';

/** The store of somebody who is signed in at the test file's stand-in, with a product and its office chosen. */
export async function signInAtStandIn(email = 'vera@fernhill.example') {
  const store = makeEmptyLegacyStore();
  await store.dispatch(set_up_user({ cookies: await startSession(email) }));
  store.dispatch(initContext());
  await store.dispatch(initLocation());
  return store;
}
