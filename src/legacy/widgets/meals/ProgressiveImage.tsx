/*
 * Stacks up to two images in a box that clips them: the thumbnail, if there is one, and the full
 * picture above it. Both are positioned absolutely, so they add nothing to the size of the box.
 */
import { Image, type ImageContentFit, type ImageSource } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface ProgressiveImageProps {
  source: ImageSource;
  thumbnailSource?: ImageSource;
  resizeMode?: ImageContentFit;
  /** Gives the picture its size. */
  style: StyleProp<ViewStyle>;
}

/** A decorative picture that fades in over its blurred thumbnail, or over grey. */
export function ProgressiveImage({
  source,
  thumbnailSource,
  resizeMode = 'cover',
  style,
}: ProgressiveImageProps) {
  // Both images share these props, so that the picture covers its thumbnail exactly.
  const layer = {
    accessibilityLabel: '',
    cachePolicy: 'memory-disk',
    contentFit: resizeMode,
    style: styles.layer,
    transition: 150,
  } as const;
  // Later children are drawn on top, so the thumbnail has to come first.
  return (
    <View style={[styles.container, style]}>
      {thumbnailSource && <Image {...layer} blurRadius={1} source={thumbnailSource} />}
      <Image {...layer} source={source} />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { backgroundColor: '#e1e4e8', overflow: 'hidden' },
  layer: { inset: 0, position: 'absolute' },
});
