/** Colours and sizes of the older interface. Newer views use theme.ts. */
import material from 'material-colors/dist/colors.json';

export const colors = {
  brand_base: '#ff2b32',
  brand_base_light: '#fce2e5',
  brand_base_dark: '#c4182c',
  brand_base_darker: '#ab1325',
  dark_charcoal: '#1a1a1a',
  black: '#080808',
  medium_slate: '#686868',
  light_slate: '#b6b6b6',
  lighter_slate: '#d2d2d2',
  light_blue_grey: '#c9ced6',
  gray_tone: '#e6e6e6',
  very_light_gray: '#ececec',
  pale_grey: '#f8f9fb',
  tableHeaderBorder: '#d6d6d6',
  bgShaded: '#f4f4f4',
  bgUnshaded: '#ffffff',
  tannish: '#f7f3ef',
  tannisher: '#f9f4ec',
  cloudy_sky: '#80d0ff',
  electric_lav: '#a9a6ff',
  yellow_brick: '#ffc741',
  impersonate: '#ffebb9',
  red: '#e31837',
  lipstick: '#e51730',
  success: '#26c034',
  error: '#ff4900',
  error_10: '#FFEDE5',
  error_25: '#FFDBCC',
  error_100: '#FF4C00',
  warning_10: '#FFF7E5',
  warning_25: '#FFEABF',
  warning_100: '#FFAB00',
  // From best to worst: each colour covers 20 points of a score.
  preference_will_like: '#26c034',
  preference_might_like: '#b1ce60',
  preference_unknown: '#eade73',
  preference_might_not_like: '#fe9000',
  preference_will_not_like: '#ff4900',
  preference_null: '#dfdfdf',
  material,
};

export const fontSizes = {
  xxxsmall: 6,
  xxsmall: 10,
  xsmall: 12,
  small: 14,
  default: 16,
  large: 18,
  xlarge: 20,
  xxlarge: 22,
};

/** @public */
export const CATERING_MENU_ITEM_KIND_COLOR_MAP = {
  entrees: colors.electric_lav,
  sides: colors.cloudy_sky,
  other: colors.yellow_brick,
};

/** @public */
export const delivery_colors = { preparing: '#B6B6B6', en_route: '#EADD7A', delivered: '#31BE3E' };

/** @public */
export const transition = 'all 0.3s cubic-bezier(.25,.8,.25,1)';

const elevation = (near: string, middle: string, far: string) =>
  `${near} rgba(0,0,0,0.14), ${middle} rgba(0,0,0,0.12), ${far} rgba(0,0,0,0.20)`;

/** @public */
export const box_shadows = {
  default: '1px 3px 5px 0 #f3f3f3',
  hover: '1px 3px 13px 1px #e2e2e2',
  material1dp: elevation('0 1px 1px 0', '0 2px 1px -1px', '0 1px 3px 0'),
  material2dp: elevation('0 2px 2px 0', '0 3px 1px -2px', '0 1px 5px 0'),
  material3dp: elevation('0 3px 4px 0', '0 3px 3px -2px', '0 1px 8px 0'),
  material4dp: elevation('0 4px 5px 0', '0 1px 10px 0', '0 2px 4px -1px'),
  material6dp: elevation('0 6px 10px 0', '0 1px 18px 0', '0 3px 5px -1px'),
  material8dp: elevation('0 8px 10px 1px', '0 3px 14px 2px', '0 5px 5px -3px'),
  material9dp: elevation('0 9px 12px 1px', '0 3px 16px 2px', '0 5px 6px -3px'),
  material12dp: elevation('0 12px 17px 2px', '0 5px 22px 4px', '0 7px 8px -4px'),
  material16dp: elevation('0 16px 24px 2px', '0 6px 30px 5px', '0 8px 10px -5px'),
  material24dp: elevation('0 24px 38px 3px', '0 9px 46px 8px', '0 11px 15px -7px'),
};
