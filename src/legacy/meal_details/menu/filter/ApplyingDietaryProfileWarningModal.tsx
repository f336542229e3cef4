import { StyleSheet, TouchableOpacity } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { selectDietaryProfile } from '../../../state/pantrio/order/dietaryProfile';
import { showApplyingDietaryProfileWarningModal } from '../../../state/pantrio/order/orderModalSlice';
import { selectOrderModal } from '../../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../../state/store';
import { Notice, noticeText } from '../Notice';

/** Tells the user that the menu is now filtered by their dietary profile, or that they have none. */
export function ApplyingDietaryProfileWarningModal({
  navigateToUserSurvey,
}: {
  navigateToUserSurvey: () => void;
}) {
  const dispatch = useLegacyDispatch();
  const isVisible = useLegacySelector(
    (state) => selectOrderModal(state).isApplyingDietaryProfileWarningModalVisible,
  );
  const hasProfile = useLegacySelector((state) => selectDietaryProfile(state).length > 0);
  const hideModal = () => dispatch(showApplyingDietaryProfileWarningModal(false));
  const openSurvey = () => {
    hideModal();
    navigateToUserSurvey();
  };
  return (
    <Notice
      buttonText="OK"
      heading={hasProfile ? 'Applying filters' : 'No dietary preferences'}
      isVisible={isVisible}
      onButtonPress={hideModal}
      onClose={hideModal}
    >
      {hasProfile ? (
        <>
          <Text style={noticeText}>
            You are applying your specific dietary preference filters for future meals. To change your saved
            dietary preferences
          </Text>
          <TouchableOpacity accessibilityRole="link" onPress={openSurvey} style={styles.lastLine}>
            <Text style={noticeText}>
              click <Text style={styles.here}>here</Text>
            </Text>
          </TouchableOpacity>
        </>
      ) : (
        <TouchableOpacity accessibilityRole="link" onPress={openSurvey}>
          <Text style={noticeText}>
            You do not have dietary preferences saved. You can complete your preferences{' '}
            <Text style={styles.here}>here</Text> and return to this page to apply your preferences.
          </Text>
        </TouchableOpacity>
      )}
    </Notice>
  );
}

const styles = StyleSheet.create({
  // The link is 44 high, but looks like the next line of the text.
  lastLine: { marginVertical: -11, paddingHorizontal: 24, paddingVertical: 11 },
  here: { ...noticeText, color: colors.brand_base_dark, textDecorationLine: 'underline' },
});
