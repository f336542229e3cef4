import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';

import type { Figures } from '@/dashboard/data/preferences/figures';
import {
  type Activity,
  DISLIKED_ACTIVITY,
  LIKED_ACTIVITY,
} from '@/dashboard/data/preferences/preferencesConstants';
import type { CulinaryPartnerStats } from '@/dashboard/data/preferences/preferencesRecords';
import {
  getLeastLikedCulinaryPartners,
  getMostLikedCulinaryPartners,
  getComparedPartner,
} from '@/dashboard/data/preferences/preferencesRules';
import { CardSwitch } from '../widgets/CardSwitch';
import { AwaitedData, NoData } from '../widgets/NoData';
import { CARD_INSET, SimpleCard } from '../widgets/SimpleCard';
import { CulinaryPartner, getPartnerCardSize } from './CulinaryPartner';

const OPTIONS = [
  { id: LIKED_ACTIVITY, label: 'Highest Rated' },
  { id: DISLIKED_ACTIVITY, label: 'Lowest Rated' },
] as const;

const CARD_GAP = 12;
const LIST_PADDING = { paddingBottom: 12, paddingTop: 20 };

interface BrowserProps {
  partners: CulinaryPartnerStats[];
  /** Null while nothing is compared. */
  compared: Figures<CulinaryPartnerStats[]> | null;
  topPartners: Activity;
  isComparingAgainstMe?: boolean;
}

interface TopCulinaryPartnersProps extends Omit<BrowserProps, 'partners'> {
  selected: Figures<CulinaryPartnerStats[]>;
  handlerFactory: () => void;
}

/** The card with the best or the worst restaurants. Their list runs to both of its edges. */
export function TopCulinaryPartners({ selected, handlerFactory, ...browser }: TopCulinaryPartnersProps) {
  const { height } = getPartnerCardSize(useWindowDimensions().width);
  return (
    <SimpleCard
      paddingBottom={4}
      paddingHorizontal={0}
      title="Culinary Partners"
      titleHorizontalPadding={CARD_INSET}
    >
      <View style={styles.switch}>
        <CardSwitch hasThumbs onToggle={handlerFactory} options={OPTIONS} selected={browser.topPartners} />
      </View>
      {selected.status !== 'ready' ? (
        <AwaitedData
          status={selected.status}
          height={height + LIST_PADDING.paddingTop + LIST_PADDING.paddingBottom}
        />
      ) : selected.value.length > 0 ? (
        <CulinaryPartnerBrowser {...browser} partners={selected.value} />
      ) : (
        <NoData text="Finding your new favorite restaurant is just a few ratings away." />
      )}
    </SimpleCard>
  );
}

function CulinaryPartnerBrowser({
  partners,
  compared,
  topPartners,
  isComparingAgainstMe = false,
}: BrowserProps) {
  const { width } = getPartnerCardSize(useWindowDimensions().width);
  const isHighest = topPartners === LIKED_ACTIVITY;
  const ranked = isHighest ? getMostLikedCulinaryPartners(partners) : getLeastLikedCulinaryPartners(partners);
  if (ranked.length === 0) {
    return (
      <NoDataCard
        emptyMessage={`There are currently no ${isHighest ? 'highest' : 'lowest'} rated Culinary Partners.`}
      />
    );
  }
  return (
    <FlatList
      contentContainerStyle={styles.cards}
      data={ranked}
      decelerationRate="fast"
      horizontal
      initialNumToRender={2}
      // The other ranking starts at its first place.
      key={topPartners}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <CulinaryPartner
          comparedCp={getComparedPartner(item, compared?.value)}
          comparedStatus={compared?.status}
          isComparingAgainstMe={isComparingAgainstMe}
          selectedCp={item}
        />
      )}
      showsHorizontalScrollIndicator={false}
      snapToInterval={width + CARD_GAP}
      tabIndex={0}
    />
  );
}

const NoDataCard = ({ emptyMessage }: { emptyMessage: string }) => (
  <View style={styles.empty}>
    <NoData text={emptyMessage} />
  </View>
);

const styles = StyleSheet.create({
  switch: { alignItems: 'center' },
  cards: { ...LIST_PADDING, columnGap: CARD_GAP, paddingHorizontal: CARD_INSET },
  empty: { justifyContent: 'center', minHeight: 320 },
});
