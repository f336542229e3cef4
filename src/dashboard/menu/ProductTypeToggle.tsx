import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { PRODUCT_TYPE } from '@/dashboard/common/productTypes';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { ProductType } from '@/dashboard/state/records';
import { ToggleSwitch } from '@/ui/fields/ToggleSwitch';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** For views that name a product type without the switch. @public */
export const PRODUCT_TYPE_PILL = { pantrio: 'pantrio', refectra: 'refectra' } as const;

const OPTIONS = [
  { id: 0, label: PRODUCT_TYPE.pantrio.label },
  { id: 1, label: PRODUCT_TYPE.refectra.label },
];

interface ProductTypeToggleSwitchProps {
  activeProductType: ProductType | null;
  /** The meal service has only one of the two, or the quick filter matches nothing in the other. */
  disabled: boolean;
  setActiveProductType: (productType: ProductType) => void;
}

/** Switches between the dishes that are ordered one by one and the menus that are served to everybody. */
export function ProductTypeToggleSwitch({
  activeProductType,
  disabled,
  setActiveProductType,
}: ProductTypeToggleSwitchProps) {
  if (disabled) return <ProductTypeIndicator productType={activeProductType} />;
  const isRefectra = activeProductType === PRODUCT_TYPES.REFECTRA;
  return (
    <ToggleSwitch
      activeOptionHeight={30}
      Icon1={<Option isActive={activeProductType === PRODUCT_TYPES.PANTRIO} productType="pantrio" />}
      Icon2={<Option isActive={isRefectra} isIconLast productType="refectra" />}
      inactiveToggleOptionWidth={isRefectra ? 32 : 33}
      innerContainerPadding={0}
      selectedItem={isRefectra ? 1 : 0}
      showBoxShadowForActiveOption
      // Only the active option has a label, beside its icon.
      showLabel={false}
      switchItemsData={OPTIONS}
      toggleSwitch={() => setActiveProductType(isRefectra ? PRODUCT_TYPES.PANTRIO : PRODUCT_TYPES.REFECTRA)}
      toggleWidth={isRefectra ? 120 : 119}
      width={154}
    />
  );
}

interface OptionProps {
  isActive: boolean;
  isIconLast?: boolean;
  productType: ProductType;
  style?: StyleProp<ViewStyle>;
}

function Option({ isActive, isIconLast = false, productType, style }: OptionProps) {
  const { icon: ProductIcon, label } = PRODUCT_TYPE[productType];
  return (
    <View style={[styles.option, isIconLast && styles.iconLast, style]}>
      <ProductIcon
        color={isActive ? colors.secondary.s900 : colors.secondary.s600}
        size={18}
        weight={isActive ? 'fill' : 'regular'}
      />
      {isActive && <Text style={styles.label}>{label}</Text>}
    </View>
  );
}

/** The icon and name of the only product type to show. */
const ProductTypeIndicator = ({ productType }: { productType: ProductType | null }) =>
  productType && <Option isActive productType={productType} style={styles.indicator} />;

const styles = StyleSheet.create({
  option: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  iconLast: { flexDirection: 'row-reverse' },
  label: textStyles.heading,
  indicator: {
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    height: 32,
    justifyContent: 'center',
    width: 114,
  },
});
