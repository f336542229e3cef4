import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { CulinaryPartnerStats } from '@/dashboard/data/preferences/preferencesRecords';
import { Image } from '@/ui/pictures/CachedImage';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { get_complete_date_string } from '../../dates';
import { MARGIN } from '../../widgets/spacing';

interface PartnerCardProps {
  partner: CulinaryPartnerStats;
  /** The part with the scores. */
  children: ReactNode;
}

export function PartnerCard({ partner, children }: PartnerCardProps) {
  const { description, image, last_served, name, total_meals } = partner;
  return (
    <Card style={styles.card}>
      <Image source={{ uri: image ?? '' }} style={styles.picture} width={270} />
      <View style={styles.texts}>
        <Text accessibilityRole="header" style={textStyles.title}>
          {name}
        </Text>
        <Text style={styles.description}>{description}</Text>
        {last_served ? <Fact label="Last served: " value={get_complete_date_string(last_served)} /> : null}
        <Fact label="Total meals served: " value={total_meals} />
      </View>
      {children}
    </Card>
  );
}

function Fact({ label, value }: { label: string; value: number | string }) {
  return (
    <Text style={styles.fact}>
      {label}
      <Text style={textStyles.strong}>{value}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, overflow: 'hidden' },
  picture: { height: 152 },
  texts: {
    borderBottomColor: colors.gray_tone,
    borderBottomWidth: 1,
    flexGrow: 1,
    padding: MARGIN,
    rowGap: 2,
  },
  description: {
    ...textStyles.caption,
    color: colors.medium_slate,
    flexGrow: 1,
    lineHeight: 17,
    marginBottom: 8,
  },
  fact: { color: colors.medium_slate },
});
