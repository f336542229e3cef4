import { Text } from '@/ui/Text';
import { refreshOrderModal } from '../../state/pantrio/order/orderLoading';
import { showMenuItemSoldOutModal } from '../../state/pantrio/order/orderModalSlice';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { Notice, noticeText } from './Notice';

/** A dish ran out while the user was ordering. Closing keeps the edited order. */
export function MenuItemSoldOutConfirmationModal({ mealId }: { mealId: number }) {
  const dispatch = useLegacyDispatch();
  const isVisible = useLegacySelector((state) => selectOrderModal(state).isMenuItemSoldOutModalVisible);
  return (
    <Notice
      buttonText="Refresh"
      heading="Oops"
      isVisible={isVisible}
      // The order modal remembers a failure.
      onButtonPress={() => void dispatch(refreshOrderModal({ mealId })).catch(() => undefined)}
      onClose={() => dispatch(showMenuItemSoldOutModal(false))}
    >
      <Text style={noticeText}>
        Sorry, one of the items you were trying to order is no longer available because another user beat you
        to it. Please refresh the menu page for updated quantities.
      </Text>
    </Notice>
  );
}
