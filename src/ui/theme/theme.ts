export const colors = {
  primary: {
    p50: '#FFEAEE',
    p100: '#FFCBD2',
    p200: '#F59699',
    p300: '#ED6B72',
    p400: '#F9444D',
    p500: '#FF2B32',
    p600: '#F01D32',
    p700: '#DE0A2D',
    p800: '#D10026',
    p900: '#C3001A',
  },
  secondary: {
    s0: '#FFFFFF',
    s50: '#F9F9F9',
    s100: '#F2F2F2',
    s200: '#E8E8E8',
    s300: '#D8D8D8',
    s400: '#B4B4B4',
    s500: '#949494',
    s600: '#6C6C6C',
    s700: '#595959',
    s800: '#3A3A3A',
    s900: '#1A1A1A',
  },
  text: {
    t25: '#B4B4B4',
    t50: '#B7C0C6',
    t75: '#3A3A3A',
    t100: '#778690',
    t125: '#303030',
    link: '#008EEC',
    label: { l50: '#778690', l100: '#778690' },
  },
  success: { s10: '#EFF7E6', s25: '#DFEECD', s50: '#ABD382', s100: '#60AD07' },
  error: { e10: '#FFEDE5', e25: '#FFBDCC', e50: '#FF976C', e100: '#FF4C00' },
  background: { b0: '#FFFFFF', b50: '#F7FAFC', b100: '#EFF5F9' },
  info: {
    i10: '#EEF7FF',
    i25: '#D6EAFE',
    i50: '#ADD4FD',
    i100: '#5AAAFA',
    i125: '#4285F4',
    i150: '#74ADD2',
  },
  warning: { w10: '#FFF7E5', w25: '#FFEABF', w50: '#FFD580', w100: '#FFAB00' },
  overlay: { o42: '#0000006B', o25: '#00000025', o30: '#00000048' },
  tags: {
    vip: '#AC00E9',
    admin: '#E9D100',
    sampleMenu: '#FFEAAE',
    cancelledMenu: '#F9DCDC',
    sampleMenuText: '#BE6513',
    cancelledMenuText: '#DD3333',
  },
  productType: {
    pantrio: '#8BD4FF',
    combira: '#FFC741',
    refectra: '#C5B4FF',
    refectra100: '#F4F2FF',
    pantrio100: '#E9F6FD',
  },
  shadow: {
    sh0: 'rgba(211, 211, 211, 0.5)',
    sh1: 'rgb(211, 211, 211)',
    sh2: 'rgba(81, 81, 81, 0.30)',
    sh3: '#000',
  },
  barBackground: { green: '#26C034', grey: '#B6B6B6' },
  seperator: { sp1: '#6B7280', sp2: '#585D67', sp3: '#C6C6C6' },
  ratings: { rt1: '#D2EEFE', rt2: '#E9F6FD' },
  transparent: 'transparent',
} as const;

/** The colours of a disabled control: grey, with a readable label. A control without a background only turns pale. */
export const disabledColors = {
  ground: colors.secondary.s200,
  label: colors.secondary.s700,
  pale: colors.secondary.s400,
} as const;

/** A six-digit colour with an alpha channel: (`#1A1A1A`, 0.6) gives `#1A1A1A99`. */
export const addOpacityToColor = (color: string, alpha: number): string =>
  color +
  Math.round(alpha * 255)
    .toString(16)
    .padStart(2, '0');

export const fontFamilies = {
  MetricThin: 'Metric-Thin',
  MetricThinItalic: 'Metric-ThinItalic',
  MetricLight: 'Metric-Light',
  MetricLightItalic: 'Metric-LightItalic',
  MetricRegular: 'Metric-Regular',
  MetricRegularItalic: 'Metric-RegularItalic',
  MetricMedium: 'Metric-Medium',
  MetricMediumItalic: 'Metric-MediumItalic',
  MetricSemibold: 'Metric-Semibold',
  MetricSemiboldItalic: 'Metric-SemiboldItalic',
  MetricBold: 'Metric-Bold',
  MetricBoldItalic: 'Metric-BoldItalic',
  MetricBlack: 'Metric-Black',
  MetricBlackItalic: 'Metric-BlackItalic',
} as const;

export const fontSizes = {
  xxxsmall: 9,
  xxsmall: 10,
  xsmallMid: 11,
  xsmall: 12,
  small: 14,
  default: 16,
  large: 18,
  xlarge: 20,
  xlargeMid: 22,
  xxlarge: 24,
  xxlargeMid: 26,
  xxxLargeMid: 28,
  xxxlarge: 36,
} as const;

/**
 * The type scale. `Text` is Regular 14 by itself, so a style names only what differs from that and a nested text
 * inherits the rest. An odd size is an override: `{ ...textStyles.strong, fontSize: 11 }`.
 */
export const textStyles = {
  display: { fontFamily: fontFamilies.MetricSemibold, fontSize: fontSizes.xxlarge, lineHeight: 30 },
  title: { fontFamily: fontFamilies.MetricSemibold, fontSize: fontSizes.xlarge },
  subtitle: { fontFamily: fontFamilies.MetricSemibold, fontSize: fontSizes.large },
  heading: { fontFamily: fontFamilies.MetricSemibold, fontSize: fontSizes.default },
  paragraph: { fontSize: fontSizes.default, lineHeight: 22 },
  lead: { fontSize: fontSizes.default },
  body: { fontFamily: fontFamilies.MetricRegular, fontSize: fontSizes.small },
  label: { fontFamily: fontFamilies.MetricMedium },
  strong: { fontFamily: fontFamilies.MetricSemibold },
  bold: { fontFamily: fontFamilies.MetricBold },
  caption: { fontSize: fontSizes.xsmall },
  captionLabel: { fontFamily: fontFamilies.MetricMedium, fontSize: fontSizes.xsmall },
  captionStrong: { fontFamily: fontFamilies.MetricSemibold, fontSize: fontSizes.xsmall },
} as const;

/** @public */
export const fontWeight = { regular: '400', medium: '500', semibold: '600', bold: '700' } as const;

/** @public */
export const boxShadow = {
  default: '0px 0px 20px rgba(0, 0, 0, 0.25)',
  default10: '0px 0px 10px rgba(0, 0, 0, 0.25)',
  light: '0px 10px 25px rgba(0, 0, 0, 0.1)',
  elevation1: '0px 1px 2px rgba(0, 0, 0, 0.3), 0px 1px 3px 1px rgba(0, 0, 0, 0.15)',
  elevation2: '0px 1px 2px rgba(0, 0, 0, 0.3), 0px 2px 6px 2px rgba(0, 0, 0, 0.15)',
} as const;

/** The three levels of shadow: cards, things on a card, toasts and sheets. */
export const shadows = {
  rest: { boxShadow: '0px 6px 20px rgba(26, 26, 26, 0.07)' },
  touch: { boxShadow: '0px 2px 8px rgba(26, 26, 26, 0.12)' },
  float: { boxShadow: '0px 8px 24px rgba(26, 26, 26, 0.2)' },
} as const;
