import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAllergenTags, useDietaryTags } from '@/dashboard/common/tagNames';
import { ALLERGEN_DISCLAIMER } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { DietaryMark, hasDietaryMark } from '../card/DietaryMark';
import { NoticeDrawer } from '../NoticeDrawer';

/** The complete dietary marks and allergens of a dish. */
export function LargeAllergenAndDietary({
  item,
}: {
  item: Pick<MenuItem, 'displayAllergenTags' | 'displayDietaryTags'>;
}) {
  const tags = useDietaryTags({ returnId: true, tagIds: item.displayDietaryTags });
  const diets = tags.filter(({ name }) => name);
  const allergens = useAllergenTags({ tagIds: item.displayAllergenTags });
  return (
    <>
      {diets.length > 0 && (
        <View style={styles.diets}>
          {diets.map((tag) => (
            <View key={tag.id} style={styles.diet}>
              {hasDietaryMark(tag) && (
                <View aria-hidden style={styles.mark}>
                  <DietaryMark size={18} tag={tag} />
                </View>
              )}
              <Text style={styles.dietName}>{tag.name}</Text>
            </View>
          ))}
        </View>
      )}
      {allergens.length > 0 && <Allergens names={allergens} />}
    </>
  );
}

function Allergens({ names }: { names: string[] }) {
  const [isDisclaimerVisible, setIsDisclaimerVisible] = useState(false);
  return (
    <View>
      <View style={styles.heading}>
        <Text style={styles.contains}>Contains:</Text>
        <OvButton
          accessibilityLabel="About allergens"
          height={18}
          onClick={() => setIsDisclaimerVisible(true)}
          width={18}
        >
          <InfoIcon color={colors.secondary.s600} size={18} />
        </OvButton>
      </View>
      <Text style={styles.allergens}>{names.join(', ')}</Text>
      <NoticeDrawer
        height={320}
        isVisible={isDisclaimerVisible}
        onClose={() => setIsDisclaimerVisible(false)}
        title="Allergen Disclaimer"
      >
        <Text style={styles.disclaimer}>{ALLERGEN_DISCLAIMER}</Text>
      </NoticeDrawer>
    </View>
  );
}

const styles = StyleSheet.create({
  diets: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  diet: {
    alignItems: 'center',
    borderColor: colors.secondary.s300,
    borderRadius: 20,
    borderWidth: 1,
    flexDirection: 'row',
    height: 22,
    justifyContent: 'center',
    minWidth: 50,
    paddingHorizontal: 8,
  },
  mark: { marginLeft: -6, marginRight: 5 },
  dietName: { ...textStyles.caption, color: colors.secondary.s700 },
  heading: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  contains: textStyles.strong,
  allergens: { color: colors.secondary.s700, lineHeight: 20, marginTop: 2 },
  disclaimer: { fontSize: fontSizes.small },
});
