import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { ProductType } from '@/dashboard/state/records';
import { colors } from '@/ui/theme/theme';

const REFECTRA_BANNER = '#E9E3FF';

export const getBackgroundColorForModalContent = (productType?: ProductType | null) =>
  productType === PRODUCT_TYPES.PANTRIO ? colors.productType.pantrio100 : colors.productType.refectra100;

export const getBackgroundColorForBannersRating = (productType?: ProductType | null) =>
  productType === PRODUCT_TYPES.PANTRIO ? colors.ratings.rt1 : REFECTRA_BANNER;
