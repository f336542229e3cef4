import { isValidElement, type ReactNode, useEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';

interface AnnouncementProps {
  /** Only plain text is announced. The text inside a component of its own can't be read here. */
  children: ReactNode;
  /** An alert is announced as soon as it appears, any other text only once it changes. */
  isAlert: boolean;
}

/** Waits for the last of several quick changes, such as those of a count during a search. */
const PAUSE_MS = 500;

function readText(content: ReactNode): string {
  if (typeof content === 'string' || typeof content === 'number') return String(content);
  if (Array.isArray(content)) return content.map(readText).join('');
  return isValidElement<{ children?: ReactNode }>(content) ? readText(content.props.children) : '';
}

/** Announces a text to screen readers on iOS, which has no live regions. */
export function Announcement({ children, isAlert }: AnnouncementProps) {
  const text = readText(children);
  const known = useRef(isAlert ? '' : text);
  useEffect(() => {
    if (text === known.current) return undefined;
    const timer = setTimeout(() => {
      known.current = text;
      if (text) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
    }, PAUSE_MS);
    return () => clearTimeout(timer);
  }, [text]);
  return null;
}
