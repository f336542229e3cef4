import { type ReactNode, type Ref, useState } from 'react';
import {
  type ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { Loading } from '@/ui/surfaces/Loading';
import { PullToRefresh } from '@/ui/surfaces/PullToRefresh';
import { colors } from '@/ui/theme/legacyTheme';
import { CARD_GAP, MARGIN } from './spacing';

interface RefreshControlScrollViewProps extends Pick<ScrollViewProps, 'onContentSizeChange' | 'onScroll'> {
  /** Called by pull-to-refresh. If it returns a promise, a spinner replaces the content until that resolves. */
  refreshPage?: () => Promise<unknown> | void;
  forwardedRef?: Ref<ScrollView>;
  backgroundColor?: string;
  /** Added to the content area. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A page of the older interface: the shaded background, the margins, and the gap between its children. */
export function RefreshControlScrollView({
  refreshPage,
  forwardedRef,
  backgroundColor,
  style,
  children,
  ...listeners
}: RefreshControlScrollViewProps) {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = () => {
    const pending = refreshing ? undefined : refreshPage?.();
    if (!pending) return;
    setRefreshing(true);
    void pending.finally(() => setRefreshing(false));
  };
  return (
    <FieldScrollView
      {...listeners}
      contentContainerStyle={[styles.content, style]}
      ref={forwardedRef}
      refreshControl={refreshPage && <PullToRefresh color={colors.brand_base} onRefresh={refresh} />}
      scrollEventThrottle={50}
      showsVerticalScrollIndicator={false}
      style={{ backgroundColor: backgroundColor ?? colors.bgShaded }}
      // Only a focusable page can be scrolled with the keyboard.
      tabIndex={0}
    >
      {refreshing ? <Loading /> : children}
    </FieldScrollView>
  );
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    paddingBottom: 2 * MARGIN,
    paddingHorizontal: MARGIN,
    paddingTop: CARD_GAP,
    rowGap: CARD_GAP,
  },
});
