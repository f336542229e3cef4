import { StyleSheet } from 'react-native';

import { Image } from '@/ui/pictures/CachedImage';

const CROP = { crop: 'fill', height: 100 };

/** The small picture at the start of a row. */
export function DishPicture({ url, rounded }: { url: string | null | undefined; rounded?: boolean }) {
  return (
    <Image
      options={CROP}
      source={{ uri: url ?? '' }}
      style={[styles.picture, rounded && styles.round]}
      width={100}
    />
  );
}

const styles = StyleSheet.create({
  picture: { borderRadius: 12, height: 50, marginRight: 12, width: 50 },
  round: { borderRadius: 25 },
});
