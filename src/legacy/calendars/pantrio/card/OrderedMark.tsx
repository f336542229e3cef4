import { CheckCircle } from 'phosphor-react-native/src/icons/CheckCircle';
import { CircleDashed } from 'phosphor-react-native/src/icons/CircleDashed';

import { colors } from '@/ui/theme/theme';

export function OrderedMark({ hasOrder }: { hasOrder: boolean }) {
  return hasOrder ? (
    <CheckCircle color={colors.success.s100} size={14} weight="fill" />
  ) : (
    <CircleDashed color={colors.secondary.s600} size={14} weight="bold" />
  );
}
