/*
 * Pins the address produced on each path: no crop, a crop right after `upload`, a later `c_crop`
 * that gains only a quality step, an address without `image/upload`, a foreign one, and null.
 */
import { optimizeCloudinaryHref } from './dishImages';

const service = 'https://images.example/orvane/image/upload';

test.each([
  [`${service}/v12/bowl.jpg`, `${service}/f_auto/c_scale,q_auto:eco,w_180/v12/bowl.jpg`],
  [`${service}/c_crop,x_4/v12/bowl.jpg`, `${service}/c_crop,x_4,q_auto:eco/c_scale,w_180/v12/bowl.jpg`],
  [`${service}/v12/c_crop/bowl.jpg`, `${service}/q_auto:eco/v12/c_crop/bowl.jpg`],
  ['https://images.example/upload/bowl.jpg', 'https://images.example/upload/f_auto/bowl.jpg'],
  ['https://elsewhere.example/bowl.jpg', 'https://elsewhere.example/bowl.jpg'],
  [null, ''],
])('the picture %s', (href, optimized) => {
  expect(optimizeCloudinaryHref(href, { crop: 'scale', width: 180 })).toBe(optimized);
});
