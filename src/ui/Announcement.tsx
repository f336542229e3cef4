import { isValidElement, type ReactNode, useEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';

interface AnnouncementProps {
  /** The text's content. What a component of its own renders in it can't be read here, and stays silent. */
  children: ReactNode;
  /** An alert is said as soon as it appears, another text only once it changes. */
  isAlert: boolean;
}

/** Collects quick changes, such as those of a count during a search. */
const PAUSE_MS = 500;

function readText(content: ReactNode): string {
  if (typeof content === 'string' || typeof content === 'number') return String(content);
  if (Array.isArray(content)) return content.map(readText).join('');
  return isValidElement<{ children?: ReactNode }>(content) ? readText(content.props.children) : '';
}

/** Says a live text on iOS, which has no live regions. */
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
