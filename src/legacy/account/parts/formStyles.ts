import { StyleSheet } from 'react-native';

import { colors, textStyles } from '@/ui/theme/theme';
import { MARGIN } from '../../widgets/spacing';

/** With `box`, `label` and `error`, other fields look like `Input`. */
export const formStyles = StyleSheet.create({
  card: { padding: MARGIN },
  field: { marginBottom: 18 },
  box: {
    borderColor: colors.secondary.s300,
    borderRadius: 8,
    borderWidth: 1,
    paddingHorizontal: 10,
    paddingTop: 3,
  },
  label: { ...textStyles.caption, color: colors.secondary.s600 },
  value: { ...textStyles.body, color: colors.secondary.s900, fontSize: 15 },
  error: { ...textStyles.caption, color: colors.primary.p700, marginTop: 4 },
  failure: { marginBottom: 12 },
  buttonRow: { columnGap: 12, flexDirection: 'row' },
  rowButton: { flex: 1 },
});
