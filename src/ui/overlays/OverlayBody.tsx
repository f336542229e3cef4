import { type Context, type ReactNode, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface OverlayBodyProps {
  contentContainerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The scrolling part of a dialog or drawer. Content with its own scroll view or list shrinks to the available space and
 * scrolls by itself, so that header and buttons stay visible; other content scrolls here.
 */
export function OverlayBody({ contentContainerStyle, children }: OverlayBodyProps) {
  const [room, setRoom] = useState(Infinity);
  const [end, setEnd] = useState(0);
  const isTooLong = end > room + 1;
  return (
    <ScrollView
      alwaysBounceVertical={false}
      contentContainerStyle={[styles.content, contentContainerStyle, !isTooLong && styles.shrinking]}
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
      showsVerticalScrollIndicator={false}
      style={styles.body}
    >
      <OwnScrolling>{children}</OwnScrolling>
      <View onLayout={({ nativeEvent }) => setEnd(nativeEvent.layout.y)} />
    </ScrollView>
  );
}

// React Native's context that tells a list it is inside a scroll view. It is missing in the types and in the browser
// version.
const knowsScrolling = (view: object): view is { Context: Context<unknown> } => 'Context' in view;

/** Suppresses the warning that lists inside a scroll view can't scroll: here they can. */
function OwnScrolling({ children }: { children: ReactNode }) {
  const view: object = ScrollView;
  return knowsScrolling(view) ? <view.Context value={null}>{children}</view.Context> : children;
}

const styles = StyleSheet.create({
  body: { alignSelf: 'stretch', flexGrow: 1, flexShrink: 1 },
  content: { flexGrow: 1 },
  shrinking: { flexShrink: 1 },
});
