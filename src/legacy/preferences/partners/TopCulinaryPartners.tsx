import { StyleSheet } from 'react-native';

import {
  getLeastLikedCulinaryPartners,
  getMostLikedCulinaryPartners,
} from '@/dashboard/data/preferences/preferencesRules';
import { Illustration } from '@/ui/pictures/Illustration';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { fontFamilies } from '@/ui/theme/theme';
import { selectActiveLocation } from '../../state/app/header';
import { type Page, setTopPartners } from '../../state/preferences/preferencesPage';
import {
  selectComparedPartners,
  selectPage,
  selectPartners,
} from '../../state/preferences/preferencesSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { Carousel } from '../../widgets/Carousel';
import { SectionHeader } from '../../widgets/headers';
import { DefaultView } from '../../widgets/Placeholder';
import { CARD_GAP, MARGIN } from '../../widgets/spacing';
import { TabHeader } from '../../widgets/TabHeader';
import { MY_LOCATION } from '../sectionParts';
import { useFigures } from '../useFigures';
import { PartnerCard } from './PartnerCard';
import { PartnerScores } from './PartnerScores';

const TABS = [
  { id: 'liked', label: 'Highest Rated' },
  { id: 'disliked', label: 'Lowest Rated' },
] as const;

const RANKINGS = {
  liked: {
    rank: getMostLikedCulinaryPartners,
    emptyMessage: 'There are currently no highest rated Culinary Partners.',
  },
  disliked: {
    rank: getLeastLikedCulinaryPartners,
    emptyMessage: 'There are currently no lowest rated Culinary Partners.',
  },
};

export function TopCulinaryPartners({ page }: { page: Page }) {
  const dispatch = useLegacyDispatch();
  const selected = useFigures((state) => selectPartners(state, page));
  const compared = useFigures((state) => selectComparedPartners(state, page));
  const openTab = useLegacySelector((state) => selectPage(state, page).topPartners);
  const locationId = useLegacySelector((state) => selectActiveLocation(state)?.id);
  const { emptyMessage, rank } = RANKINGS[openTab];
  const partners = rank(selected.value ?? []);
  return (
    <>
      <SectionHeader>Top Culinary Partners</SectionHeader>
      {selected.status === 'ready' ? (
        <>
          <Card style={styles.tabs}>
            <TabHeader
              activeTab={openTab}
              setTab={(type) => dispatch(setTopPartners({ page, type }))}
              tabs={TABS}
            />
          </Card>
          {partners.length === 0 ? (
            <NoDataCard emptyMessage={emptyMessage} />
          ) : (
            // The new key shows the first partner again when the ranking changes.
            <Carousel key={`${locationId} ${openTab}`} size={partners.length}>
              {partners.map((partner) => (
                <PartnerCard key={partner.id} partner={partner}>
                  <PartnerScores
                    compared={compared}
                    heading={page === 'individualPreferences' ? 'ME' : MY_LOCATION}
                    partner={partner}
                  />
                </PartnerCard>
              ))}
            </Carousel>
          )}
        </>
      ) : (
        <DefaultView hasFailed={selected.status === 'failed'} style={styles.placeholder} />
      )}
    </>
  );
}

function NoDataCard({ emptyMessage }: { emptyMessage: string }) {
  return (
    <Card style={styles.empty}>
      <Illustration height={100} name="nothingFound" />
      <Text style={styles.emptyMessage}>{emptyMessage}</Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  tabs: { paddingHorizontal: MARGIN },
  placeholder: { height: 420 },
  empty: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 250,
    padding: MARGIN,
    rowGap: CARD_GAP,
  },
  emptyMessage: {
    color: colors.medium_slate,
    fontFamily: fontFamilies.MetricRegularItalic,
    lineHeight: 20,
    maxWidth: 240,
    textAlign: 'center',
  },
});
