import { StyleSheet } from 'react-native';

import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MARGIN } from '../../widgets/spacing';

/** `box`, `label` and `error` make other fields look like the kit's `Input`. */
export const formStyles = StyleSheet.create({
  card: { padding: MARGIN },
  field: { marginBottom: 18 },
  box: {
    borderColor: colors.light_slate,
    borderRadius: 2,
    borderWidth: 1,
    paddingHorizontal: 10,
    paddingTop: 3,
  },
  label: textStyles.caption,
  value: { ...textStyles.body, color: colors.medium_slate, fontSize: 15 },
  error: { ...textStyles.caption, color: colors.lipstick, marginTop: 4 },
  failure: { marginBottom: 12 },
  buttonRow: { columnGap: 12, flexDirection: 'row' },
  rowButton: { flex: 1 },
});
