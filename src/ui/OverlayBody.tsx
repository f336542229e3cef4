import { type Context, type ReactNode, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface OverlayBodyProps {
  contentContainerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The scrolling part of a dialog or drawer. Content with a scroll view or list of its own shrinks to the room there
 * is and scrolls itself, so that its header and buttons stay; any other content that is too long scrolls here.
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

// The toolkit's context by which a list knows that it lies in a scroll view. Its types and its browser version lack it.
const knowsScrolling = (view: object): view is { Context: Context<unknown> } => 'Context' in view;

/** Spares the lists inside the warning that they can't scroll here: they can. */
function OwnScrolling({ children }: { children: ReactNode }) {
  const view: object = ScrollView;
  return knowsScrolling(view) ? <view.Context value={null}>{children}</view.Context> : children;
}

const styles = StyleSheet.create({
  body: { alignSelf: 'stretch', flexGrow: 1, flexShrink: 1 },
  content: { flexGrow: 1 },
  shrinking: { flexShrink: 1 },
});
