import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image as ExpoImage } from 'expo-image';

import { Image, optimizeImageUrl } from './CachedImage';

const ADDRESS = 'https://pictures.example/orvane/image/upload/v1/curry.jpg';

it.each([
  { name: 'the width', args: [ADDRESS, 320], expected: 'c_scale,q_auto:eco,w_320' },
  {
    name: 'options before everything else',
    args: [ADDRESS, 320, { crop: 'fill', height: 100, width: 100 }],
    expected: 'c_fill,h_100,q_auto:eco,w_100',
  },
] as const)('asks the image service for $name', ({ args, expected }) => {
  const [url, width, options] = args;
  expect(optimizeImageUrl(url, width, options)).toBe(ADDRESS.replace('/v1/', `/${expected}/v1/`));
});

it('has no address for a picture without one', () => expect(optimizeImageUrl('', 320)).toBe(''));

const shownSources = () => screen.UNSAFE_getAllByType(ExpoImage).map(({ props }) => props.source);

it('shows the plate in place of a picture that is missing or cannot be loaded', () => {
  const { rerender } = render(<Image source={{ uri: ADDRESS }} width={100} />);
  const wanted = { uri: optimizeImageUrl(ADDRESS, 100) };
  expect(shownSources()).toEqual([wanted]);
  fireEvent(screen.UNSAFE_getByType(ExpoImage), 'error', { error: 'offline' });
  expect(shownSources()).not.toContainEqual(wanted);

  // When the row shows another dish, it loads that dish's picture.
  const next = ADDRESS.replace('curry', 'soup');
  rerender(<Image source={{ uri: next }} width={100} />);
  expect(shownSources()).toEqual([{ uri: optimizeImageUrl(next, 100) }]);
  rerender(<Image source={{ uri: '' }} width={100} />);
  expect(shownSources()).not.toContainEqual({ uri: '' });
});
