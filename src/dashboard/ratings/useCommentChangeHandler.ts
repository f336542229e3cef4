import { useEffect, useEffectEvent, useState } from 'react';

/**
 * The text of a comment box. It is kept here besides the store, because the backend trims comments, which would remove
 * the blank before the next word.
 */
export function useCommentChangeHandler(
  comment: string,
  onCommentChange: (text: string) => void,
  onLeave: () => void,
) {
  const [typed, setTyped] = useState(comment);
  // On a phone a button doesn't take the focus, so the box can go away without being left.
  const goAway = useEffectEvent(onLeave);
  useEffect(() => () => goAway(), []);
  return {
    comment: typed.trim() === comment ? typed : comment,
    handleCommentBlur: onLeave,
    handleCommentChange: (text: string) => {
      setTyped(text);
      onCommentChange(text);
    },
  };
}
