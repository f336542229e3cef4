import { EmptyState } from './EmptyState';

interface LoadFailureProps {
  onRefresh: () => void;
}

/** Shown in place of a list that couldn't be loaded, because an empty list would mean "nothing there". */
export function LoadFailure({ onRefresh }: LoadFailureProps) {
  return (
    <EmptyState buttonLabel="Refresh" isAlert onButtonClick={onRefresh} sentence="Something went wrong" />
  );
}
