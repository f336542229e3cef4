/*
 * Shows a dish's picture as a square, or an empty source when the URL is null or undefined.
 */
import { Image } from '@/ui/pictures/CachedImage';

const CROP = { crop: 'fill', height: 100 };

interface DishPictureProps {
  url: string | null | undefined;
  rounded?: boolean;
  size?: number;
}

/** The small picture at the start of a row. */
export function DishPicture({ url, rounded, size = 50 }: DishPictureProps) {
  // With the default size of 50, rounded gives a radius of 25, which is a circle.
  return (
    <Image
      options={CROP}
      source={{ uri: url ?? '' }}
      style={{ borderRadius: rounded ? size / 2 : 12, height: size, marginRight: 12, width: size }}
      width={100}
    />
  );
}
