import { LinearGradient } from 'expo-linear-gradient';
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { OvButton } from '../buttons/OvButton';
import { addOpacityToColor, colors, shadows } from '../theme/theme';

interface HintedScrollViewProps {
  /** The six-digit colour into which the content fades. */
  backgroundColor: string;
  /** The height of the empty space after the content. The arrow isn't needed for that. */
  endSpace?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * For content that must not be overlooked. While there is more below, the text fades out under an arrow that scrolls to
 * the end.
 */
export function HintedScrollView({ backgroundColor, endSpace = 0, style, children }: HintedScrollViewProps) {
  const scroller = useRef<ScrollView>(null);
  const measures = useRef({ content: 0, offset: 0, window: Infinity });
  const [goesOn, setGoesOn] = useState(false);
  const measure = (change: Partial<typeof measures.current>) => {
    const { content, offset, window } = Object.assign(measures.current, change);
    setGoesOn(content - endSpace - offset - window > 1);
  };
  return (
    <View style={style}>
      <ScrollView
        contentContainerStyle={{ paddingBottom: endSpace }}
        onContentSizeChange={(_, content) => measure({ content })}
        onLayout={({ nativeEvent }) => measure({ window: nativeEvent.layout.height })}
        onScroll={({ nativeEvent }) => measure({ offset: nativeEvent.contentOffset.y })}
        ref={scroller}
        // With a higher value, phones can drop the last event, and the arrow would stay at the end.
        scrollEventThrottle={16}
      >
        {children}
      </ScrollView>
      {goesOn && (
        <>
          <LinearGradient
            colors={[addOpacityToColor(backgroundColor, 0), backgroundColor]}
            style={styles.fade}
          />
          <OvButton
            accessibilityLabel="Scroll to the end"
            onClick={() => scroller.current?.scrollToEnd()}
            style={styles.arrow}
          >
            <CaretDownIcon color={colors.secondary.s0} size={16} weight="bold" />
          </OvButton>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fade: { bottom: 0, height: 36, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  arrow: {
    backgroundColor: colors.secondary.s900,
    borderRadius: 14,
    bottom: 6,
    height: 28,
    position: 'absolute',
    right: 16,
    width: 44,
    ...shadows.touch,
  },
});
