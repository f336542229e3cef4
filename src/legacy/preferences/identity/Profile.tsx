import { EnvelopeSimpleIcon } from 'phosphor-react-native/src/icons/EnvelopeSimple';
import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { UserIcon } from 'phosphor-react-native/src/icons/User';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { CATERING_ALLERGEN_TAG_ID, CATERING_DIETARY_TAG_ID } from '../../constants';
import { selectActiveLocation, selectActiveProductRecord } from '../../state/app/header';
import { type LegacyProductContext, selectUser } from '../../state/app/user';
import { useLegacySelector } from '../../state/store';
import { RestrictedProfileBuilderWrapper } from '../../widgets/accessWrappers';
import { CARD_GAP } from '../../widgets/spacing';
import type { IdentityPicture } from './Banner';
import { Byline, CateringDailyConsumption, Detail } from './details';

export const PROFILE_PICTURE: IdentityPicture = {
  Icon: UserIcon,
  tones: ['#FFDFD9', '#FDC9C6'],
  foods: [
    require('@lobehub/fluent-emoji-3d/assets/1f35c.webp'),
    require('@lobehub/fluent-emoji-3d/assets/1f33f.webp'),
    require('@lobehub/fluent-emoji-3d/assets/1f34b.webp'),
    require('@lobehub/fluent-emoji-3d/assets/1f957.webp'),
  ],
};

/** The user's expanded card, below the name. */
export function Profile() {
  const email = useLegacySelector((state) => selectUser(state).email);
  const locationName = useLegacySelector((state) => selectActiveLocation(state)?.name);
  const profile = useLegacySelector(selectActiveProductRecord);
  const tags = profile?.dietary_allergen_info ?? [];
  return (
    <>
      <Byline icon={MapPinIcon}>{locationName}</Byline>
      <Byline icon={EnvelopeSimpleIcon}>{email}</Byline>
      <RestrictedProfileBuilderWrapper>
        {() => (
          <>
            <Detail title="Allergens">
              <Tags category={CATERING_ALLERGEN_TAG_ID} tags={tags} />
            </Detail>
            <Detail title="Dietary Restrictions">
              <Tags category={CATERING_DIETARY_TAG_ID} tags={tags} />
            </Detail>
            <View style={styles.separator} />
            <Detail title="Daily Consumption">
              <CateringDailyConsumption ounces={profile?.consumption_data} />
            </Detail>
          </>
        )}
      </RestrictedProfileBuilderWrapper>
    </>
  );
}

function Tags({ category, tags }: { category: number; tags: LegacyProductContext['dietary_allergen_info'] }) {
  const shown = tags.filter((tag) => tag.category === category);
  return (
    <View style={styles.pills}>
      {(shown.length > 0 ? shown : [{ id: 0, name: 'None' }]).map(({ id, name }) => (
        <View key={id} style={styles.pill}>
          <Text style={styles.pillText}>{name}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  separator: { backgroundColor: colors.gray_tone, height: 1, marginTop: CARD_GAP },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  pill: {
    borderColor: colors.light_slate,
    borderRadius: 11,
    borderWidth: 1,
    paddingHorizontal: 10,
    paddingVertical: 2,
  },
  pillText: { ...textStyles.caption, color: colors.medium_slate, lineHeight: 16 },
});
