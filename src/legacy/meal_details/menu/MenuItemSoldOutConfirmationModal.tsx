import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { loadMealDetail } from '../../state/pantrio/order/orderLoading';
import { showMenuItemSoldOutModal } from '../../state/pantrio/order/orderModalSlice';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { FailureLine } from '../../widgets/FailureLine';
import { Notice, noticeText } from './Notice';

interface MenuItemSoldOutConfirmationModalProps {
  closeReview: () => void;
  mealId: number;
}

/**
 * Shown if a dish has sold out while the user was ordering. The edited order stays, and the menu marks what isn't
 * available.
 */
export function MenuItemSoldOutConfirmationModal({
  closeReview,
  mealId,
}: MenuItemSoldOutConfirmationModalProps) {
  const dispatch = useLegacyDispatch();
  const isVisible = useLegacySelector((state) => selectOrderModal(state).isMenuItemSoldOutModalVisible);
  const [refresh, setRefresh] = useState<'running' | 'failed' | null>(null);
  const close = () => {
    setRefresh(null);
    dispatch(showMenuItemSoldOutModal(false));
  };
  const refreshMenu = () => {
    closeReview();
    setRefresh('running');
    dispatch(loadMealDetail({ mealId })).then(close, () =>
      setRefresh((latest) => (latest === 'running' ? 'failed' : latest)),
    );
  };
  return (
    <Notice
      buttonText="Refresh"
      heading="Oops"
      isBusy={refresh === 'running'}
      isVisible={isVisible}
      onButtonPress={refreshMenu}
      onClose={close}
    >
      <Text style={noticeText}>
        Sorry, one of the items you were trying to order is no longer available because another user beat you
        to it. Please refresh the menu page for updated quantities.
      </Text>
      {refresh === 'failed' && <FailureLine style={styles.failure} />}
    </Notice>
  );
}

const styles = StyleSheet.create({ failure: { marginTop: 12 } });
