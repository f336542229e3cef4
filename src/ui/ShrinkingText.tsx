import { Text, type TextProps } from './Text';

/** One line that takes a smaller font rather than being cut. */
export function ShrinkingText(props: TextProps) {
  return <Text adjustsFontSizeToFit numberOfLines={1} {...props} />;
}
