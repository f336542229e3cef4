import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { isLostAnswer } from '@/core/http/lostAnswers';

/** Runs one save at a time. A save fails by rejecting. */
export function useSave() {
  const [isSaving, setIsSaving] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  const isRunning = useRef(false);
  const run = async (save: () => Promise<unknown>) => {
    if (isRunning.current) return;
    isRunning.current = true;
    Keyboard.dismiss();
    setIsSaving(true);
    setFailure(
      await save().then(
        () => undefined,
        (error: unknown) => error,
      ),
    );
    isRunning.current = false;
    setIsSaving(false);
  };
  const hasFailed = failure !== undefined;
  return {
    /** The last save was refused, or nobody knows what has become of it. */
    hasFailed,
    /** For the screen to say. Of a lost answer the user is told everywhere. */
    isRefused: hasFailed && !isSaving && !isLostAnswer(failure),
    isSaving,
    runSave: (save: () => Promise<unknown>) => void run(save),
  };
}
