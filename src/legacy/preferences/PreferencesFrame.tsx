import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { isSnacksContextActive } from '../state/app/header';
import { useProductContext } from '../state/app/productHooks';
import { RefreshControlScrollView } from '../widgets/RefreshControlScrollView';

interface PreferencesFrameProps {
  /** Shows a spinner instead of all sections. The user can still pull to refresh. */
  isWaiting: boolean;
  refreshPage: () => void;
  children: ReactNode;
}

export function PreferencesFrame({ isWaiting, refreshPage, children }: PreferencesFrameProps) {
  const isSnacks = isSnacksContextActive(useProductContext());
  const sections = isWaiting ? <Loading /> : children;
  return (
    <RefreshControlScrollView backgroundColor={colors.tannish} refreshPage={refreshPage}>
      {isSnacks ? <SnacksPreferences /> : sections}
    </RefreshControlScrollView>
  );
}

const SnacksPreferences = () => <Text style={styles.snacks}>Snacks</Text>;

const styles = StyleSheet.create({ snacks: { ...textStyles.bold, fontSize: 20, margin: 'auto' } });
