/** The pieces of an expanded identity card. */

import { Image } from 'expo-image';
import type { Icon } from 'phosphor-react-native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Consumption } from '@/dashboard/data/preferences/preferencesRecords';
import { getPortionText } from '@/dashboard/data/preferences/preferencesRules';
import { PORTIONS } from '@/dashboard/taste_profile/widgets/portions';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { CARD_GAP } from '../../widgets/spacing';

/** A centred line under the name. */
export function Byline({ icon: LineIcon, children }: { icon?: Icon; children: ReactNode }) {
  return (
    <View style={styles.byline}>
      {LineIcon && <LineIcon color={colors.medium_slate} size={16} />}
      <Text style={styles.bylineText}>{children}</Text>
    </View>
  );
}

export function Detail({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.detail}>
      <Text accessibilityRole="header" style={textStyles.heading}>
        {title}
      </Text>
      {children}
    </View>
  );
}

export function CateringDailyConsumption({ ounces }: { ounces: Partial<Consumption> | null | undefined }) {
  return (
    <View style={styles.grid}>
      {PORTIONS.map(({ icon, key, label }, place) => (
        <View key={key} style={[styles.cell, place % 2 === 1 && styles.rightCell]}>
          <Image accessibilityLabel="" source={icon} style={styles.icon} />
          <Text style={styles.portion}>
            {label} - <Text style={styles.ounces}>{getPortionText(ounces?.[key])}</Text>
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  byline: { alignItems: 'center', columnGap: 4, flexDirection: 'row', justifyContent: 'center' },
  bylineText: { color: colors.medium_slate, flexShrink: 1, lineHeight: 20, textAlign: 'center' },
  detail: { marginTop: CARD_GAP, rowGap: 8 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: CARD_GAP },
  cell: { alignItems: 'center', columnGap: 5, flexDirection: 'row', width: '47%' },
  // Wider, because the labels on the right are longer.
  rightCell: { width: '53%' },
  icon: { height: 22, width: 22 },
  portion: { color: colors.medium_slate, flex: 1, fontSize: 13 },
  ounces: { ...textStyles.strong, fontSize: 13 },
});
