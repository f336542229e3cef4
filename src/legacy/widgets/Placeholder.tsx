import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { Card } from '@/ui/surfaces/LegacyCard';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { FailureLine } from './FailureLine';
import { CardHeader } from './headers';
import { MARGIN } from './spacing';

export function NoData({ style }: { style?: StyleProp<TextStyle> }) {
  return <Text style={[styles.noData, style]}>Rate some meals then come back to check these insights.</Text>;
}

interface PlaceholderProps {
  title?: string;
  /** True if the data hasn't loaded. False if it is empty. */
  isNull: boolean;
  hasFailed?: boolean;
  /** The title, when it is more than a text. */
  children?: ReactNode;
}

/** The content of a card without data: the title above a spinner, an error or the text for no data. */
export function Placeholder({ title, isNull, hasFailed, children }: PlaceholderProps) {
  const withoutFailure = isNull ? <Loading /> : <NoData />;
  return (
    <>
      <CardHeader>{title ?? children}</CardHeader>
      <View style={[styles.middle, styles.body]}>{hasFailed ? <FailureLine canPull /> : withoutFailure}</View>
    </>
  );
}

/** A card in place of one that is loading or has failed to load. `style` sets the height of that card. */
export function DefaultView({ hasFailed, style }: { hasFailed?: boolean; style?: StyleProp<ViewStyle> }) {
  return <Card style={[styles.middle, style]}>{hasFailed ? <FailureLine canPull /> : <Loading />}</Card>;
}

const styles = StyleSheet.create({
  noData: {
    alignSelf: 'center',
    color: colors.medium_slate,
    lineHeight: 20,
    maxWidth: 240,
    textAlign: 'center',
  },
  middle: { justifyContent: 'center', padding: MARGIN },
  body: { flexGrow: 1, minHeight: 250, paddingBottom: 48 },
});
