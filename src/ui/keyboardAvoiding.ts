import { isIos } from './sizing';

/** How a view avoids the keyboard on this system. */
export const KeyboardAvoidingViewBehavior = () => (isIos() ? 'padding' : 'height');
