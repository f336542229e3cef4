import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { isLostAnswer } from '@/core/http/lostAnswers';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';
import type { UserFeedbackCommentModal } from '../../state/ratings/ratingRecords';
import { selectUserFeedbackCommentModal } from '../../state/ratings/ratingsSelectors';
import { hideUserFeedbackCommentModal } from '../../state/ratings/ratingsSlice';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';

const NOTICE_MS = 2000;

/** The state from when the sheet opens until it closes. The store has a new record for each. */
interface Opening {
  record: UserFeedbackCommentModal;
  text: string;
  step: 'typing' | 'saving' | 'saved' | 'failed';
}

const begin = (record: UserFeedbackCommentModal): Opening => ({
  record,
  text: record.userFeedbackComment ?? '',
  step: 'typing',
});

async function save({ record, text }: Opening): Promise<Opening['step']> {
  try {
    await record.handleSubmit?.(text);
    return 'saved';
  } catch (error) {
    return isLostAnswer(error) ? 'typing' : 'failed';
  }
}

export function useMenuItemCommentModal() {
  const dispatch = useLegacyDispatch();
  const record = useLegacySelector(selectUserFeedbackCommentModal);
  const isFocused = useIsFocused();
  const [opening, setOpening] = useState(() => begin(record));
  if (opening.record !== record) setOpening(begin(record));
  const { step, text } = opening;

  useEffect(() => {
    if (!isFocused) return undefined;
    // Close the sheet when a link opens another screen, which would otherwise show this dish's comment.
    return () => void dispatch(hideUserFeedbackCommentModal());
  }, [dispatch, isFocused]);

  const endNotice = () => {
    if (step === 'saved') dispatch(hideUserFeedbackCommentModal());
    else setOpening((current) => ({ ...current, step: 'typing' }));
  };
  useTimeInSight(step === 'saved' || step === 'failed', NOTICE_MS, endNotice);

  const change = (fields: Partial<Opening>) =>
    setOpening((current) => (current.record === record ? { ...current, ...fields } : current));

  return {
    isVisible: isFocused && record.isVisible,
    isSubmitDisabled: text.trim() === '' || step !== 'typing',
    isLoaderVisible: step === 'saving',
    notification: { isVisible: step === 'saved' || step === 'failed', isSuccess: step === 'saved' },
    userFeedbackComment: text,
    handleUserFeedbackCommentChange: (typed: string) => change({ text: typed }),
    handleSave: async () => {
      change({ step: 'saving' });
      change({ step: await save(opening) });
    },
    hideModal: () => void dispatch(hideUserFeedbackCommentModal()),
  };
}
