import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { StyleSheet } from 'react-native';

import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { OvButton } from '@/ui/buttons/OvButton';
import { triggerVibration } from '@/ui/haptics';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

interface ViewFullMenuProps {
  handleViewFullMenuClick: () => void;
  label?: string;
  /** Tells screen readers one link from the others with the same label. */
  subject?: string | null;
}

/** The link to a meal service's details page. */
export function ViewFullMenu({
  handleViewFullMenuClick,
  label = 'View Full Menu',
  subject,
}: ViewFullMenuProps) {
  const track = useTrackAnalytics();
  const open = () => {
    triggerVibration();
    void track(V3_TRACKING_EVENTS.calendar.clicksViewFullMenu);
    handleViewFullMenuClick();
  };
  return (
    <OvButton
      accessibilityLabel={subject ? `${label}, ${subject}` : label}
      childrenContainerStyle={styles.viewFullMenu}
      hitSlop={{ bottom: 12, left: 8, right: 10, top: 12 }}
      onClick={open}
      style={styles.viewFullMenuButton}
    >
      <Text style={styles.viewFullMenuLabel}>{label}</Text>
      {isNormalScreen && <ArrowRightIcon color={colors.primary.p700} size={12} weight="bold" />}
    </OvButton>
  );
}

const styles = StyleSheet.create({
  // Keeps the link at the end of the row, also of a second one when the counts are long.
  viewFullMenuButton: { marginLeft: 'auto' },
  viewFullMenu: { alignItems: 'center', columnGap: 3, flexDirection: 'row' },
  viewFullMenuLabel: {
    ...textStyles.label,
    color: colors.primary.p700,
    fontSize: isNormalScreen ? fontSizes.small : fontSizes.xsmall,
  },
});
