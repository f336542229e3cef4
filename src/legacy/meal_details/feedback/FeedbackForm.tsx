import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { Text, TextInput } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import {
  doesFormRequireComment,
  isFormDisabled,
  type MealFeedbackForm,
  type MealFeedbackReason,
} from '../../state/feedback/mealFeedbackForm';
import { useSave } from '../../useSave';
import { FailureLine } from '../../widgets/FailureLine';
import { legacyColors } from '../../widgets/legacyColors';
import { FeedbackReasons } from './FeedbackReasons';

export interface FeedbackFormProps {
  form: MealFeedbackForm;
  /** Null while the reasons load, and when they have failed to. */
  reasonList: readonly MealFeedbackReason[] | null;
  haveReasonsFailed: boolean;
  updateForm: (fields: Partial<MealFeedbackForm>) => void;
  /** Rejects when the form isn't saved. */
  submitFeedback: () => Promise<void>;
  cancel: () => void;
}

export function FeedbackForm({
  form,
  reasonList,
  haveReasonsFailed,
  updateForm,
  submitFeedback,
  cancel,
}: FeedbackFormProps) {
  const { isRefused, runSave } = useSave();
  const isCommentRequired = doesFormRequireComment(form, reasonList);
  const isReasonRequired = form.isPositive !== true && !haveReasonsFailed;
  const isDisabled = isFormDisabled(form, isCommentRequired, isReasonRequired);
  const placeholder = `Add comment ${isCommentRequired ? '(Required)' : '(Optional)'}`;
  const submit = () => runSave(submitFeedback);

  return (
    <View style={styles.form}>
      {/* On a small phone, only the comment and the buttons fit above the keyboard, so the rest scrolls. */}
      <FieldScrollView alwaysBounceVertical={false} contentContainerStyle={styles.fields}>
        {form.isPositive !== true && (
          <View style={styles.reasons}>
            <Text style={textStyles.heading}>
              What didn't go so well? {isReasonRequired && <Text style={styles.required}>(Required)</Text>}
            </Text>
            {reasonList ? (
              <FeedbackReasons
                chosen={form.reasons}
                onChange={(reasons) => updateForm({ reasons })}
                reasonList={reasonList}
              />
            ) : haveReasonsFailed ? (
              <FailureLine />
            ) : (
              <ActivityIndicator accessibilityLabel="Loading" color={colors.medium_slate} />
            )}
          </View>
        )}
        <TextInput
          accessibilityLabel={placeholder}
          multiline
          onChangeText={(comment) => updateForm({ comment })}
          placeholder={placeholder}
          placeholderTextColor={colors.medium_slate}
          readOnly={form.busy}
          returnKeyType="done"
          style={styles.comment}
          submitBehavior="blurAndSubmit"
          value={form.comment}
        />
      </FieldScrollView>
      {isRefused && <FailureLine />}
      <View style={styles.buttons}>
        <OvButton
          disabled={form.busy}
          label="Cancel"
          onClick={cancel}
          style={styles.button}
          variant="outline"
        />
        <OvButton
          disabled={isDisabled}
          isLoading={form.busy}
          label="Submit"
          labelStyle={styles.submitLabel}
          onClick={submit}
          style={[styles.button, styles.submit, isDisabled && styles.faded]}
          variant="primary"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: {
    borderTopColor: colors.gray_tone,
    borderTopWidth: 1,
    flexShrink: 1,
    gap: 12,
    paddingBottom: 16,
  },
  fields: { gap: 12, paddingHorizontal: 16, paddingTop: 16 },
  reasons: { gap: 8 },
  required: { ...textStyles.captionLabel, color: colors.brand_base_dark },
  comment: {
    ...textStyles.paragraph,
    borderColor: legacyColors.lightBorder,
    borderRadius: 8,
    borderWidth: 1,
    height: 4 * textStyles.paragraph.lineHeight + 18,
    paddingHorizontal: 12,
    paddingVertical: 8,
    textAlignVertical: 'top',
  },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 4, paddingHorizontal: 16 },
  button: { flex: 1, height: 48 },
  submit: { backgroundColor: colors.brand_base },
  submitLabel: { color: colors.bgUnshaded },
  faded: { opacity: 0.3 },
});
