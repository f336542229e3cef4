import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { Separator } from '@/ui/surfaces/Separator';
import { colors } from '@/ui/theme/theme';

/** The end of a card, which a chevron unfolds. It starts closed; `label` names its content for screen readers. */
export function FoldingPanel({ label, children }: { label: string; children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      {isOpen && (
        <View style={styles.content}>
          <Separator />
          {children}
        </View>
      )}
      <OvButton
        accessibilityLabel={label}
        aria-expanded={isOpen}
        childrenContainerStyle={!isOpen && styles.turned}
        hitSlop={TOUCH_AREA}
        onClick={() => setIsOpen(!isOpen)}
        style={styles.button}
      >
        <CaretUpIcon color={colors.secondary.s900} size={18} weight="bold" />
      </OvButton>
    </>
  );
}

// Less at the top, where it would cover the button above.
const TOUCH_AREA = { bottom: 20, left: 20, right: 20, top: 6 };

const styles = StyleSheet.create({
  content: { paddingBottom: 6, paddingTop: 12, rowGap: 16 },
  button: { alignSelf: 'center', height: 30, marginBottom: -4, marginTop: 2, width: 50 },
  turned: { transform: [{ rotate: '180deg' }] },
});
