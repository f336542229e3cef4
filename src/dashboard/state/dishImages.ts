import { optimize_cloudinary_href, type ImageTransformation } from '../../core/images';

/** The address of a picture, changed so that the image service sends it small and in a format that suits. */
export function optimizeCloudinaryHref(
  href: string | null | undefined,
  settings: ImageTransformation = {},
  format = 'auto',
): string {
  if (!href) return '';
  if (href.includes('c_crop')) return addQualityToCloudinaryUrl(href, settings);
  return optimize_cloudinary_href(href, settings).replace('/upload/', `/upload/f_${format}/`);
}

/** For a picture whose address already cuts out a part: its own cut must stay the first step. */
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
