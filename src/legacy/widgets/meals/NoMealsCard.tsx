/*
 * Fills the place of missing meals with a centred card: a picture, some sentences and an outlined
 * button. The caller supplies the content, for which NO_UPCOMING_MEALS is one ready set of
 * sentences.
 */
import { StyleSheet } from 'react-native';

import { Illustration, type IllustrationName } from '@/ui/pictures/Illustration';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { PillButton } from '../buttons/PillButton';
import { MARGIN } from '../spacing';

export const NO_UPCOMING_MEALS = ['You have no upcoming meals.', "Come back to see what we're cooking!"];

interface NoMealsCardProps {
  illustration: IllustrationName;
  /** Each begins on a line of its own. */
  sentences: readonly string[];
  buttonLabel: string;
  onPress: () => void;
}

/** Shown if a section has no meals. The button opens the calendar. */
export function NoMealsCard({ illustration, sentences, buttonLabel, onPress }: NoMealsCardProps) {
  // One Text holds all the sentences, joined by line breaks, so two sentences give two lines, or
  // more if one wraps. An empty array leaves an empty Text.
  return (
    <Card style={styles.card}>
      <Illustration name={illustration} />
      <Text style={styles.text}>{sentences.join('\n')}</Text>
      <PillButton isOutlined hasArrow label={buttonLabel} onPress={onPress} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingHorizontal: MARGIN, paddingVertical: 32, rowGap: 20 },
  text: { ...textStyles.paragraph, textAlign: 'center' },
});
