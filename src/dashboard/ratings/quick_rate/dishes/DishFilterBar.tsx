import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvSwitch } from '@/ui/fields/OvSwitch';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { DietaryInfoModal } from './DietaryInfoModal';
import type { DishListState } from './useMenuItemsFromFeedback';

export function DishFilterBar({ list }: { list: DishListState }) {
  const [isInfoVisible, setIsInfoVisible] = useState(false);
  const { allLiked } = list;
  const color = allLiked ? colors.secondary.s900 : colors.secondary.s700;
  return (
    <View style={styles.bar}>
      {list.hasDietarySwitch && (
        <View style={styles.pill}>
          <Text aria-hidden numberOfLines={1} style={styles.text}>
            Dietary Matches
          </Text>
          <OvButton
            accessibilityLabel="About dietary matches"
            height={16}
            onClick={() => setIsInfoVisible(true)}
            style={styles.info}
            width={16}
          >
            <InfoIcon color={colors.secondary.s700} size={16} />
          </OvButton>
          {/* The switch's wide touch area ends at its parent, and so spares the buttons beside it. */}
          <View collapsable={false} style={styles.switch}>
            <OvSwitch
              accessibilityLabel="Dietary Matches"
              disabled={list.disableDietarySwitch}
              isEnabled={list.isDietaryFilterEnabled}
              toggleSwitch={list.handleSwitchChange}
            />
          </View>
        </View>
      )}
      {list.showLikeAllButton && (
        <OvButton
          borderColor={allLiked ? colors.secondary.s900 : colors.secondary.s300}
          height={38}
          label="Like All"
          labelStyle={[allLiked ? textStyles.strong : textStyles.body, styles.text, { color }]}
          onClick={allLiked ? null : list.handleLikeAllClick}
          style={styles.likeAll}
          variant={BUTTON_TYPES.outline}
        >
          <ThumbsUpIcon color={color} size={16} weight={allLiked ? 'fill' : 'regular'} />
        </OvButton>
      )}
      <DietaryInfoModal isVisible={isInfoVisible} onClose={() => setIsInfoVisible(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    backgroundColor: colors.background.b0,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    flexDirection: 'row',
    gap: 6,
    justifyContent: 'flex-end',
    padding: isNormalScreen ? 12 : 8,
  },
  pill: {
    alignItems: 'center',
    borderColor: colors.secondary.s300,
    borderRadius: 19,
    borderWidth: 1,
    flex: 1,
    flexDirection: 'row',
    gap: 4,
    height: 38,
    paddingLeft: 10,
  },
  text: { flexShrink: 1, fontSize: isNormalScreen ? fontSizes.small : fontSizes.xsmall },
  info: { marginRight: 'auto' },
  switch: { overflow: 'hidden', paddingRight: 6, paddingVertical: 6 },
  likeAll: { flexDirection: 'row', gap: 4, paddingHorizontal: 9 },
});
