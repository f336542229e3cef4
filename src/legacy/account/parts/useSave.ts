import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';

/** Runs one save at a time. `hasFailed` lasts until a save succeeds. */
export function useSave() {
  const [isSaving, setIsSaving] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const isRunning = useRef(false);
  const run = async (save: () => Promise<unknown>) => {
    if (isRunning.current) return;
    isRunning.current = true;
    Keyboard.dismiss();
    setIsSaving(true);
    setHasFailed(
      await save().then(
        () => false,
        () => true,
      ),
    );
    isRunning.current = false;
    setIsSaving(false);
  };
  return { hasFailed, isSaving, runSave: (save: () => Promise<unknown>) => void run(save) };
}
