import type * as phone from './backButton';

/** A browser's back button belongs to its history, which the navigation follows. */
export const onBackButton: typeof phone.onBackButton = () => () => undefined;
