export interface ImageTransformation {
  crop?: string;
  height?: number;
  quality?: string;
  width?: number;
}

/** The image service's parameter names. */
const LETTERS = { crop: 'c', height: 'h', quality: 'q', width: 'w' } as const;

/** The address of a picture at the size in which it is shown. */
export function optimize_cloudinary_href(
  href: string | null | undefined,
  settings: ImageTransformation = {},
): string {
  if (!href) return '';
  const wanted: ImageTransformation = { quality: 'auto:eco', ...settings };
  const transformation = (['crop', 'height', 'quality', 'width'] as const)
    .filter((name) => wanted[name] !== undefined)
    .map((name) => `${LETTERS[name]}_${wanted[name]}`)
    .join(',');
  return href
    .split('/')
    .map((part, index, parts) =>
      part === 'upload' && parts[index - 1] === 'image' ? `upload/${transformation}` : part,
    )
    .join('/');
}
