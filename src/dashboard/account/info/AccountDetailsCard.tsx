import { StyleSheet } from 'react-native';

import { OvCheckbox } from '@/ui/fields/OvCheckbox';
import { OvInput } from '@/ui/fields/OvInput';
import { Card } from '@/ui/surfaces/Card';
import { textStyles } from '@/ui/theme/theme';
import { SubmitButton } from '../AccountForm';
import { formStyles } from '../formStyles';
import { useProfileCardState } from './useProfileCardState';

export function AccountDetailsCard() {
  const card = useProfileCardState();
  return (
    <Card style={formStyles.card} title="Update Account Profile">
      <OvInput
        autoCapitalize="words"
        autoComplete="name"
        disabled={card.isManagedUser}
        errorMessage={card.nameValidation.errorMessage}
        label="Full Name"
        onChangeText={card.handleNameChange}
        valid={card.nameValidation.valid}
        value={card.name}
        width="100%"
      />
      <OvInput disabled label="Email Address" onChangeText={() => {}} value={card.email} width="100%" />
      <OvCheckbox
        checkBoxContainerStyle={styles.anonymity}
        label="Display my feedback as Anonymous User"
        labelStyle={styles.anonymityLabel}
        onValueChange={card.handleAnonymizeDataChange}
        value={card.anonymizeData}
      />
      <SubmitButton
        isBusy={card.isSaving}
        isDisabled={card.isSaveDisabled}
        label="Save"
        onClick={() => void card.handleSave()}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  anonymity: { marginBottom: -12, marginTop: 8, paddingVertical: 12 },
  anonymityLabel: { ...textStyles.body, marginLeft: 6 },
});
