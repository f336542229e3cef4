/** These have no picture, so that the app's placeholder can be seen. */
const withoutPicture = ['blue-heron-poke', 'macadamia-banana-bread'];

/** An address as in the image service, so that the app can insert the size after "image/upload". */
export function pictureAddress(origin: string, folder: 'dishes' | 'partners', slug: string): string | null {
  return withoutPicture.includes(slug) ? null : `${origin}/image/upload/v1719912419/${folder}/${slug}.png`;
}
