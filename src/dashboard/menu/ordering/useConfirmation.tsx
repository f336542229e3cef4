import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';

interface Question {
  answer: (isAccepted: boolean) => void;
  content: ReactNode;
}

/**
 * Returns a dialog to mount, and a function that opens it and resolves to the user's answer. Following a link counts as
 * "no".
 */
export function useConfirmation({ cancelText = 'No', saveText = 'Yes' } = {}) {
  const [question, setQuestion] = useState<Question | null>();
  const confirm = (content: ReactNode) => new Promise<boolean>((answer) => setQuestion({ answer, content }));
  const settle = (isAccepted: boolean) => {
    question?.answer(isAccepted);
    setQuestion(null);
  };
  // Every dish of a list has one, so it is only mounted once there is a question.
  const dialog = question !== undefined && (
    <OvModal
      label="Confirm order"
      hideCloseButton
      isVisible={question !== null}
      onLinkOpened={() => settle(false)}
    >
      {question?.content}
      <View style={styles.buttons}>
        <OvButton
          height={44}
          label={cancelText}
          onClick={() => settle(false)}
          style={styles.button}
          variant={BUTTON_TYPES.outline}
        />
        <OvButton
          height={44}
          label={saveText}
          onClick={() => settle(true)}
          style={styles.button}
          variant={BUTTON_TYPES.primary}
        />
      </View>
    </OvModal>
  );
  return [dialog, confirm] as const;
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 12, justifyContent: 'center', marginTop: 20 },
  button: { minWidth: 112 },
});
