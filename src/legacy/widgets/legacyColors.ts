/** More colours of the older screens, in addition to those in the theme. */
export const legacyColors = {
  alternateRow: '#f8f8f8',
  inactiveBackground: '#ececec',
  submitRed: '#e51730',
  cancelGrey: '#c5c5c5',
  activeGreen: 'rgb(38, 192, 52)',
  mutedGreen: 'rgba(38, 192, 52, 0.15)',
  activeOrange: '#ff4900',
  mutedOrange: '#28ff4900',
  lightOrange: '#ffa757',
  bgOrange: '#f7f3ef',
  lightBorder: '#b6b6b6',
  lightText: '#b6b6b6',
  blueText: '#2d82d2',
  blackText: '#000000',
  tabBorderRed: '#e31837',
} as const;
