/*
 * Draws the button that opens a dish's comment sheet, or nothing while the dish has neither a
 * thumb nor a comment. Its label and its icon both depend on whether there is a comment already.
 */
import { ChatTextIcon } from 'phosphor-react-native/src/icons/ChatText';
import { StyleSheet } from 'react-native';

import { colors } from '@/ui/theme/legacyTheme';
import { shadows } from '@/ui/theme/theme';
import { IconButton } from '../../widgets/buttons/IconButton';

interface MenuItemCommentButtonProps {
  /** The dish, for screen readers. */
  name: string;
  showCommentIcon: boolean;
  /**
   * Null, undefined and an empty string all count as no comment and give the outlined icon.
   */
  userFeedbackComment?: string | null;
  openUserFeedbackCommentModal: () => void;
}

/** Opens the comment sheet of a rated dish. The icon is filled if there is a comment. */
export function MenuItemCommentButton({
  name,
  showCommentIcon,
  userFeedbackComment,
  openUserFeedbackCommentModal,
}: MenuItemCommentButtonProps) {
  if (!showCommentIcon) return null;
  return (
    <IconButton
      accessibilityLabel={`${userFeedbackComment ? 'Edit comment on' : 'Comment on'} ${name}`}
      onClick={openUserFeedbackCommentModal}
      style={styles.button}
    >
      {userFeedbackComment ? (
        <ChatTextIcon color={colors.brand_base} size={22} weight="fill" />
      ) : (
        <ChatTextIcon color={colors.medium_slate} size={22} />
      )}
    </IconButton>
  );
}

/**
 * The radius is half of the 44 by 44 size, which makes the button a circle.
 */
const styles = StyleSheet.create({
  button: {
    ...shadows.touch,
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderRadius: 22,
    height: 44,
    justifyContent: 'center',
    width: 44,
  },
});
