import { StyleSheet, View } from 'react-native';

import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';
import { FAILURE_TEXT } from './cardTexts';

/** What a card says in place of figures that it doesn't have. */
export const NoData = ({ text }: { text: string }) => <Text style={styles.text}>{text}</Text>;

interface AwaitedDataProps {
  status: 'loading' | 'failed';
  /** The height of the figures, so that the page doesn't jump when they have loaded. */
  height: number;
}

export const AwaitedData = ({ status, height }: AwaitedDataProps) =>
  status === 'failed' ? (
    <NoData text={FAILURE_TEXT} />
  ) : (
    <View style={{ height }}>
      <Loading size="small" />
    </View>
  );

const styles = StyleSheet.create({
  text: {
    alignSelf: 'center',
    color: colors.secondary.s600,
    lineHeight: 20,
    maxWidth: 240,
    paddingVertical: 25,
    textAlign: 'center',
  },
});
