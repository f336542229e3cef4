import type { Icon } from 'phosphor-react-native';
import { ForkKnife } from 'phosphor-react-native/src/icons/ForkKnife';
import { Package } from 'phosphor-react-native/src/icons/Package';

import { PRODUCT_TYPES_LABELS } from '@/dashboard/state/constants/menuConstants';
import type { ProductType } from '@/dashboard/state/records';

export const PRODUCT_TYPE: Record<ProductType, { icon: Icon; label: string }> = {
  pantrio: { icon: Package, label: PRODUCT_TYPES_LABELS.pantrio },
  refectra: { icon: ForkKnife, label: PRODUCT_TYPES_LABELS.refectra },
};
