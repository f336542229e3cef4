import { StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { fontSizes, textStyles } from '@/ui/theme/theme';

interface MenuItemNameProps {
  isLargeCard?: boolean;
  item: { name: string };
  /** The name is the button that opens the dish for screen readers and keyboards; touch works on the whole card. */
  onClick?: () => void;
}

export const MenuItemName = ({ isLargeCard = false, item, onClick }: MenuItemNameProps) => (
  <Text
    accessibilityRole={onClick && 'button'}
    numberOfLines={isLargeCard ? 3 : 2}
    onPress={onClick}
    style={[styles.name, isLargeCard && styles.largeName]}
  >
    {item.name}
  </Text>
);

const styles = StyleSheet.create({
  name: { ...textStyles.heading, lineHeight: 18 },
  largeName: { fontSize: fontSizes.xxlarge, lineHeight: 30 },
});
