import { Image } from 'expo-image';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { StyleSheet, View } from 'react-native';

import { colors } from '@/ui/theme/legacyTheme';
import { IconButton } from '../../widgets/buttons/IconButton';

/** Each picture's middle, counted from the middle of the header's upper edge. */
const FOOD: { source: number; size: number; x: number; y: number }[] = [
  { source: require('@lobehub/fluent-emoji-3d/assets/1f35c.webp'), size: 84, x: 0, y: 54 },
  { source: require('@lobehub/fluent-emoji-3d/assets/1f957.webp'), size: 76, x: -100, y: 100 },
  { source: require('@lobehub/fluent-emoji-3d/assets/1f32e.webp'), size: 76, x: 100, y: 100 },
  { source: require('@lobehub/fluent-emoji-3d/assets/1f345.webp'), size: 32, x: -84, y: 34 },
  { source: require('@lobehub/fluent-emoji-3d/assets/1f33f.webp'), size: 32, x: 76, y: 36 },
];

/** A picture of a table with dishes and a badge, and the reminder's close button. */
export function ProfileReminderHeader({ onClose }: { onClose: () => void }) {
  return (
    <View style={styles.header}>
      <View aria-hidden style={styles.middle}>
        {FOOD.map(({ source, size, x, y }) => (
          <Image
            accessibilityLabel=""
            key={x}
            source={source}
            style={[styles.food, { height: size, left: x - size / 2, top: y - size / 2, width: size }]}
          />
        ))}
      </View>
      <View style={styles.badge}>
        <ForkKnifeIcon color={colors.brand_base} size={30} weight="fill" />
      </View>
      <IconButton accessibilityLabel="Close" onClick={onClose} style={styles.close}>
        <View style={styles.disc}>
          <XIcon color={colors.bgUnshaded} size={15} weight="bold" />
        </View>
      </IconButton>
    </View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  header: {
    alignItems: 'center',
    backgroundColor: colors.brand_base_light,
    borderBottomColor: colors.gray_tone,
    borderBottomWidth: 1,
    height: 150,
  },
  middle: { flex: 1, width: 0 },
  food: { position: 'absolute' },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderBottomWidth: 0,
    borderColor: colors.gray_tone,
    borderTopLeftRadius: 45,
    borderTopRightRadius: 45,
    borderWidth: 1,
    height: 45,
    justifyContent: 'flex-end',
    // Covers the header's bottom line behind the badge.
    marginBottom: -1,
    width: 90,
  },
  close: { ...centred, height: 44, position: 'absolute', right: 4, top: 4, width: 44 },
  disc: { ...centred, backgroundColor: '#767676', borderRadius: 13, height: 25, width: 25 },
});
