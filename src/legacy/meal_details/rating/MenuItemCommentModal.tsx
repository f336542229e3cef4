/*
 * Draws the bottom sheet in which the user writes a comment on a dish. The text, the visibility,
 * the loader and the notice live in `useMenuItemCommentModal`, and the components here draw them
 * and pass presses and typing back. Submit calls `handleSave`, while Cancel, the cross and the
 * drawer's own closing share `hideModal`. After a save, a notice of success or failure takes the
 * place of the form.
 */
import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useEffect } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { Text, TextInput } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { IconButton } from '../../widgets/buttons/IconButton';
import { PillButton } from '../../widgets/buttons/PillButton';
import { MARGIN } from '../../widgets/spacing';
import { useMenuItemCommentModal } from './useMenuItemCommentModal';

/**
 * Used as the title and as the label of both the sheet and the field, so the field has a name for
 * screen readers without a visible label of its own.
 */
const QUESTION = 'Want to tell us more?';

/**
 * The sheet for a comment on a dish. Each screen contains it once, outside of its scroll view, and a dish's row opens
 * it with `showUserFeedbackCommentModal`. It is hidden while another screen has the focus.
 */
export function MenuItemCommentModal() {
  // The hook is called once and its result handed down, so that the drawer, the form and the
  // loader draw the same state. The drawer's close button is hidden because the form brings its
  // own.
  const sheet = useMenuItemCommentModal();
  return (
    <BottomDrawer
      avoidKeyboard
      height={HEIGHT}
      hideCloseButton
      isVisible={sheet.isVisible}
      label={QUESTION}
      onClose={sheet.hideModal}
    >
      <CommentForm sheet={sheet} />
      <LoadingOverlay isVisible={sheet.isLoaderVisible} label="Saving your comment" />
    </BottomDrawer>
  );
}

function CommentForm({ sheet }: { sheet: ReturnType<typeof useMenuItemCommentModal> }) {
  // The notice removes the field from the tree, but the text is kept in the hook. So the form can
  // return after a refusal with the comment still in it. While a save runs, the field is
  // read-only, so the text on the screen stays the one that was sent.
  const { notification } = sheet;
  return (
    <>
      <View style={styles.top}>
        {!notification.isVisible && (
          <Text accessibilityRole="header" style={styles.question}>
            {QUESTION}
          </Text>
        )}
        <IconButton accessibilityLabel="Close" onClick={sheet.hideModal} style={styles.close}>
          <XIcon color={colors.dark_charcoal} size={20} />
        </IconButton>
      </View>
      {notification.isVisible ? (
        <Notification isSuccess={notification.isSuccess} />
      ) : (
        <View style={styles.form}>
          <TextInput
            accessibilityLabel={QUESTION}
            multiline
            onChangeText={sheet.handleUserFeedbackCommentChange}
            readOnly={sheet.isLoaderVisible}
            returnKeyType="done"
            style={styles.field}
            submitBehavior="blurAndSubmit"
            value={sheet.userFeedbackComment}
          />
          <PillButton
            isDisabled={sheet.isSubmitDisabled}
            label="Submit"
            onPress={sheet.handleSave}
            style={styles.submit}
          />
          <Button
            buttonContainerStyle={styles.button}
            buttonText="Cancel"
            buttonTextStyle={textStyles.heading}
            onClick={sheet.hideModal}
          />
        </View>
      )}
    </>
  );
}

function Notification({ isSuccess }: { isSuccess: boolean }) {
  const text = isSuccess ? 'Thank you for the feedback!' : 'Something went wrong. please try again later';
  // The notice appears without taking the focus, so a screen reader would not read it by itself.
  // It is announced when it appears, and again if the text changes while it is shown.
  useEffect(() => AccessibilityInfo.announceForAccessibility(text), [text]);
  return (
    <View style={styles.notice}>
      {isSuccess ? (
        <CheckCircleIcon color={colors.success} size={64} weight="fill" />
      ) : (
        <WarningCircleIcon color={colors.error} size={64} weight="fill" />
      )}
      <Text style={styles.noticeText}>{text}</Text>
    </View>
  );
}

/** The form's height, so that the sheet doesn't jump when a notice replaces the form. */
const HEIGHT = 308;

/**
 * `close` has an automatic left margin, which keeps the cross at the right edge when the question
 * is gone. `field` has a fixed height, so a long comment scrolls inside it instead of pushing the
 * buttons out of the sheet.
 */
const styles = StyleSheet.create({
  top: { alignItems: 'center', flexDirection: 'row', paddingBottom: 6, paddingLeft: MARGIN, paddingTop: 10 },
  question: { ...textStyles.title, flex: 1 },
  close: {
    alignItems: 'center',
    height: 44,
    justifyContent: 'center',
    marginLeft: 'auto',
    marginRight: 4,
    width: 44,
  },
  form: { paddingBottom: 12, paddingHorizontal: MARGIN },
  field: {
    ...textStyles.paragraph,
    borderColor: colors.lighter_slate,
    borderRadius: 8,
    borderWidth: 1,
    height: 120,
    padding: 12,
    textAlignVertical: 'top',
  },
  button: { alignItems: 'center', borderRadius: 24, height: 48, justifyContent: 'center' },
  submit: { marginBottom: 4, marginTop: MARGIN },
  notice: { alignItems: 'center', flexGrow: 1, justifyContent: 'center', paddingBottom: 60, rowGap: 12 },
  noticeText: { ...textStyles.title, lineHeight: 25, maxWidth: 260, textAlign: 'center' },
});
