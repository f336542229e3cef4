import { StyleSheet } from 'react-native';

import { PRODUCT_TYPE } from '@/dashboard/common/productTypes';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { ProductType } from '@/dashboard/state/records';
import { MY_SCHEDULE_SETTINGS_SECTION_DESCRIPTIONS } from '@/dashboard/state/user/scheduleSettings';
import { ToggleSwitch } from '@/ui/fields/ToggleSwitch';
import { colors } from '@/ui/theme/theme';
import type { DispatchScheduleSettings } from './scheduleForm';
import { SettingsCard, useSettingsWidth } from './SettingsCard';

const OPTIONS = [
  { activeStateBackgroundColor: colors.productType.refectra100, id: 0, label: PRODUCT_TYPE.refectra.label },
  { activeStateBackgroundColor: colors.productType.pantrio100, id: 1, label: PRODUCT_TYPE.pantrio.label },
];

interface DefaultViewSelectionProps {
  defaultProductView: ProductType;
  dispatchScheduleSettings: DispatchScheduleSettings;
}

/** Chooses whether a meal service that has both products opens with Pantrio or Refectra. */
export function DefaultViewSelection({
  defaultProductView,
  dispatchScheduleSettings,
}: DefaultViewSelectionProps) {
  const width = useSettingsWidth();
  const isPantrio = defaultProductView === PRODUCT_TYPES.PANTRIO;
  return (
    <SettingsCard
      description={MY_SCHEDULE_SETTINGS_SECTION_DESCRIPTIONS.defaultView}
      title="Set Default Calendar View"
    >
      <ToggleSwitch
        Icon1={<ProductIcon isActive={!isPantrio} productType={PRODUCT_TYPES.REFECTRA} size={15} />}
        Icon2={<ProductIcon isActive={isPantrio} productType={PRODUCT_TYPES.PANTRIO} size={16} />}
        inactiveToggleOptionWidth={width / 2}
        leftToggleLabelStyle={isPantrio && styles.inactive}
        rightToggleLabelStyle={!isPantrio && styles.inactive}
        selectedItem={isPantrio ? 1 : 0}
        showBoxShadowForActiveOption
        showIcon2AfterLabel
        switchItemsData={OPTIONS}
        toggleSwitch={() =>
          dispatchScheduleSettings({
            defaultProductView: isPantrio ? PRODUCT_TYPES.REFECTRA : PRODUCT_TYPES.PANTRIO,
          })
        }
        toggleWidth={width / 2}
        width={width}
      />
    </SettingsCard>
  );
}

interface ProductIconProps {
  isActive: boolean;
  productType: ProductType;
  size: number;
}

function ProductIcon({ isActive, productType, size }: ProductIconProps) {
  const { icon: Icon } = PRODUCT_TYPE[productType];
  return (
    <Icon
      color={isActive ? colors.productType[productType] : colors.secondary.s400}
      size={size}
      weight="fill"
    />
  );
}

const styles = StyleSheet.create({ inactive: { color: colors.secondary.s600 } });
