import { useLayoutEffect, useRef } from 'react';
import { type Text as NativeText, StyleSheet } from 'react-native';

import { Text, type TextProps } from './Text';
import { fontSizes } from './theme/theme';

const SMALLEST = fontSizes.xxxsmall;

// React Native's browser version doesn't support `adjustsFontSizeToFit`.
export function ShrinkingText(props: TextProps) {
  const ref = useRef<NativeText>(null);
  useLayoutEffect(() => {
    const element: unknown = ref.current;
    if (!(element instanceof HTMLElement)) return;
    // Measure at the full size, which may itself be an inline style.
    const fullSize = StyleSheet.flatten(props.style)?.fontSize;
    element.style.fontSize = fullSize === undefined ? '' : `${fullSize}px`;
    let size = Number.parseFloat(getComputedStyle(element).fontSize);
    while (element.scrollWidth > element.clientWidth && size > SMALLEST) {
      size -= 0.5;
      element.style.fontSize = `${size}px`;
    }
  });
  return <Text numberOfLines={1} {...props} ref={ref} />;
}
