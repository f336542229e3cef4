import type { Icon } from 'phosphor-react-native';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { PackageIcon } from 'phosphor-react-native/src/icons/Package';

import { PRODUCT_TYPES_LABELS } from '@/dashboard/state/constants/menuConstants';
import type { ProductType } from '@/dashboard/state/records';

export const PRODUCT_TYPE: Record<ProductType, { icon: Icon; label: string }> = {
  pantrio: { icon: PackageIcon, label: PRODUCT_TYPES_LABELS.pantrio },
  refectra: { icon: ForkKnifeIcon, label: PRODUCT_TYPES_LABELS.refectra },
};
