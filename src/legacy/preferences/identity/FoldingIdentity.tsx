import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { selectActiveProductRecord } from '../../state/app/header';
import { useLegacySelector } from '../../state/store';
import { IconButton } from '../../widgets/buttons/IconButton';
import { CARD_GAP, MARGIN } from '../../widgets/spacing';
import { Banner, type IdentityPicture } from './Banner';

interface FoldingIdentityProps {
  name: string | null | undefined;
  picture: IdentityPicture;
  isExpanded: boolean;
  setIsExpanded: (isExpanded: boolean) => void;
  /** What the expanded card shows under the name. */
  children: ReactNode;
}

/** The card at the top of both pages. Where the company restricts its data, it is always expanded. */
export function FoldingIdentity({
  name,
  picture,
  isExpanded,
  setIsExpanded,
  children,
}: FoldingIdentityProps) {
  const isRestricted = useLegacySelector(
    (state) => selectActiveProductRecord(state)?.company.restrictDashboardData,
  );
  if (!isExpanded && !isRestricted) {
    return (
      <Card>
        <TouchableOpacity
          accessibilityRole="button"
          aria-expanded={false}
          delayPressIn={0}
          onPress={() => setIsExpanded(true)}
          style={styles.row}
        >
          <View style={[styles.badge, { backgroundColor: picture.tones[0] }]}>
            <picture.Icon color={colors.dark_charcoal} size={24} />
          </View>
          <Text numberOfLines={2} style={styles.rowName}>
            {name}
          </Text>
          <CaretDownIcon color={colors.medium_slate} size={20} />
        </TouchableOpacity>
      </Card>
    );
  }
  return (
    <Card style={[styles.card, isRestricted && styles.restricted]}>
      <Banner picture={picture} />
      <View style={styles.body}>
        <Text accessibilityRole="header" style={styles.name}>
          {name}
        </Text>
        {children}
      </View>
      {!isRestricted && (
        <IconButton
          accessibilityLabel="Collapse"
          onClick={() => setIsExpanded(false)}
          style={styles.collapse}
        >
          <CaretUpIcon color={colors.medium_slate} size={20} />
        </IconButton>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: CARD_GAP, flexDirection: 'row', padding: MARGIN },
  badge: { alignItems: 'center', borderRadius: 22, height: 44, justifyContent: 'center', width: 44 },
  rowName: { ...textStyles.strong, flex: 1, fontSize: 23, lineHeight: 28 },
  card: { overflow: 'hidden' },
  restricted: { paddingBottom: MARGIN },
  body: { paddingHorizontal: MARGIN, paddingTop: MARGIN, rowGap: 4 },
  name: { ...textStyles.strong, fontSize: 30, lineHeight: 36, textAlign: 'center' },
  collapse: { alignItems: 'center', alignSelf: 'center', height: 48, justifyContent: 'center', width: 120 },
});
