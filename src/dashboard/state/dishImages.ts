import { optimize_cloudinary_href, type ImageTransformation } from '@/core/images';

/** Changes a picture's address so that the image service sends it small and in a suitable format. */
export function optimizeCloudinaryHref(
  href: string | null | undefined,
  settings: ImageTransformation = {},
  format = 'auto',
): string {
  if (!href) return '';
  if (href.includes('c_crop')) return addQualityToCloudinaryUrl(href, settings);
  return optimize_cloudinary_href(href, settings).replace('/upload/', `/upload/f_${format}/`);
}

/** For an address that already crops the picture: the crop must stay the first step. */
export function addQualityToCloudinaryUrl(
  href: string | null | undefined,
  settings: ImageTransformation = {},
): string {
  if (!href) return '';
  const segments = href.split('/');
  const upload = segments.findIndex(
    (segment, index) => segment === 'upload' && segments[index - 1] === 'image',
  );
  if (upload === -1) return href;

  const next = upload + 1;
  if (segments[next]?.startsWith('c_')) {
    segments[next] += `,q_auto:eco${settings.width ? `/c_scale,w_${settings.width}` : ''}`;
  } else {
    segments.splice(next, 0, 'q_auto:eco');
  }
  return segments.join('/');
}
