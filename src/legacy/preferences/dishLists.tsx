import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { Figures } from '@/dashboard/data/preferences/figures';
import type { Activity } from '@/dashboard/data/preferences/preferencesConstants';
import { operatingSystem } from '@/platform/device';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { time_ago } from '../dates';
import { type Page, setSelectedRecentType } from '../state/preferences/preferencesPage';
import { selectPage, selectPopularItems, selectRecentItems } from '../state/preferences/preferencesSelectors';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import { DishPicture } from '../widgets/meals/DishPicture';
import { DefaultView } from '../widgets/Placeholder';
import { MARGIN } from '../widgets/spacing';
import { TAB_HEIGHT, TabHeader } from '../widgets/TabHeader';
import { EmptyBox } from './sectionParts';
import { useFigures } from './useFigures';

/** The dishes that the user rated last. */
export function RecentActivity() {
  return (
    <DishList
      dishes={useFigures(selectRecentItems)}
      height={250}
      labels={{ liked: 'Recently Liked', disliked: 'Recently Disliked' }}
      page="individualPreferences"
      renderRow={({ menu_item, timestamp }) => (
        <Dish name={menu_item.name} pictureSize={35} url={menu_item.image_url}>
          {timestamp ? <Text style={styles.detail}>{time_ago(timestamp)}</Text> : null}
        </Dish>
      )}
    />
  );
}

/** The dishes that the office likes most, or least. */
export function MostLiked() {
  return (
    <DishList
      dishes={useFigures(selectPopularItems)}
      height={operatingSystem === 'android' ? 250 : 295}
      labels={{ liked: 'Most Popular', disliked: 'Least Popular' }}
      page="groupPreferences"
      renderRow={({ dislike_count, image_url, like_count, name, vendor_name }) => (
        <Dish name={name} pictureSize={45} url={image_url}>
          <Text numberOfLines={1} style={styles.detail}>
            {vendor_name}
          </Text>
          <View style={styles.counts}>
            <Text style={styles.detail}>
              Likes: <Text style={styles.count}>{like_count}</Text>
            </Text>
            <View style={styles.divider} />
            <Text style={styles.detail}>
              Dislikes: <Text style={styles.count}>{dislike_count}</Text>
            </Text>
          </View>
        </Dish>
      )}
    />
  );
}

interface DishListProps<Row> {
  page: Page;
  labels: Record<Activity, string>;
  /** The dishes of the open tab. */
  dishes: Figures<Row[]>;
  /** The height of the part that scrolls. */
  height: number;
  renderRow: (row: Row) => ReactNode;
}

function DishList<Row>({ page, labels, dishes, height, renderRow }: DishListProps<Row>) {
  const dispatch = useLegacyDispatch();
  const openTab = useLegacySelector((state) => selectPage(state, page).selectedRecentType);
  if (dishes.status !== 'ready') {
    return <DefaultView hasFailed={dishes.status === 'failed'} style={{ height: TAB_HEIGHT + height }} />;
  }
  return (
    <Card style={styles.card}>
      <TabHeader<Activity>
        activeTab={openTab}
        setTab={(type) => dispatch(setSelectedRecentType({ page, type }))}
        tabs={[
          { id: 'liked', label: labels.liked },
          { id: 'disliked', label: labels.disliked },
        ]}
      />
      {dishes.value.length === 0 ? (
        <EmptyBox height={height}>Insufficient Data</EmptyBox>
      ) : (
        // The key resets the scroll position when the tab changes.
        <ScrollView
          key={openTab}
          nestedScrollEnabled
          showsVerticalScrollIndicator={false}
          style={{ height }}
          tabIndex={0}
        >
          {dishes.value.map((row, index) => (
            // The position is the key, because the rows have no ids.
            <View accessible key={index} style={[styles.row, index % 2 === 0 && styles.shaded]}>
              {renderRow(row)}
            </View>
          ))}
        </ScrollView>
      )}
    </Card>
  );
}

interface DishProps {
  name: string;
  url: string | null | undefined;
  pictureSize: number;
  children: ReactNode;
}

function Dish({ name, url, pictureSize, children }: DishProps) {
  return (
    <>
      <DishPicture rounded size={pictureSize} url={url} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {children}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  row: { alignItems: 'center', flexDirection: 'row', paddingHorizontal: MARGIN, paddingVertical: 10 },
  shaded: { backgroundColor: colors.bgShaded },
  texts: { flex: 1, rowGap: 1 },
  name: { ...textStyles.heading, lineHeight: 20 },
  detail: { ...textStyles.caption, color: colors.medium_slate },
  counts: { alignItems: 'center', columnGap: 8, flexDirection: 'row', marginTop: 6 },
  count: { ...textStyles.captionStrong, ...textStyles.bold, color: colors.dark_charcoal },
  divider: { backgroundColor: colors.light_slate, height: 12, width: 1 },
});
