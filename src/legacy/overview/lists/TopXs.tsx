import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { getApplicationWindow } from '@/ui/theme/applicationWindow';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { isCateringContextActive, selectProductContext } from '../../state/app/header';
import { useLegacySelector } from '../../state/store';
import { longDateShortDay } from '../../widgets/dateFormatters';
import { DishPicture } from '../../widgets/meals/DishPicture';
import { ThumbUpOrDown } from '../../widgets/meals/Thumbs';
import { InsightSection, type SectionProps } from '../InsightSection';
import { useInsight } from '../useInsight';
import { ColumnHeader, Figure } from './figures';
import { RowTexts, TopFive } from './TopFive';

/** The office's favourites in the active product. */
export function TopXs({ userId }: SectionProps) {
  const cards = {
    'Top Influencers': <TopInfluencers />,
    'Top Meals': <CateringTopMeals />,
    'Top Items': <CateringTopItems />,
  };
  return <InsightSection cards={cards} title="Most Popular" userId={userId} />;
}

function TopInfluencers() {
  return (
    <TopFive
      list={useInsight('topInfluencers')}
      renderRow={({ user, meals_rated, comments }, index) => (
        <>
          <Text style={styles.rank}>
            <Text style={styles.hash}>#</Text>
            {index + 1}
          </Text>
          <View aria-hidden style={styles.badge}>
            <Text style={styles.initial}>{Array.from(user?.trim() ?? '')[0]}</Text>
          </View>
          <RowTexts
            detail={
              <>
                <Text style={styles.count}>{meals_rated}</Text> ratings |{' '}
                <Text style={styles.count}>{comments}</Text> comments
              </>
            }
            name={user ?? ''}
          />
        </>
      )}
      title="Top Influencers"
    />
  );
}

/** With two columns of figures, a narrow screen has no space for both the pictures and the texts. */
const hasRoomForPictures = () => getApplicationWindow().width >= 360;

const counted = (count: number | null | undefined, things: string) =>
  count ? `${count} ${things}` : undefined;

function CateringTopMeals() {
  // Only catering meals have names.
  const hasNames = useLegacySelector((state) => isCateringContextActive(selectProductContext(state)));
  return (
    <TopFive
      columnHeader={<ColumnHeader />}
      list={useInsight('topMeals')}
      renderRow={({ location_savorix: office, user_savorix: own, ...meal }) => (
        <>
          {hasRoomForPictures() && <DishPicture rounded url={meal.vendor_image} />}
          <RowTexts
            date={longDateShortDay(meal.delivery_time)}
            detail={hasNames ? meal.vendor_name : undefined}
            name={hasNames ? meal.meal_name : meal.vendor_name}
          />
          <Figure note={counted(office?.num_users, 'users')} value={office?.score || 'N/A'} />
          <Figure note={counted(own?.ratings_count, 'ratings')} value={own?.score || 'N/A'} />
        </>
      )}
      title={
        <>
          Top Meals<Text style={styles.aside}> (Savorix Score)</Text>
        </>
      }
    />
  );
}

const thumbFor = (value: number | boolean | null | undefined) =>
  value ? <ThumbUpOrDown like={Number(value) > 0} /> : null;

function CateringTopItems() {
  return (
    <TopFive
      columnHeader={<ColumnHeader />}
      list={useInsight('topItems')}
      renderRow={({ image_url, name, net_likes, user_rating, vendor_name }) => (
        <>
          {hasRoomForPictures() && <DishPicture url={image_url} />}
          <RowTexts detail={vendor_name} name={name} />
          <Figure before={thumbFor(net_likes)} value={net_likes || 'N/A'} />
          <Figure after={thumbFor(user_rating)} value={user_rating || 'N/A'} />
        </>
      )}
      title="Top Items"
    />
  );
}

const styles = StyleSheet.create({
  rank: { ...textStyles.subtitle, width: 30 },
  hash: { ...textStyles.caption, color: colors.medium_slate },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.medium_slate,
    borderRadius: 20,
    height: 40,
    justifyContent: 'center',
    marginRight: 12,
    width: 40,
  },
  initial: { ...textStyles.subtitle, color: colors.bgUnshaded },
  count: { ...textStyles.strong, color: colors.dark_charcoal },
  aside: { ...textStyles.body, color: colors.medium_slate },
});
