import { isIos } from './theme/sizing';

/** How a view avoids the keyboard on this system. */
export const KeyboardAvoidingViewBehavior = () => (isIos() ? 'padding' : 'height');
