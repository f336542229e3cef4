import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { StyleSheet, View } from 'react-native';

import type { UserOrder } from '@/dashboard/state/records';
import { ButtonPair } from '@/ui/buttons/ButtonPair';
import { OvButton } from '@/ui/buttons/OvButton';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { OvInput } from '@/ui/fields/OvInput';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { useNameOnItemModalState } from './useNameOnItemModalState';

interface NameOnBoxesContentProps {
  handleClose?: () => void;
  userOrder?: UserOrder | null;
}

interface NameOnBoxesDrawerProps extends NameOnBoxesContentProps {
  isVisible?: boolean;
}

/** Mounted for each opening, so that it starts with the saved names. */
export const NameOnBoxesDrawer = ({ handleClose, isVisible = false, userOrder }: NameOnBoxesDrawerProps) => (
  <BottomDrawer avoidKeyboard height={300} isVisible={isVisible} onClose={handleClose} title="Name on Item">
    <NameOnBoxesContent handleClose={handleClose} userOrder={userOrder} />
  </BottomDrawer>
);

function NameOnBoxesContent({ handleClose, userOrder }: NameOnBoxesContentProps) {
  const { boxes, handleSave, hasChanged, isPageBusy, onNameChange, onNameDelete } = useNameOnItemModalState({
    handleClose,
    userOrder,
  });
  return (
    <>
      <FieldScrollView contentContainerStyle={styles.boxes}>
        {boxes.map(({ key, name }, index) => (
          <View key={key} style={styles.box}>
            <NameOnBoxInput boxNumber={index + 1} onChange={onNameChange(key)} value={name} />
            <OvButton
              accessibilityLabel={`Delete box ${index + 1}`}
              onClick={onNameDelete(key)}
              style={styles.delete}
            >
              <TrashIcon color={colors.secondary.s900} size={18} />
            </OvButton>
          </View>
        ))}
      </FieldScrollView>
      <ButtonPair
        confirmLabel="Save"
        height={44}
        isConfirmDisabled={!hasChanged || isPageBusy}
        isDrawerFooter
        onCancel={handleClose}
        onConfirm={handleSave}
      />
    </>
  );
}

interface NameOnBoxInputProps {
  boxNumber: number;
  onChange: (name: string) => void;
  value: string;
}

const NameOnBoxInput = ({ boxNumber, onChange, value }: NameOnBoxInputProps) => (
  <>
    <Text style={styles.label}>
      Box <Text style={styles.number}>{boxNumber}</Text>:
    </Text>
    <OvInput
      accessibilityLabel={`Name on box ${boxNumber}`}
      containerStyle={styles.field}
      onChangeText={onChange}
      style={styles.fieldBox}
      value={value}
    />
  </>
);

const styles = StyleSheet.create({
  boxes: { gap: 12, padding: 16 },
  box: { alignItems: 'center', flexDirection: 'row', gap: 10 },
  label: { color: colors.secondary.s700, width: 50 },
  number: { ...textStyles.bold, color: colors.secondary.s900 },
  field: { flex: 1 },
  fieldBox: { height: 44 },
  delete: { backgroundColor: colors.secondary.s100, borderRadius: 22, height: 40, width: 40 },
});
