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
      {textOne ? <Text style={[styles.plain, textStyle]}>{textOne}</Text> : null}
      <Text style={[styles.plain, styles.link, textStyle]}>{textTwo}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    alignSelf: 'center',
    columnGap: 2,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
  },
  plain: { ...textStyles.body, fontSize: fontSizes.xsmall },
  link: { color: colors.primary.p500, textDecorationLine: 'underline' },
});
