import { RefreshControl, type RefreshControlProps } from 'react-native';

/** Android and browsers wrap the scroll view in its control, to which they hand `children` and `style`. */
export interface PullToRefreshProps extends Pick<RefreshControlProps, 'children' | 'style'> {
  color?: string;
  onRefresh: () => void;
}

/**
 * For a scroll view's `refreshControl`. Its spinner disappears when the finger is lifted, because the page shows its
 * own.
 */
export function PullToRefresh({ color, ...control }: PullToRefreshProps) {
  return (
    <RefreshControl {...control} colors={color ? [color] : undefined} refreshing={false} tintColor={color} />
  );
}
