import { ScrollView, StyleSheet, View } from 'react-native';

import {
  MenuItemFeedback,
  type MenuItemFeedbackProps,
} from '@/dashboard/ratings/item_feedback/MenuItemFeedback';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';

interface DisplayProps extends MenuItemFeedbackProps {
  onClose: () => void;
}

interface CommentBottomDrawerProps extends DisplayProps {
  isThumbsDown: boolean;
  isVisible: boolean;
}

export function CommentBottomDrawer({ isThumbsDown, isVisible, ...display }: CommentBottomDrawerProps) {
  return (
    <BottomDrawer
      avoidKeyboard
      height={380}
      isVisible={isVisible}
      onClose={display.onClose}
      title={isThumbsDown ? 'What didn’t go so well?' : 'Tell us what you liked!'}
    >
      <RatingCommentAndReasonsDisplay {...display} />
    </BottomDrawer>
  );
}

function RatingCommentAndReasonsDisplay({ onClose, ...feedback }: DisplayProps) {
  return (
    <View style={styles.content}>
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
  content: { flexGrow: 1, flexShrink: 1, gap: 12, padding: 12, paddingBottom: 16 },
  // Room for the field's focus ring, which the scroll view would clip.
  feedback: { padding: 4 },
  done: { alignSelf: 'center' },
});
