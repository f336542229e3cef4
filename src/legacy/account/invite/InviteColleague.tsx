import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { StyleSheet } from 'react-native';

import { Input } from '@/ui/fields/Input';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { AboveKeyboard } from '@/ui/pages/AboveKeyboard';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { PillButton } from '../../widgets/buttons/PillButton';
import { FailureLine } from '../../widgets/FailureLine';
import { SectionHeader } from '../../widgets/headers';
import { RefreshControlScrollView } from '../../widgets/RefreshControlScrollView';
import { TimedNotice } from '../../widgets/TimedNotice';
import { formStyles } from '../parts/formStyles';
import { TextArea } from './TextArea';
import { useInviteColleagueFormState } from './useInviteColleagueFormState';

const SENT = 'Invite sent!';
const TOAST_MS = 2000;

export function InviteColleague() {
  const form = useInviteColleagueFormState();
  return (
    <AboveKeyboard>
      <RefreshControlScrollView>
        <SectionHeader>Invite a colleague</SectionHeader>
        <Card style={formStyles.card}>
          <Input
            {...form.formValidation.emailAddress}
            autoCapitalize="none"
            autoCorrect={false}
            keyboardType="email-address"
            label="Colleague's Work Email"
            onChange={form.handleEmailAddressChange}
            placeholder="Please enter only one email address"
            validate={form.handleEmailAddressValidation}
            value={form.formData.emailAddress}
          />
          <TextArea
            {...form.formValidation.message}
            label="Message"
            onChange={form.handleMessageChange}
            validate={form.handleMessageValidation}
            value={form.formData.message}
          />
          {form.hasFailed && <FailureLine style={formStyles.failure} />}
          <PillButton
            isDisabled={form.isSubmitDisabled}
            label="Send registration invite"
            onPress={form.handleSubmit}
          />
        </Card>
      </RefreshControlScrollView>
      <LoadingOverlay isVisible={form.busy} label="Sending" />
      <TimedNotice
        announcement={SENT}
        durationMs={TOAST_MS}
        isVisible={form.isSendSuccessToastVisible}
        onClose={form.handleToastClose}
        style={styles.toast}
      >
        <CheckCircleIcon color={colors.success} size={26} weight="fill" />
        <Text style={textStyles.heading}>{SENT}</Text>
      </TimedNotice>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({ toast: { marginHorizontal: 15 } });
