/*
 * Runs the loading of the tags through a real store with a faked fetch, so that request,
 * formatting and reducer are tested together. The reducers are nested as the selectors expect to
 * find them.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';

import { loadMetatags, metaTagsReducer } from './metaTagsSlice';

/**
 * Replaces the global fetch. A response body can be read only once, so each call gets a new
 * Response.
 */
function storeAnswering(body: unknown) {
  globalThis.fetch = jest.fn(async () => new Response(JSON.stringify(body)));
  const APP = combineReducers({
    metatags: metaTagsReducer,
    user: () => ({ cookies: { sso_session: 'key' } }),
  });
  return configureStore({ reducer: combineReducers({ dashboard: combineReducers({ APP }) }) });
}

const results = {
  allergen: [
    { id: 7, name: 'Nuts' },
    { id: 7, name: 'Tree nuts' },
  ],
  cuisine: [{ id: 40, name: 'Thai' }],
  dietary: [],
};

test('tags are found by their id, the later one of a doubled id', async () => {
  const store = storeAnswering({ results });
  // @ts-expect-error This small store holds only what the operation reads.
  await store.dispatch(loadMetatags());
  expect(store.getState().dashboard.APP.metatags).toEqual({
    allergen: { 7: { id: 7, name: 'Tree nuts' } },
    cuisine: { 40: { id: 40, name: 'Thai' } },
    dietary: {},
  });
});

// Without results the formatter throws, the load isn't fulfilled, and the reducer keeps its empty
// dictionaries.
test('an answer that is not a dictionary changes nothing', async () => {
  const store = storeAnswering({ detail: 'Something else' });
  // @ts-expect-error This small store holds only what the operation reads.
  await store.dispatch(loadMetatags());
  expect(store.getState().dashboard.APP.metatags).toEqual({ allergen: {}, cuisine: {}, dietary: {} });
});
