import { ScrollView, StyleSheet } from 'react-native';

import { colors } from '../../ui/theme';
import { CalendarContent } from './CalendarContent';

/** The first tab: the meals of a day, and the way through the week. */
export function CalendarScreen() {
  return (
    <ScrollView bounces={false} keyboardShouldPersistTaps="handled" style={styles.screen}>
      <CalendarContent />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: colors.background.b50, flex: 1 } });
