import { RefreshControl, type RefreshControlProps } from 'react-native';

/** Android and browsers wrap the scroll view in its control, to which they hand `children` and `style`. */
export interface PullToRefreshProps extends Pick<RefreshControlProps, 'children' | 'style'> {
  color?: string;
  onRefresh: () => void;
}

/** A scroll view's `refreshControl`. It leaves as soon as it is let go: the page shows its own load. */
export function PullToRefresh({ color, ...control }: PullToRefreshProps) {
  return (
    <RefreshControl {...control} colors={color ? [color] : undefined} refreshing={false} tintColor={color} />
  );
}
