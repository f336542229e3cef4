import { EmptyState } from '@/ui/pages/EmptyState';

interface DeeplinksErrorViewProps {
  errorMessage: string;
  buttonText: string;
  buttonHandler: () => void;
}

/** Shown if the screen can't show what the link asks for. */
export function DeeplinksErrorView({ errorMessage, buttonText, buttonHandler }: DeeplinksErrorViewProps) {
  return (
    <EmptyState buttonLabel={buttonText} isAlert onButtonClick={buttonHandler} sentence={errorMessage} />
  );
}
