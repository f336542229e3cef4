import { type Ref, type RefObject, useEffect, useImperativeHandle, useRef } from 'react';
import { Keyboard, ScrollView, type ScrollViewProps, TextInput, type View } from 'react-native';

const BELOW_FIELD = 12;

/**
 * A scroll view with text fields. When the keyboard appears, it scrolls to the focused field. Android does that by
 * itself, iOS doesn't.
 */
export function FieldScrollView({
  onLayout,
  onScroll,
  ref,
  ...props
}: ScrollViewProps & { ref?: Ref<ScrollView | null> }) {
  const scrollView = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const shown = useRef({ height: 0, top: 0 });
  useImperativeHandle<ScrollView | null, ScrollView | null>(ref, () => scrollView.current, []);

  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', () => {
      if (!content.current) return;
      // If the focused field is outside this view, the callback isn't called.
      TextInput.State.currentlyFocusedInput()?.measureLayout(content.current, (_x, top, _width, height) => {
        const y = top + height + BELOW_FIELD - shown.current.height;
        if (y > shown.current.top) scrollView.current?.scrollTo({ y });
      });
    });
    return () => subscription.remove();
  }, []);

  return (
    <ScrollView
      scrollEventThrottle={16}
      {...props}
      // oxlint-disable-next-line typescript/no-unsafe-type-assertion -- the type forgets that a ref starts empty
      innerViewRef={content as RefObject<View>}
      keyboardShouldPersistTaps="handled"
      onLayout={(event) => {
        shown.current.height = event.nativeEvent.layout.height;
        onLayout?.(event);
      }}
      onScroll={(event) => {
        shown.current.top = event.nativeEvent.contentOffset.y;
        onScroll?.(event);
      }}
      ref={scrollView}
    />
  );
}
