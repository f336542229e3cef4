import { type ComponentPropsWithRef, createContext, use } from 'react';
import { LogBox, Text as NativeText, TextInput as NativeTextInput, StyleSheet } from 'react-native';

import { addBrowserStyle } from './browserStyle';
import { colors, fontFamilies, fontSizes } from './theme';

// A text inside a text goes on in the font of the one around it.
const InsideText = createContext(false);

export type TextProps = ComponentPropsWithRef<typeof NativeText>;

/** The toolkit's text with the application's defaults: Metric Regular 14, near-black, a fixed size. */
export function Text({ style, children, ...props }: TextProps) {
  const isNested = use(InsideText);
  const isPlain = typeof children === 'string' || typeof children === 'number';
  return (
    <NativeText allowFontScaling={false} {...props} style={isNested ? style : [styles.text, style]}>
      {isNested || isPlain ? children : <InsideText value>{children}</InsideText>}
    </NativeText>
  );
}

export type TextInputProps = ComponentPropsWithRef<typeof NativeTextInput>;

/** The toolkit's text field with the same defaults. */
export function TextInput({ style, ...props }: TextInputProps) {
  return <NativeTextInput allowFontScaling={false} {...props} style={[styles.text, style]} />;
}

/** Called once, before the first view is built. */
export function initProps(): void {
  LogBox.ignoreAllLogs();
  addBrowserStyle();
}

const styles = StyleSheet.create({
  text: { fontSize: fontSizes.small, fontFamily: fontFamilies.MetricRegular, color: colors.secondary.s900 },
});
