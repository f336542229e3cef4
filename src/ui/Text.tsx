import { type ComponentPropsWithRef, createContext, use } from 'react';
import { LogBox, Text as NativeText, TextInput as NativeTextInput, StyleSheet } from 'react-native';

import { Announcement } from './Announcement';
import { addBrowserKeys } from './browser/browserKeys';
import { addBrowserStyle } from './browser/browserStyle';
import { keepTogether } from './keepTogether';
import { isIos } from './theme/sizing';
import { colors, textStyles } from './theme/theme';

// A nested text inherits the font of the text around it.
const InsideText = createContext(false);

export type TextProps = ComponentPropsWithRef<typeof NativeText>;

const HAS_THREE_WORDS = /\S \S+ \S/;

/**
 * Works around an iOS bug (react-native 53450): rounding can make a text slightly too low for its lines, and then the
 * last line is missing. Slightly lower lines always fit. The text's own height is rounded up and stays the same.
 */
function lowerLines(style: TextProps['style']): TextProps['style'] {
  const flat = StyleSheet.flatten(style);
  return flat?.lineHeight ? { ...flat, lineHeight: flat.lineHeight - 0.01 } : flat;
}

/**
 * React Native's text with the application's defaults: Metric Regular 14, near-black, fixed size. A centred sentence
 * leaves no word alone on its last line.
 */
export function Text({ style: givenStyle, children: content, ...props }: TextProps) {
  const style = isIos() ? lowerLines(givenStyle) : givenStyle;
  const isNested = use(InsideText);
  const isPlain = typeof content === 'string' || typeof content === 'number';
  const isCentredSentence =
    typeof content === 'string' &&
    HAS_THREE_WORDS.test(content) &&
    StyleSheet.flatten(style)?.textAlign === 'center';
  const children = isCentredSentence ? keepTogether(content) : content;
  // React Native itself announces no alert.
  const isAlert = props.accessibilityRole === 'alert';
  const live = props['aria-live'] ?? (isAlert ? 'polite' : undefined);
  const text = (
    <NativeText
      // Android knows no `aria-live`, which React Native translates for views only.
      accessibilityLiveRegion={live === 'off' ? 'none' : live}
      allowFontScaling={false}
      {...props}
      style={isNested ? style : [styles.text, style]}
    >
      {isNested || isPlain ? children : <InsideText value>{children}</InsideText>}
    </NativeText>
  );
  if (!isIos() || !live || live === 'off') return text;
  return (
    <>
      {text}
      <Announcement isAlert={isAlert}>{content}</Announcement>
    </>
  );
}

export type TextInputProps = ComponentPropsWithRef<typeof NativeTextInput>;

/** React Native's text field with the same defaults. */
export function TextInput({ style, ...props }: TextInputProps) {
  return <NativeTextInput allowFontScaling={false} {...props} style={[styles.text, style]} />;
}

/** Called once, before the first view is created. */
export function initProps(): void {
  LogBox.ignoreAllLogs();
  addBrowserStyle();
  addBrowserKeys();
}

const styles = StyleSheet.create({
  text: { ...textStyles.body, color: colors.secondary.s900 },
});
