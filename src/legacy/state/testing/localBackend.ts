import { startSession } from '@/dashboard/data/testing/localBackend';
import { initContext, initLocation } from '../app/location';
import { set_up_user } from '../app/userOperations';
import { makeEmptyLegacyStore } from './makeLegacyStore';

/**
 * Signs in at the test file's local backend. Returns a store with that user, and with a product and an office chosen.
 */
export async function signInAtLocalBackend(email = 'vera@fernhill.example') {
  const store = makeEmptyLegacyStore();
  await store.dispatch(set_up_user({ cookies: await startSession(email) }));
  store.dispatch(initContext());
  await store.dispatch(initLocation());
  return store;
}
