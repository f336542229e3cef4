import { StyleSheet, View } from 'react-native';

import { PRODUCT_TYPE } from '@/dashboard/common/productTypes';
import type { ProductType } from '@/dashboard/state/records';
import { colors } from '@/ui/theme/theme';

export function ProductIcon({ productType }: { productType: ProductType }) {
  const { icon: Icon } = PRODUCT_TYPE[productType];
  return (
    <View style={[styles.disc, { backgroundColor: colors.productType[productType] }]}>
      <Icon color={colors.secondary.s900} size={16} />
    </View>
  );
}

const styles = StyleSheet.create({ disc: { borderRadius: 14, padding: 6 } });
