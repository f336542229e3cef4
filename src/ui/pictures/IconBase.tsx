import type { IconProps, IconWeight } from 'phosphor-react-native';
import { memo, type ReactElement } from 'react';
import Svg from 'react-native-svg';

interface IconBaseProps extends IconProps {
  name: string;
  weights: Map<IconWeight, ReactElement>;
}

/**
 * Draws all icons of `phosphor-react-native`: `metro.config.js` puts it in the place of the package's own base, which
 * wraps every icon in one more group. A page of dishes has so many that they cost a tenth of a change of day.
 */
export default memo(function IconBase({
  color = 'black',
  name: _name,
  size = 24,
  weight = 'regular',
  weights,
  ...props
}: IconBaseProps) {
  return (
    <Svg fill={color} height={size} viewBox="0 0 256 256" width={size} {...props}>
      {weights.get(weight)}
    </Svg>
  );
});
