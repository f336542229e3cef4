import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { useState } from 'react';

import { OvButton } from '@/ui/buttons/OvButton';
import { colors } from '@/ui/theme/theme';
import { NoticeDrawer } from '../NoticeDrawer';

/** Explains the counts of dishes beside it. */
export function ShowingFilteredItemsTooltip() {
  const [isExplained, setIsExplained] = useState(false);
  return (
    <>
      <OvButton
        accessibilityLabel="About these counts"
        height={20}
        onClick={() => setIsExplained(true)}
        width={20}
      >
        <InfoIcon color={colors.secondary.s600} size={16} />
      </OvButton>
      <NoticeDrawer height={150} isVisible={isExplained} onClose={() => setIsExplained(false)}>
        Indicates the number of items that match any filters you have selected
      </NoticeDrawer>
    </>
  );
}
