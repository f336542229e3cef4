import { ScrollView, StyleSheet, View } from 'react-native';

import {
  MenuItemFeedback,
  type MenuItemFeedbackProps,
} from '@/dashboard/ratings/item_feedback/MenuItemFeedback';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';

interface DisplayProps extends MenuItemFeedbackProps {
  isThumbsDown: boolean;
  onClose: () => void;
}

const getTitle = (isThumbsDown: boolean) =>
  isThumbsDown ? 'What didn’t go so well?' : 'Tell us what you liked!';

export function CommentBottomDrawer({ isVisible, ...display }: DisplayProps & { isVisible: boolean }) {
  return (
    <BottomDrawer
      avoidKeyboard
      height={380}
      isVisible={isVisible}
      label={getTitle(display.isThumbsDown)}
      onClose={display.onClose}
    >
      <RatingCommentAndReasonsDisplay {...display} />
    </BottomDrawer>
  );
}

function RatingCommentAndReasonsDisplay({ isThumbsDown, onClose, ...feedback }: DisplayProps) {
  return (
    <View style={styles.content}>
      <Text accessibilityRole="header" style={styles.title}>
        {getTitle(isThumbsDown)}
      </Text>
      <ScrollView
        contentContainerStyle={styles.feedback}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <MenuItemFeedback {...feedback} isRatingCommentAndReasons />
      </ScrollView>
      <OvButton
        height={40}
        label="Done"
        onClick={onClose}
        style={styles.done}
        variant={BUTTON_TYPES.primary}
        width={130}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, flexShrink: 1, gap: 12, padding: 12, paddingBottom: 16, paddingTop: 24 },
  // Room for the field's focus ring, which the scroll view would clip.
  feedback: { padding: 4 },
  title: { ...textStyles.subtitle, textAlign: 'center' },
  done: { alignSelf: 'center' },
});
