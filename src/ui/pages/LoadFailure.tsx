import { EmptyState } from './EmptyState';

interface LoadFailureProps {
  /** Repeats the load. */
  onRefresh: () => void;
}

/** Stands where a list would, when its load has failed: a failure must not read as "nothing there". */
export function LoadFailure({ onRefresh }: LoadFailureProps) {
  return (
    <EmptyState buttonLabel="Refresh" isAlert onButtonClick={onRefresh} sentence="Something went wrong" />
  );
}
