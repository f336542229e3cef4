import { createContext, use, useEffect, useEffectEvent, useRef, useState } from 'react';

import { watchCommentBox } from './waitingSaves';

/**
 * True beneath a drawer that shows the same comment boxes again. Covered boxes commit nothing and start afresh
 * afterwards, or they would bring their older text back.
 */
export const CoveredBoxesContext = createContext(false);

interface CommentOptions {
  commitWhileTyping?: boolean;
  /** The refused text counts as untouched until the field is entered. */
  isLeftBehind?: boolean;
  /** What was typed into an earlier box and then refused. The box starts with it. */
  refusedText?: string;
}

/**
 * The text of a comment box, which starts as the owner's comment and doesn't follow it afterwards. It is committed when
 * the field is left, when it goes away and by `sendWaitingSaves`. After a refused save the owner's comment differs
 * again, so the next of these repeats the commit.
 */
export function useCommentChangeHandler(
  comment: string,
  onCommentChange: (text: string) => void,
  { commitWhileTyping = false, isLeftBehind = false, refusedText }: CommentOptions = {},
) {
  const typedBefore = isLeftBehind ? null : (refusedText ?? null);
  const [text, setText] = useState(refusedText ?? comment);
  // An untouched box has nothing to commit, whatever the owner's comment has become.
  const typed = useRef(typedBefore);
  // A closing drawer collects the text and then removes the box, which must not send it a second time.
  const isCollected = useRef(false);

  const isCovered = use(CoveredBoxesContext);
  const [wasCovered, setWasCovered] = useState(isCovered);
  if (isCovered !== wasCovered) {
    setWasCovered(isCovered);
    if (!isCovered) setText(refusedText ?? comment);
  }
  const startAfresh = useEffectEvent((covered: boolean) => {
    typed.current = covered ? null : typedBefore;
  });
  useEffect(() => startAfresh(isCovered), [isCovered]);

  const commit = () => {
    if (typed.current !== null && typed.current !== comment) onCommentChange(typed.current);
  };
  const latestCommit = useRef(commit);
  useEffect(() => {
    latestCommit.current = commit;
  });
  useEffect(() => {
    const stopWatching = watchCommentBox(() => {
      latestCommit.current();
      isCollected.current = true;
    });
    return () => {
      stopWatching();
      if (!isCollected.current) latestCommit.current();
    };
  }, []);

  return {
    comment: text,
    handleCommentBlur: commit,
    handleCommentChange: (newText: string) => {
      typed.current = newText;
      isCollected.current = false;
      setText(newText);
      if (commitWhileTyping) onCommentChange(newText);
    },
  };
}
