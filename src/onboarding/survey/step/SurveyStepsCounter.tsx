import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { StyleSheet, View } from 'react-native';

import { colors } from '@/ui/theme/theme';
import { surveySteps } from './surveySteps';

/** One dot for each step: done, current or upcoming. */
export function SurveyStepsCounter({ activeStepIndex }: { activeStepIndex: number }) {
  const { length } = surveySteps;
  const label = activeStepIndex < length ? `Step ${activeStepIndex + 1} of ${length}` : 'All steps done';
  return (
    <View accessibilityLabel={label} accessibilityRole="image" accessible style={styles.row}>
      {surveySteps.map(({ index }) =>
        index < activeStepIndex ? (
          <View key={index} style={[styles.dot, styles.done]}>
            <CheckIcon color={colors.secondary.s0} size={10} weight="bold" />
          </View>
        ) : (
          <View
            key={index}
            style={[styles.dot, index === activeStepIndex ? styles.current : styles.upcoming]}
          />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignSelf: 'center', columnGap: 12, flexDirection: 'row', marginTop: 8 },
  dot: { alignItems: 'center', borderRadius: 8, height: 16, justifyContent: 'center', width: 16 },
  done: { backgroundColor: colors.secondary.s900 },
  current: { backgroundColor: colors.background.b0, borderColor: colors.primary.p500, borderWidth: 5 },
  upcoming: { borderColor: colors.secondary.s300, borderWidth: 2 },
});
