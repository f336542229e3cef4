import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '../buttons/OvButton';
import { Illustration, type IllustrationName } from '../pictures/Illustration';
import { Text } from '../Text';
import { colors, textStyles } from '../theme/theme';

interface EmptyStateProps {
  sentence: string;
  illustration?: IllustrationName;
  /** A screen reader says the sentence as soon as it appears. */
  isAlert?: boolean;
  /** The button, if any. */
  buttonLabel?: string;
  onButtonClick?: () => void;
}

/** Shown by a page that has no content. */
export function EmptyState({
  sentence,
  illustration = 'nothingFound',
  isAlert,
  buttonLabel,
  onButtonClick,
}: EmptyStateProps) {
  return (
    <View style={styles.page}>
      <Illustration name={illustration} />
      <View style={styles.message}>
        <Text accessibilityRole={isAlert ? 'alert' : undefined} style={styles.sentence}>
          {sentence}
        </Text>
        {buttonLabel && (
          <OvButton
            height={48}
            label={buttonLabel}
            onClick={() => onButtonClick?.()}
            style={styles.button}
            variant={BUTTON_TYPES.primary}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', flexGrow: 1, justifyContent: 'center', padding: 24 },
  // As high as two lines and a button, so that the picture has the same place with and without them.
  message: { alignItems: 'center', minHeight: 138 },
  sentence: {
    ...textStyles.title,
    color: colors.secondary.s900,
    lineHeight: 25,
    marginTop: 16,
    maxWidth: 240,
    textAlign: 'center',
  },
  button: { marginTop: 24, paddingHorizontal: 32 },
});
