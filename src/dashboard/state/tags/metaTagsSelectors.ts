/*
 * Reads the tag dictionaries from their place in the store.
 */
import type { V3State } from '../v3State';

export const selectMetaTags = (state: V3State) => state.dashboard.APP.metatags;
