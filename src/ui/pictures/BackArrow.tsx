import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';

import { colors } from '../theme/theme';

/** The icon for going back, the same in every header. */
export const BackArrow = ({ color = colors.secondary.s900 }: { color?: string }) => (
  <ArrowLeftIcon color={color} size={22} />
);
