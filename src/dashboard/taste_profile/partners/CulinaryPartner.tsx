import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { formatDate } from '@/core/values/dates';
import { optimizeCloudinaryHref } from '@/dashboard/state/dishImages';
import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { SavorixScore, type SavorixScoreProps } from './SavorixScore';

export function getPartnerCardSize(windowWidth: number) {
  const width = Math.floor(0.7 * windowWidth);
  const pictureHeight = Math.floor(width / 2);
  return { height: pictureHeight + 190, pictureHeight, width };
}

export function CulinaryPartner(scores: SavorixScoreProps) {
  const { description, image, last_served, name, total_meals } = scores.selectedCp;
  const { height, pictureHeight, width } = getPartnerCardSize(useWindowDimensions().width);
  return (
    <View accessible style={[styles.card, { minHeight: height, width }]}>
      <Image
        isOptimized
        priority="high"
        source={{ uri: optimizeCloudinaryHref(image, { crop: 'scale', width: 480 }) }}
        style={[styles.picture, { height: pictureHeight }]}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {description ? (
          <Text numberOfLines={3} style={styles.description}>
            {description}
          </Text>
        ) : null}
        <View style={styles.facts}>
          {last_served ? <Fact label="Last Served: " value={formatDate(last_served)} /> : null}
          <Fact label="Total Meals: " value={total_meals} />
        </View>
      </View>
      <SavorixScore {...scores} />
    </View>
  );
}

const Fact = ({ label, value }: { label: string; value: number | string }) => (
  <Text style={styles.fact}>
    {label}
    <Text style={styles.value}>{value}</Text>
  </Text>
);

const styles = StyleSheet.create({
  card: { backgroundColor: colors.background.b0, borderRadius: 16, ...shadows.touch },
  picture: { borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  texts: { flexGrow: 1, paddingHorizontal: 12, paddingVertical: 10, rowGap: 2 },
  name: { ...textStyles.heading, lineHeight: 20 },
  description: { ...textStyles.caption, color: colors.secondary.s600, lineHeight: 16 },
  facts: { columnGap: 12, flexDirection: 'row', flexWrap: 'wrap', marginTop: 'auto', paddingTop: 4 },
  fact: { ...textStyles.caption, color: colors.secondary.s600, lineHeight: 16 },
  value: { ...textStyles.strong, color: colors.secondary.s900 },
});
