import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { CheckboxRow } from '@/ui/fields/CheckboxRow';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import {
  RestrictedGuestLocationWrapper,
  RestrictedProfileBuilderWrapper,
} from '../../../widgets/accessWrappers';
import { RestrictionAllergenFilter } from './RestrictionAllergenFilter';
import type { MenuFiltering } from './tagListItems';
import { useAplyDietaryProfileState } from './useDietaryProfile';

interface OfSurvey {
  navigateToUserSurvey: () => void;
}

export function FilterArea({ navigateToUserSurvey, ...menu }: MenuFiltering & OfSurvey) {
  return (
    <View>
      <RestrictionAllergenFilter {...menu} />
      <RestrictedGuestLocationWrapper>
        {() => (
          <RestrictedProfileBuilderWrapper>
            {() => <DietaryProfileSwitch navigateToUserSurvey={navigateToUserSurvey} />}
          </RestrictedProfileBuilderWrapper>
        )}
      </RestrictedGuestLocationWrapper>
    </View>
  );
}

function DietaryProfileSwitch({ navigateToUserSurvey }: OfSurvey) {
  const { handleApplyDietaryProfile, isDietaryProfileApplied } = useAplyDietaryProfileState();
  return (
    <View style={styles.row}>
      <View style={styles.checkbox}>
        <CheckboxRow
          isChecked={isDietaryProfileApplied}
          label="Use my dietary preferences"
          onPress={handleApplyDietaryProfile}
        />
      </View>
      <TouchableOpacity accessibilityRole="link" onPress={() => navigateToUserSurvey()} style={styles.link}>
        <Text style={styles.linkText}>(edit)</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  // The negative margin balances the height of the checkbox and the link.
  row: { alignItems: 'center', flexDirection: 'row', marginBottom: -12, marginTop: 4, paddingLeft: 4 },
  checkbox: { flex: 1 },
  link: { alignItems: 'center', height: 44, justifyContent: 'center', minWidth: 44 },
  linkText: { ...textStyles.lead, ...textStyles.label, color: colors.brand_base_dark },
});
