import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { CircleDashedIcon } from 'phosphor-react-native/src/icons/CircleDashed';

import { colors } from '@/ui/theme/theme';

export function OrderedMark({ hasOrder }: { hasOrder: boolean }) {
  return hasOrder ? (
    <CheckCircleIcon color={colors.success.s100} size={14} weight="fill" />
  ) : (
    <CircleDashedIcon color={colors.secondary.s600} size={14} weight="bold" />
  );
}
