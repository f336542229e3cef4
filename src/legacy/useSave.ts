import { useId, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { isLostAnswer } from '@/core/http/lostAnswers';
import { add_app_error } from './state/app/appErrors';
import { type LegacyThunk, useLegacyDispatch } from './state/store';
import { useRefusalInSight } from './useRefusalInSight';

/** Resolves with the failure, if any. */
const trySave =
  (save: () => Promise<unknown>, change: string): LegacyThunk<Promise<unknown>> =>
  (dispatch) =>
    save().then(
      () => undefined,
      (error: unknown) => {
        void dispatch(add_app_error(error, change));
        return error;
      },
    );

/** Runs one save at a time. If `save` rejects after the user has left the view, a notice says so. */
export function useSave() {
  const dispatch = useLegacyDispatch();
  const change = useId();
  useRefusalInSight(change);
  const [isSaving, setIsSaving] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  const isRunning = useRef(false);
  const run = async (save: () => Promise<unknown>) => {
    if (isRunning.current) return;
    isRunning.current = true;
    Keyboard.dismiss();
    setIsSaving(true);
    setFailure(await dispatch(trySave(save, change)));
    isRunning.current = false;
    setIsSaving(false);
  };
  const hasFailed = failure !== undefined;
  return {
    /** Whether the last save was refused, or got no answer. */
    hasFailed,
    /**
     * Whether the screen must say that the save has failed. After a lost answer, the user gets a general notice
     * instead.
     */
    isRefused: hasFailed && !isSaving && !isLostAnswer(failure),
    isSaving,
    runSave: (save: () => Promise<unknown>) => void run(save),
  };
}
