import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';

import { colors } from '../theme/theme';

/** The way to the screen before, the same in every header. */
export const BackArrow = ({ color = colors.secondary.s900 }: { color?: string }) => (
  <ArrowLeftIcon color={color} size={22} />
);
