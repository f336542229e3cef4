import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { OrderConflictMeta } from '@/dashboard/data/ordering/warningModalsSlice';
import { USER_ORDER_CONFLICT_CODE } from '@/dashboard/state/constants/menuConstants';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { keepTogether } from '@/ui/keepTogether';
import { OvModal } from '@/ui/overlays/OvModal';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** The backend may send no limit type, or one that this version doesn't know. */
const LIMIT_TYPE_LABELS: Partial<Record<string, string>> = { entree: 'Entree', non_entree: 'Side' };

interface OrderConflictModalProps {
  buttonLabel: string;
  /** Which of the two refusals it is. */
  code: string;
  isVisible: boolean;
  meta: OrderConflictMeta;
  onButtonClick: () => void;
  onClose: () => void;
}

/**
 * Explains why an order was refused: it conflicts with another one, or exceeds a limit. Both interfaces use this dialog.
 */
export function OrderConflictModal({
  buttonLabel,
  code,
  isVisible,
  meta,
  onButtonClick,
  onClose,
}: OrderConflictModalProps) {
  return (
    <OvModal label="Order" isVisible={isVisible} onClose={onClose}>
      <Illustration name="schedule" />
      {code === USER_ORDER_CONFLICT_CODE ? <UserOrderConflict {...meta} /> : <LimitExceeded {...meta} />}
      <OvButton
        borderColor={colors.secondary.s400}
        height={38}
        label={buttonLabel}
        onClick={onButtonClick}
        style={styles.button}
        variant={BUTTON_TYPES.outline}
      />
    </OvModal>
  );
}

const Title = ({ children }: { children: ReactNode }) => (
  <Text accessibilityRole="header" style={styles.title}>
    {children}
  </Text>
);

function UserOrderConflict({ company, mealType }: OrderConflictMeta) {
  const place = company ? ` at ${company}` : '';
  return (
    <View style={styles.message}>
      <Title>You cannot order this item</Title>
      <Text style={styles.text}>
        {`as you already have another ${mealType || 'order'} for this day${place}.`}
      </Text>
    </View>
  );
}

function LimitExceeded({ limit, limitType, mealType, meals = [] }: OrderConflictMeta) {
  const hasMeals = meals.length > 0;
  return (
    <View style={styles.message}>
      <Title>
        {hasMeals ? 'You’ve already reached' : 'This order exceeds'} the maximum limit of {limit}{' '}
        {limitType && LIMIT_TYPE_LABELS[limitType]} item orders for {mealType} on this day.
      </Title>
      {hasMeals && (
        <>
          <Text style={styles.text}>
            To order a different item, please cancel an existing order from{' '}
            <Text style={styles.strong}>{meals.map(({ vendor }) => keepTogether(vendor)).join(', ')}</Text>.
          </Text>
          <Text style={styles.text}>If you wish to make any changes, and try again.</Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', marginTop: 20, rowGap: 12 },
  title: { ...textStyles.subtitle, lineHeight: 23, textAlign: 'center' },
  text: { ...textStyles.paragraph, color: colors.secondary.s700, maxWidth: 250, textAlign: 'center' },
  strong: { ...textStyles.strong, color: colors.secondary.s900 },
  button: { marginTop: 24, width: '50%' },
});
