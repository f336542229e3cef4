import { EmptyState } from '@/ui/pages/EmptyState';

interface DeeplinksErrorViewProps {
  errorMessage: string;
  buttonText: string;
  buttonHandler: () => void;
}

/** Fills a screen that can't show what it was opened for. */
export function DeeplinksErrorView({ errorMessage, buttonText, buttonHandler }: DeeplinksErrorViewProps) {
  return (
    <EmptyState buttonLabel={buttonText} isAlert onButtonClick={buttonHandler} sentence={errorMessage} />
  );
}
