import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { StyleSheet, View } from 'react-native';

import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

export function DietaryInfoModal({ isVisible, onClose }: { isVisible: boolean; onClose: () => void }) {
  return (
    <BottomDrawer height={200} isVisible={isVisible} label="About dietary matches" onClose={onClose}>
      <View style={styles.content}>
        <InfoIcon color={colors.secondary.s900} size={40} />
        <Text style={styles.text}>
          This will filter menu items according to your major dietary preferences:
        </Text>
        <Text style={[styles.text, textStyles.strong]}>
          Vegan , Vegetarian , Pescatarian , Gluten Free , Dairy Free <Text style={styles.or}>or</Text> No
          Restrictions
        </Text>
      </View>
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 8, padding: 24 },
  text: { ...textStyles.paragraph, maxWidth: 300, textAlign: 'center' },
  or: { fontFamily: textStyles.body.fontFamily },
});
