import { StyleSheet, View } from 'react-native';

import { selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { useHelpUsCurateBetterModalState } from '../quickRateSelectors';
import { ContentCard } from './frame/ContentCard';
import { DrawerCloseButton } from './frame/DrawerCloseButton';
import { FooterButton, FooterPanel } from './frame/FooterPanel';
import { TallDrawer } from './frame/TallDrawer';
import { CpListView } from './menus/CpListView';

const TITLE = 'Help us curate better menus';

interface HelpUsCurateBetterModalProps {
  isHostVisible: boolean;
  /** Ends the whole quick rate. */
  onClose: () => void;
}

/** Offers the menus that are still unrated once more before the drawer closes. */
export function HelpUsCurateBetterModal({ isHostVisible, onClose }: HelpUsCurateBetterModalProps) {
  const isShown = useV3Selector((state) => selectQuickRateModalState(state).showHelpUsCurateBetterPopup);
  const isClosing = useV3Selector((state) => selectQuickRateModalState(state).pendingStep === 'close');
  const { pendingMenusFromMealService: mealIds } = useHelpUsCurateBetterModalState();
  const count = mealIds.length;
  return (
    <TallDrawer isVisible={isHostVisible && isShown} label={TITLE} onClose={onClose}>
      <View style={styles.titleRow}>
        <Text accessibilityRole="header" style={styles.title}>
          {TITLE}
        </Text>
        <DrawerCloseButton onClose={onClose} />
      </View>
      <Text style={styles.sentence}>
        We just need <Text style={textStyles.bold}>{count > 2 ? 'a few' : count}</Text> quick{' '}
        {count === 1 ? 'step' : 'steps'} to capture your full feedback. Mind sharing before you go?
      </Text>
      <ContentCard>
        <CpListView isHelpUsCurateBetter onlyMealIds={mealIds} />
      </ContentCard>
      <FooterPanel>
        <FooterButton isLoading={isClosing} label="Done" onClick={onClose} />
      </FooterPanel>
    </TallDrawer>
  );
}

const styles = StyleSheet.create({
  titleRow: { alignItems: 'center', flexDirection: 'row', paddingLeft: 16, paddingRight: 6, paddingTop: 8 },
  title: { ...textStyles.subtitle, flex: 1 },
  sentence: { color: colors.secondary.s700, lineHeight: 20, paddingBottom: 4, paddingHorizontal: 16 },
});
