/** The image service's form of an address: the application inserts its wishes after "image/upload". */
export function pictureAddress(origin: string, folder: 'dishes' | 'partners', slug: string): string {
  return `${origin}/image/upload/v1719912419/${folder}/${slug}.png`;
}
