import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ALLERGEN_DISCLAIMER } from '@/dashboard/state/constants/menuConstants';
import { OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { fontFamilies } from '@/ui/theme/theme';
import { useAllergeTagsState } from './tagNames';

const ABOUT_ALLERGENS = 'About allergens';

interface AllergenTagsProps {
  allergenTagIds?: readonly number[] | null;
  containsTextFontSize?: number;
}

/**
 * A dish's allergens, and a button for the disclaimer, which applies to every dish. Without allergens, "Contains:" is
 * left out, because it would look as if they were unknown.
 */
export function AllergenTags({ allergenTagIds, containsTextFontSize = SIZE }: AllergenTagsProps) {
  const allergens = useAllergeTagsState(allergenTagIds);
  const isFree = !allergenTagIds?.length;
  const [disclaimerModalVisibilty, setDisclaimerModalVisibilty] = useState(false);
  return (
    <View style={styles.row}>
      {/* The button beside it has the same label. */}
      <Text aria-hidden={isFree} style={[styles.contains, { fontSize: containsTextFontSize }]}>
        {!isFree && 'Contains: '}
        <Text style={styles.allergens}>{isFree ? ABOUT_ALLERGENS : allergens}</Text>
      </Text>
      <OvButton
        accessibilityLabel={ABOUT_ALLERGENS}
        height={ICON}
        onClick={() => setDisclaimerModalVisibilty(true)}
        width={ICON}
      >
        <InfoIcon color={colors.medium_slate} size={ICON} />
      </OvButton>
      <DisclamairModal
        hideModal={() => setDisclaimerModalVisibilty(false)}
        isVisible={disclaimerModalVisibilty}
      />
    </View>
  );
}

function DisclamairModal({ hideModal, isVisible }: { hideModal: () => void; isVisible: boolean }) {
  return (
    <OvModal
      animationType="fade"
      closeOnOutsideClick={hideModal}
      isVisible={isVisible}
      onBackdropPress={hideModal}
      onClose={hideModal}
      title="Allergen Disclaimer"
      titleFontSize={fontSizes.large}
    >
      <Text style={styles.disclaimer}>{ALLERGEN_DISCLAIMER}</Text>
    </OvModal>
  );
}

const SIZE = fontSizes.small;
const ICON = 18;

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  contains: { color: colors.dark_charcoal, flexShrink: 1, fontFamily: fontFamilies.MetricMediumItalic },
  allergens: { color: colors.medium_slate, fontFamily: fontFamilies.MetricRegularItalic },
  disclaimer: { color: colors.medium_slate, lineHeight: 20 },
});
