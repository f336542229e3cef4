/** Blue Heron Poke has sent no photograph of itself, nor one of its banana bread. */
const withoutPicture = ['blue-heron-poke', 'macadamia-banana-bread'];

/** An address as the image service has it: the application inserts its transformations after "image/upload". */
export function pictureAddress(origin: string, folder: 'dishes' | 'partners', slug: string): string | null {
  return withoutPicture.includes(slug) ? null : `${origin}/image/upload/v1719912419/${folder}/${slug}.png`;
}
