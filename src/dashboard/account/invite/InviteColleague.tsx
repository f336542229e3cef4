import { StyleSheet } from 'react-native';

import { OvInput } from '@/ui/fields/OvInput';
import { Picker } from '@/ui/fields/Picker';
import { Card } from '@/ui/surfaces/Card';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { AccountForm, SubmitButton } from '../AccountForm';
import { AccountPage } from '../AccountPage';
import { formStyles } from '../formStyles';
import { InviteColleagueSuccessToast } from './InviteColleagueSuccessToast';
import { useInviteColleagueFormState } from './useInviteColleagueFormState';

export function InviteColleague() {
  return (
    <AccountPage title="Invite Colleagues">
      <InviteColleagueContent />
    </AccountPage>
  );
}

function InviteColleagueContent() {
  const form = useInviteColleagueFormState();
  const { company, emailAddress, message } = form.formData;
  return (
    <AccountForm toast={form.isSendSuccessToastVisible && <InviteColleagueSuccessToast />}>
      <Card style={[formStyles.card, styles.card]}>
        {form.isMultiCompanyPerson && (
          <Picker
            items={form.companies}
            labelKey="name"
            onChange={form.handleCompanyChange}
            selectedItemButtonStyle={styles.picker}
            selectedItemButtonWidth="100%"
            selectedItemLabel={company?.name ?? 'Select Company'}
            selectedItemLabelStyle={[styles.company, !company && styles.placeholder]}
          />
        )}
        <OvInput
          {...form.emailAddressValidation}
          keyboardType="email-address"
          label="Colleague's Work Email"
          onChangeText={form.handleEmailAddressChange}
          placeholder="Please enter only one email address"
          style={emailAddress === '' && styles.emptyAddress}
          value={emailAddress}
          width="100%"
        />
        <OvInput
          autoCapitalize="sentences"
          autoCorrect
          label="Message"
          multiline
          multilineInputContainerStyle={styles.message}
          onChangeText={form.handleMessageChange}
          placeholder="Message"
          value={message}
          width="100%"
        />
        <SubmitButton
          isBusy={form.busy}
          isDisabled={form.isSubmitDisabled}
          label="Send registration invite"
          onClick={form.handleSubmit}
        />
      </Card>
    </AccountForm>
  );
}

const styles = StyleSheet.create({
  // The fields bring their own space above.
  card: { paddingTop: 0 },
  picker: {
    borderColor: colors.secondary.s200,
    borderRadius: 8,
    borderWidth: 1,
    boxShadow: [],
    marginTop: 16,
    minHeight: 60,
  },
  company: { ...textStyles.body, ...textStyles.lead },
  placeholder: { color: colors.secondary.s600 },
  // The placeholder must fit a narrow phone.
  emptyAddress: { fontSize: fontSizes.small },
  message: { minHeight: 180 },
});
