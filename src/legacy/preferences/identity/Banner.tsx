import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import type { Icon } from 'phosphor-react-native';
import { StyleSheet, View } from 'react-native';

import { colors } from '@/ui/theme/legacyTheme';

export interface IdentityPicture {
  Icon: Icon;
  /** The background's colours, top and bottom. */
  tones: readonly [string, string];
  /** One picture for each of the places around the plate. */
  foods: readonly [number, number, number, number];
}

const PLACES = [
  { left: '3%', top: 14, height: 56, width: 56, transform: [{ rotate: '-10deg' }] },
  { left: '15%', bottom: 12, height: 44, width: 44, transform: [{ rotate: '8deg' }] },
  { right: '15%', top: 12, height: 44, width: 44, transform: [{ rotate: '12deg' }] },
  { right: '3%', bottom: 14, height: 56, width: 56, transform: [{ rotate: '-6deg' }] },
] as const;

/** A laid table, with an icon on the white plate in its middle. */
export function Banner({ picture }: { picture: IdentityPicture }) {
  return (
    <LinearGradient aria-hidden colors={picture.tones} style={styles.table}>
      {picture.foods.map((food, place) => (
        <Image accessibilityLabel="" key={place} source={food} style={[styles.food, PLACES[place]]} />
      ))}
      <View style={styles.plate}>
        <picture.Icon color={colors.dark_charcoal} size={52} weight="light" />
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  table: { alignItems: 'center', height: 145, justifyContent: 'center' },
  food: { position: 'absolute' },
  plate: {
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderRadius: 53,
    height: 105,
    justifyContent: 'center',
    width: 105,
  },
});
