import { optimize_cloudinary_href } from './images';

it.each([
  [
    'https://img.example/orvane/image/upload/v1/dish.jpg',
    'https://img.example/orvane/image/upload/c_scale,q_auto:eco,w_320/v1/dish.jpg',
  ],
  ['https://img.example/orvane/video/upload/dish.jpg', 'https://img.example/orvane/video/upload/dish.jpg'],
  ['', ''],
  [null, ''],
])('asks for %p as %p', (href, smaller) => {
  expect(optimize_cloudinary_href(href, { width: 320, crop: 'scale' })).toBe(smaller);
});

it('takes the quality that the caller wants', () => {
  expect(optimize_cloudinary_href('/image/upload/a.jpg', { quality: 'best' })).toBe(
    '/image/upload/q_best/a.jpg',
  );
});
