import { isIos } from './sizing';

/** How a view moves out of the keyboard's way. */
export const KeyboardAvoidingViewBehavior = () => (isIos() ? 'padding' : 'height');
