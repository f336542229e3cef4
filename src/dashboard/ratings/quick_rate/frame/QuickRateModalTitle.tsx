import { StyleSheet, View } from 'react-native';

import { PRODUCT_TYPE } from '@/dashboard/common/productTypes';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { selectIsPantrioService } from '../navigationSelectors';
import type { QuickRateNavigation } from '../useQuickRateModalStates';
import { DrawerCloseButton } from './DrawerCloseButton';
import { MealServiceInfo } from './MealServiceInfo';
import { ProductIcon } from './ProductIcon';

export function QuickRateModalTitle({ navigation }: { navigation: QuickRateNavigation }) {
  const productType = useV3Selector(selectIsPantrioService) ? PRODUCT_TYPES.PANTRIO : PRODUCT_TYPES.REFECTRA;
  return (
    <View style={styles.row}>
      <View style={styles.name}>
        {navigation.isItemListScreenOption ? (
          <MealServiceInfo hasProductIcon />
        ) : (
          <>
            <ProductIcon productType={productType} />
            <Text
              accessibilityRole="header"
              style={textStyles.subtitle}
            >{`${PRODUCT_TYPE[productType].label} Meal Review`}</Text>
          </>
        )}
      </View>
      <DrawerCloseButton onClose={navigation.onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', paddingLeft: 16, paddingRight: 6, paddingVertical: 8 },
  name: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 10 },
});
