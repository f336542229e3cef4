import Slider from '@react-native-community/slider';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import type { Budget } from './portions';

const MOST_DOLLARS = 30;

interface BudgetViewProps {
  budget: Budget;
  changeBudget: (change: Partial<Budget>) => void;
}

export function BudgetView({ budget, changeBudget }: BudgetViewProps) {
  return (
    <View style={styles.cards}>
      <BudgetCard
        dollars={budget.normal}
        onChange={(normal) => changeBudget({ normal })}
        question={['How much would you normally', 'spend on a meal at work?']}
      />
      <BudgetCard
        dollars={budget.special}
        onChange={(special) => changeBudget({ special })}
        question={['How much would you spend for', 'a favorite or special meal?']}
      />
    </View>
  );
}

interface BudgetCardProps {
  /** Line by line. */
  question: string[];
  dollars: number;
  onChange: (dollars: number) => void;
}

function BudgetCard({ question, dollars, onChange }: BudgetCardProps) {
  // A stored amount like $15.50 or $45 isn't one of the slider's stops, so the slider shows the nearest one. It may
  // report that stop by itself, and this must not change the amount.
  const stop = Math.min(Math.round(dollars), MOST_DOLLARS);
  const figure = `$${dollars}`;
  return (
    <View style={styles.card}>
      <Text style={styles.question}>{question.join('\n')}</Text>
      <Text style={[styles.figure, dollars === 0 && styles.unset]}>{figure}</Text>
      <Slider
        accessibilityLabel={question.join(' ')}
        aria-valuemax={MOST_DOLLARS}
        aria-valuemin={0}
        aria-valuenow={stop}
        aria-valuetext={figure}
        maximumTrackTintColor={colors.secondary.s300}
        maximumValue={MOST_DOLLARS}
        minimumTrackTintColor={colors.primary.p500}
        onValueChange={(value) => value !== stop && onChange(value)}
        step={1}
        style={styles.slider}
        tapToSeek
        thumbTintColor={colors.primary.p500}
        value={stop}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { rowGap: 12 },
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    height: 170,
    justifyContent: 'space-between',
    paddingBottom: 12,
    paddingHorizontal: 20,
    paddingTop: 20,
    ...shadows.rest,
  },
  question: { ...textStyles.strong, lineHeight: 20, textAlign: 'center', textTransform: 'uppercase' },
  figure: {
    ...textStyles.strong,
    color: colors.secondary.s800,
    fontSize: fontSizes.xxxlarge,
    textAlign: 'center',
  },
  unset: { color: colors.secondary.s500 },
  slider: { height: 44 },
});
