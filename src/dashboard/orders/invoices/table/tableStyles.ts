import { StyleSheet } from 'react-native';

import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

export const PANEL_COLOR = colors.background.b100;
export const PANEL_RADIUS = 16;
/** Between the panel's edge and a row's card. */
export const PANEL_PADDING = isNormalScreen ? 8 : 6;
export const CARD_PADDING = isNormalScreen ? 10 : 8;
export const CELL_GAP = 5;

const fontSize = isNormalScreen ? fontSizes.small : 13;

/** What the cells and headings of all tables share. Narrow phones get smaller type, so that four columns fit. */
export const tableStyles = StyleSheet.create({
  cell: { flexShrink: 1, paddingRight: CELL_GAP },
  caption: {
    ...textStyles.bold,
    color: colors.secondary.s700,
    fontSize: isNormalScreen ? fontSizes.xxsmall : fontSizes.xxxsmall,
  },
  plain: { fontSize },
  strong: { ...textStyles.strong, fontSize },
  centred: { textAlign: 'center' },
  right: { textAlign: 'right' },
});
