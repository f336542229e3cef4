import { useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { Logo } from '../../ui/Logo';
import { BUTTON_TYPES, OvButton } from '../../ui/OvButton';
import { Text } from '../../ui/Text';
import { colors, fontFamilies, fontSizes } from '../../ui/theme';

/** Stands in for a screen that this version doesn't have yet, with a way back. */
export function PlainPlace() {
  const navigation = useNavigation();
  const { name } = useRoute();
  return (
    <View style={styles.page}>
      <Logo height={40} />
      <Text accessibilityRole="header" style={styles.heading}>
        {name}
      </Text>
      {navigation.canGoBack() && (
        <OvButton
          height={48}
          label="Back"
          onClick={() => navigation.goBack()}
          variant={BUTTON_TYPES.outline}
          width={200}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    flex: 1,
    gap: 24,
    justifyContent: 'center',
  },
  heading: { fontFamily: fontFamilies.MetricSemibold, fontSize: fontSizes.xlarge },
});
