import { Image as ExpoImage, type ImageSource, type ImageStyle } from 'expo-image';
import { memo, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { type ImageTransformation, optimize_cloudinary_href } from '@/core/images';
import { useLingering } from '../overlays/overlayMotion';
import { Shimmer, SHIMMER_GROUND } from '../surfaces/Shimmer';
import { colors } from '../theme/theme';

/** The address of a picture at the width in which it is shown; `options` override the defaults. */
export const optimizeImageUrl = (
  url: string | null | undefined,
  width?: number,
  options?: ImageTransformation,
): string => optimize_cloudinary_href(url, { width, crop: 'scale', ...options });

/**
 * Loads pictures into the cache before an `Image` of that width shows them. `Image` itself tries again if one fails.
 */
export function prefetchImages(urls: string[], width: number): void {
  for (const url of urls.filter(Boolean)) {
    ExpoImage.prefetch(optimizeImageUrl(url, width), 'memory-disk').catch(() => undefined);
  }
}

interface ImageProps {
  source: ImageSource | number | null | undefined;
  /** The width to ask the image service for. */
  width?: number;
  options?: ImageTransformation;
  /** The address already contains the picture's size and format. */
  isOptimized?: boolean;
  /** "high" loads the picture before others. */
  priority?: 'high' | 'normal';
  /** "contain" shows the whole picture; otherwise it fills its box and is cropped. */
  resizeMode?: string;
  style?: StyleProp<ViewStyle>;
  /** The size of the plate, if not the usual one. */
  plateStyle?: ImageStyle;
  /** Without it the picture is decoration, which screen readers skip. */
  accessibilityLabel?: string;
}

/** A picture that is cached on the device. It shimmers while it loads, and shows a plate when there is none. */
export function Image({
  source,
  width,
  options,
  isOptimized = false,
  priority = 'normal',
  resizeMode,
  style,
  plateStyle,
  accessibilityLabel = '',
}: ImageProps) {
  const uri = typeof source === 'object' ? source?.uri : '';
  const address = isOptimized ? (uri ?? '') : optimizeImageUrl(uri, width, options);
  const [arrived, setArrived] = useState<Arrival>();
  const isSettled = arrived?.address === address;
  // Stays visible below the picture while that fades in; otherwise the page would shine through.
  const isShimmering = useLingering(address !== '' && !isSettled);
  const picture = address === '' ? source : { uri: address };
  const isMissing = !hasPicture(picture) || (isSettled && arrived.isBroken);
  return (
    <View style={[styles.box, style]}>
      {isMissing ? (
        <View style={styles.missing}>
          <ExpoImage
            accessibilityLabel=""
            contentFit="contain"
            source={PLATE}
            style={[styles.plate, plateStyle]}
          />
        </View>
      ) : (
        <>
          {isShimmering && <Ground isWaiting={!isSettled} />}
          <Picture
            accessibilityLabel={accessibilityLabel}
            address={address}
            contentFit={resizeMode === 'contain' ? 'contain' : 'cover'}
            onArrival={setArrived}
            priority={priority}
            source={picture}
          />
        </>
      )}
    </View>
  );
}

interface Arrival {
  address: string;
  isBroken: boolean;
}

interface PictureProps extends Pick<ImageProps, 'accessibilityLabel' | 'priority' | 'source'> {
  address: string;
  contentFit: 'contain' | 'cover';
  onArrival: (arrival: Arrival) => void;
}

/** Memoised, because Expo's browser version measures the page in each render. */
const Picture = memo(function Picture({ address, onArrival, ...props }: PictureProps) {
  return (
    <ExpoImage
      {...props}
      cachePolicy="memory-disk"
      onError={() => onArrival({ address, isBroken: true })}
      onLoad={() => onArrival({ address, isBroken: false })}
      recyclingKey={address}
      style={styles.fill}
      transition={150}
    />
  );
});

const PATIENCE_MS = 300;

/**
 * Shimmers only after a while: most pictures arrive before that, and the animation would slow down a scrolling list.
 */
function Ground({ isWaiting }: { isWaiting: boolean }) {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    const patience = setTimeout(() => setIsLate(true), PATIENCE_MS);
    return () => clearTimeout(patience);
  }, [isWaiting]);
  return isLate ? <Shimmer style={styles.fill} /> : <View style={[styles.fill, styles.ground]} />;
}

const PLATE = require('@lobehub/fluent-emoji-3d/assets/1f37d-fe0f.webp');

const hasPicture = (source: ImageProps['source']): boolean =>
  typeof source === 'number' || (typeof source === 'object' && source !== null && source.uri !== '');

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  fill: { inset: 0, position: 'absolute' },
  ground: { backgroundColor: SHIMMER_GROUND },
  missing: {
    alignItems: 'center',
    backgroundColor: colors.background.b100,
    flex: 1,
    justifyContent: 'center',
  },
  plate: { height: '60%', width: '60%' },
});
