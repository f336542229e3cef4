import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import type { MealFeedbackForm } from '../../state/feedback/mealFeedbackForm';
import { footerStyle } from '../../widgets/footerStyle';
import { HappyFaceButton, SadFaceButton } from './FaceButtons';
import { FeedbackForm, type FeedbackFormProps } from './FeedbackForm';

const PROMPT = 'How was your Orvane Experience for this meal?';

type MealFeedbackProps = Omit<FeedbackFormProps, 'form'> & { form: MealFeedbackForm | null };

/**
 * The bar at the bottom of a delivered meal. A press on a face opens the form as a sheet above it. A tap beside the
 * sheet, or the back button, cancels the form.
 */
export function MealFeedback({ form, updateForm, ...rest }: MealFeedbackProps) {
  const isFocused = useIsFocused();
  if (!form) return null;

  // Ignore changes during a save, because its answer would replace them.
  const edit = (fields: Partial<MealFeedbackForm>) => {
    if (!form.busy) updateForm(fields);
  };
  const prompt = (
    <View style={styles.prompt}>
      <Text style={styles.question}>{PROMPT}</Text>
      <HappyFaceButton
        active={form.isPositive === true}
        onPress={() => edit({ expanded: true, isPositive: true })}
      />
      <SadFaceButton
        active={form.isPositive === false}
        onPress={() => edit({ expanded: true, isPositive: false })}
      />
    </View>
  );
  return (
    <View style={footerStyle}>
      {prompt}
      <BottomDrawer
        avoidKeyboard
        height={0}
        hideCloseButton
        isVisible={form.expanded && isFocused}
        label={PROMPT}
        onClose={rest.cancel}
        style={styles.sheet}
      >
        {prompt}
        <FeedbackForm {...rest} form={form} updateForm={edit} />
      </BottomDrawer>
    </View>
  );
}

const styles = StyleSheet.create({
  prompt: { alignItems: 'center', flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  question: { ...textStyles.strong, flex: 1, lineHeight: 19 },
  sheet: { maxHeight: '94%', paddingTop: 4 },
});
