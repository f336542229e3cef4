import { type RouteProp, useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { DashboardRoutes } from '@/core/navigation/navigation';
import { LoadFailure } from '@/ui/pages/LoadFailure';
import { Loading } from '@/ui/surfaces/Loading';
import { ScreenHeader } from '@/ui/surfaces/ScreenHeader';
import { Tabs } from '@/ui/surfaces/Tabs';
import { colors } from '@/ui/theme/theme';
import { SCREEN_NAMES, USER_GUIDE_IMAGE_FOLDER_URL, useUserGuideNavigationType } from './guides';
import { getGuideTabs } from './guideTabs';

/** One guide: a row of topics, and the chosen topic's picture for the user's product mix. */
export function UserGuideTabs() {
  const { params } = useRoute<RouteProp<DashboardRoutes, 'UserGuideTabs'>>();
  const guide = Object.values(SCREEN_NAMES).find(({ name }) => name === params.screen.name);
  const mix = useUserGuideNavigationType();
  const tabs = guide ? getGuideTabs(guide.name, mix) : [];
  const [selectedTab, setSelectedTab] = useState<string>();
  const shown = tabs.find(({ value }) => value === selectedTab) ?? tabs[0];
  return (
    <View style={styles.page}>
      <ScreenHeader title={params.screen.name}>
        <Tabs
          items={tabs}
          onChange={setSelectedTab}
          selected={shown?.value}
          showsHorizontalScrollIndicator={false}
        />
      </ScreenHeader>
      {shown && (
        <TabContent
          key={shown.value}
          label={shown.label}
          uri={USER_GUIDE_IMAGE_FOLDER_URL + shown.urls[mix]}
        />
      )}
    </View>
  );
}

function TabContent({ label, uri }: { label: string; uri: string }) {
  const [aspectRatio, setAspectRatio] = useState<number>();
  const [hasFailed, setHasFailed] = useState(false);
  if (hasFailed) return <LoadFailure onRefresh={() => setHasFailed(false)} />;
  return (
    <View style={styles.page}>
      {/* The keyboard can only scroll a view that it can focus. */}
      <ScrollView tabIndex={0}>
        <Image
          accessibilityLabel={label}
          accessible
          // The picture gets its final size only after it has loaded, so it must not be scaled down to the first one.
          allowDownscaling={false}
          cachePolicy="memory-disk"
          contentFit="contain"
          onError={() => setHasFailed(true)}
          onLoad={({ source }) => setAspectRatio(source.width / source.height)}
          priority="high"
          source={{ uri }}
          style={[styles.picture, { aspectRatio: aspectRatio ?? 0.5 }]}
        />
      </ScrollView>
      {aspectRatio === undefined && (
        <View style={styles.cover}>
          <Loading />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  picture: { width: '100%' },
  cover: { backgroundColor: colors.background.b50, inset: 0, position: 'absolute' },
});
