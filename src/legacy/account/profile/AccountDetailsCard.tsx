import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { RestrictedSSOWrapper } from '@/dashboard/common/accessWrappers';
import { CheckboxRow } from '@/ui/fields/CheckboxRow';
import { Input } from '@/ui/fields/Input';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { selectUser } from '../../state/app/user';
import { useLegacySelector } from '../../state/store';
import { PillButton } from '../../widgets/buttons/PillButton';
import { FailureLine } from '../../widgets/FailureLine';
import { SectionHeader } from '../../widgets/headers';
import { formStyles } from '../parts/formStyles';
import { useProfileCardState } from './useProfileCardState';

interface AccountDetailsProps {
  openModal: () => void;
}

export function AccountDetailsCard({ openModal }: AccountDetailsProps) {
  const isKnown = useLegacySelector((state) => selectUser(state).id !== null);
  return (
    <>
      <SectionHeader>Update Account Profile</SectionHeader>
      <Card style={formStyles.card}>
        {/* Don't show an empty form, because that would mean that the user has no name. */}
        {isKnown ? <AccountDetailsForm openModal={openModal} /> : <FailureLine canPull />}
      </Card>
    </>
  );
}

function AccountDetailsForm({ openModal }: AccountDetailsProps) {
  const card = useProfileCardState({ openModal });
  return (
    <>
      {card.isManagedUser ? (
        <ReadOnlyBox label="Full Name" value={card.name} />
      ) : (
        <Input
          {...card.nameValidation}
          autoCapitalize="words"
          autoComplete="name"
          label="Full Name"
          onChange={card.handleNameChange}
          validate={card.handleNameValidate}
          value={card.name}
        />
      )}
      <ReadOnlyBox label="Email Address" value={card.email} />
      <View style={styles.choices}>
        {card.anonymizeData !== null && (
          <CheckboxRow
            isChecked={card.anonymizeData}
            label="Display my feedback as Anonymous User"
            onPress={card.handleAnonymizeDataChange}
          />
        )}
        <RestrictedSSOWrapper>
          <TouchableOpacity
            accessibilityRole="link"
            onPress={() => navigate('ResetPassword')}
            style={styles.link}
          >
            <Text style={styles.linkText}>Change your password »</Text>
          </TouchableOpacity>
        </RestrictedSSOWrapper>
      </View>
      {card.isRefused && <FailureLine style={formStyles.failure} />}
      <PillButton isDisabled={card.isSaveDisabled} label="Save" onPress={card.handleSave} />
      <LoadingOverlay isVisible={card.isSaving} label="Saving" />
    </>
  );
}

function ReadOnlyBox({ label, value }: { label: string; value: string }) {
  return (
    <View accessible style={[formStyles.box, formStyles.field, styles.readOnly]}>
      <Text style={formStyles.label}>{label}</Text>
      <Text style={formStyles.value}>{value}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Grey instead of transparent, so that the text is still readable.
  readOnly: {
    backgroundColor: colors.bgShaded,
    borderColor: colors.gray_tone,
    minHeight: 42,
    paddingBottom: 3,
  },
  choices: { marginBottom: 10, marginTop: -8 },
  link: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: 44 },
  linkText: { ...textStyles.heading, color: colors.brand_base_dark },
});
