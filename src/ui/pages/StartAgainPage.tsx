import { restartApplication } from '@/platform/restart';
import { BUTTON_TYPES } from '../buttons/OvButton';
import { MessagePage } from './MessagePage';

/** For what can't be drawn. `onBack` as in `MessagePage`. */
export const StartAgainPage = ({ onBack }: { onBack?: () => void }) => (
  <MessagePage
    heading="Something went wrong."
    label="Start again"
    onBack={onBack}
    onPress={() => void restartApplication()}
    text="We have informed our team. Starting again usually helps."
    variant={BUTTON_TYPES.primary}
  />
);
