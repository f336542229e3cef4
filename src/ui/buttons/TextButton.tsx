import { type StyleProp, StyleSheet, type TextStyle, TouchableOpacity } from 'react-native';

import { Text } from '../Text';
import { colors, fontSizes, textStyles } from '../theme/theme';

interface TextButtonProps {
  clickHandler: () => void;
  textOne?: string;
  textTwo: string;
  textStyle?: StyleProp<TextStyle>;
}

/** A line of text that ends in a link; a press anywhere on the line follows the link. */
export function TextButton({ clickHandler, textOne, textTwo, textStyle }: TextButtonProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={textOne ? `${textOne} ${textTwo}` : textTwo}
      delayPressIn={0}
      hitSlop={14}
      onPress={() => clickHandler()}
      accessibilityRole="link"
      style={styles.row}
    >
      <Text style={[styles.plain, textStyle]}>
        {textOne ? `${textOne} ` : null}
        <Text style={[styles.link, textStyle]}>{textTwo}</Text>
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { alignSelf: 'center' },
  plain: { ...textStyles.body, fontSize: fontSizes.xsmall, textAlign: 'center' },
  link: { color: colors.primary.p500, textDecorationLine: 'underline' },
});
