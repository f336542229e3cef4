import { StyleSheet, View } from 'react-native';

import { shouldShowRoomTemperatureWarning } from '@/dashboard/state/rules/menuItems';
import { ButtonPair } from '@/ui/buttons/ButtonPair';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { is_allergen_free_box } from '../../../menuItemKinds';
import type { PantrioItem } from '../../../state/pantrio/pantrioRecords';

const NOTICES = [
  {
    appliesTo: is_allergen_free_box,
    heading: 'Allergen Friendly Box',
    text:
      'This item is intended for people who are allergic to the following allergens: gluten, dairy, nuts, eggs, ' +
      'soy, fish, shellfish, sesame. This item may have fewer seasonings or sauces compared to other selections ' +
      'in your menu.',
  },
  {
    appliesTo: shouldShowRoomTemperatureWarning,
    heading: 'Served Room Temperature',
    text: 'Please note this item is intended to be served at Room Temperature',
  },
];

const getNotices = (mealItem: PantrioItem) => NOTICES.filter(({ appliesTo }) => appliesTo(mealItem));

/** Whether the user must confirm the first box of this dish. */
export const isSpecialItem = (mealItem: PantrioItem): boolean => getNotices(mealItem).length > 0;

interface AddSpecialItemConfirmationModalProps {
  /** Gets true for "Add Item". */
  buttonHandler: (isConfirmed?: boolean) => void;
  isVisible: boolean;
  mealItem: PantrioItem;
}

export function AddSpecialItemConfirmationModal({
  buttonHandler,
  isVisible,
  mealItem,
}: AddSpecialItemConfirmationModalProps) {
  const notices = getNotices(mealItem);
  const cancel = () => buttonHandler();
  return (
    <OvModal
      alignItems="stretch"
      animationType="fade"
      closeOnOutsideClick={cancel}
      hideCloseButton
      isVisible={isVisible}
      label={notices[0]?.heading}
      onBackdropPress={cancel}
      width={300}
    >
      {notices.map(({ heading, text }) => (
        <View key={heading} style={styles.notice}>
          <Text accessibilityRole="header" style={styles.heading}>
            {heading}
          </Text>
          <Text style={styles.text}>{text}</Text>
        </View>
      ))}
      <ButtonPair
        confirmLabel="Add Item"
        height={44}
        onCancel={cancel}
        onConfirm={() => buttonHandler(true)}
        style={styles.buttons}
      />
    </OvModal>
  );
}

const styles = StyleSheet.create({
  notice: { gap: 8, paddingVertical: 10 },
  heading: { ...textStyles.subtitle, textAlign: 'center' },
  text: { color: colors.medium_slate, lineHeight: 20, textAlign: 'center' },
  buttons: { marginTop: 12 },
});
