/*
 * Offers the company's other locations for a comparison with the page's own figures. The list and
 * the current choice come from the store, and a new choice goes to the function passed in, so the
 * component keeps no state of its own.
 */
import { StyleSheet } from 'react-native';

import { CustomDropDown } from '@/ui/fields/CustomDropDown';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { NO_LOCATION } from '../constants';
import { selectActiveLocation } from '../state/app/header';
import { type ComparedLocation, isComparing, type Page } from '../state/preferences/preferencesPage';
import { selectComparableLocations, selectPage } from '../state/preferences/preferencesSelectors';
import { useLegacySelector } from '../state/store';
import { FailureLine } from '../widgets/FailureLine';
import { CardHeader } from '../widgets/headers';
import { CARD_GAP, MARGIN } from '../widgets/spacing';
import { useFigures } from './useFigures';

interface CompareLocationProps {
  page: Page;
  /**
   * Also receives NO_LOCATION, the first entry of the drop-down.
   */
  setSelectedLocation: (location: ComparedLocation) => void;
}

export function CompareLocation({ page, setSelectedLocation }: CompareLocationProps) {
  // The empty default lets the filter below work while there is no value.
  const { status, value: locations = [] } = useFigures((state) => selectComparableLocations(state, page));
  const selected = useLegacySelector((state) => selectPage(state, page).selectedLocation);
  const currentId = useLegacySelector((state) => selectActiveLocation(state)?.id);
  // A user can be compared with their own office, but an office can't be compared with itself.
  const offered = page === 'groupPreferences' ? locations.filter(({ id }) => id !== currentId) : locations;
  // Hides the card only once the list is known to be empty. While it loads or after a failure, the
  // card stays, with an empty drop-down or the failure line.
  if (status === 'ready' && offered.length === 0) return null;
  // Finds the offered entry with the stored id. If the list doesn't have it, for example while
  // loading, the stored name is shown instead.
  const chosen = offered.find(({ id }) => id === selected.id) ?? selected.name;
  // NO_LOCATION is added only if there is something else to choose, so it never stands alone in
  // the list.
  return (
    <Card style={styles.card}>
      <CardHeader style={styles.title}>How do you compare?</CardHeader>
      <Text style={styles.hint}>
        Choose another location from your company and see how your preferences stack up below!
      </Text>
      {status === 'failed' ? (
        <FailureLine canPull />
      ) : (
        <CustomDropDown<ComparedLocation, ComparedLocation>
          data={offered.length > 0 ? [NO_LOCATION, ...offered] : []}
          inputContainerStyle={styles.field}
          labelExtractor={({ label }) => label}
          onChangeText={setSelectedLocation}
          value={isComparing(selected) ? chosen : 'Select Comparison Location'}
          valueExtractor={(location) => location}
        />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { padding: MARGIN },
  title: { padding: 0 },
  hint: {
    ...textStyles.caption,
    color: colors.medium_slate,
    lineHeight: 17,
    marginBottom: CARD_GAP,
    marginTop: 4,
  },
  field: { backgroundColor: colors.bgShaded, borderRadius: 8, minHeight: 44 },
});
