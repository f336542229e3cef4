import { Text, type TextProps } from './Text';

/** One line of text that shrinks instead of being cut off. */
export function ShrinkingText(props: TextProps) {
  return <Text adjustsFontSizeToFit numberOfLines={1} {...props} />;
}
