import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import { LOCATION_TASTE_PROFILE, MY_TASTE_PROFILE } from '@/dashboard/data/preferences/preferencesConstants';
import { TabHeader } from '@/ui/surfaces/ScreenHeader';
import { Tabs } from '@/ui/surfaces/Tabs';
import { GroupPreferences } from './group/GroupPreferences';
import { IndividualPreferences } from './individual/IndividualPreferences';

const PAGES = [
  { label: 'My Taste Profile', value: MY_TASTE_PROFILE },
  { label: 'Location Taste Profile', value: LOCATION_TASTE_PROFILE },
];

/** Only the selected page is mounted, and a page loads its figures when it mounts. */
export function TasteProfile() {
  const [selected, setSelected] = useState(MY_TASTE_PROFILE);
  useEffect(() => void resetDeeplinkObj(), []);
  return (
    <View style={styles.screen}>
      <TabHeader title="Taste Profile">
        <Tabs
          items={PAGES}
          onChange={setSelected}
          selected={selected}
          showsHorizontalScrollIndicator={false}
        />
      </TabHeader>
      {selected === MY_TASTE_PROFILE ? <IndividualPreferences /> : <GroupPreferences />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
