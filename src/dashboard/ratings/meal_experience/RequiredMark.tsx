import { StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

export const RequiredMark = ({ text }: { text: string }) => <Text style={styles.mark}>{text}</Text>;

const styles = StyleSheet.create({ mark: { ...textStyles.captionLabel, color: colors.primary.p700 } });
