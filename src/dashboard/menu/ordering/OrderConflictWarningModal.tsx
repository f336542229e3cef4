import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import {
  selectOrderConflictWarningModal,
  setOrderConflictWarningModalVisibility,
} from '@/dashboard/data/ordering/warningModalsSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { OrderConflictModal } from './OrderConflictModal';

export function OrderConflictWarningModal() {
  const dispatch = useV3Dispatch();
  const { code, isOrderConflictModalVisible, meta } = useV3Selector(selectOrderConflictWarningModal);
  const onClose = () => dispatch(setOrderConflictWarningModalVisibility({ isVisible: false }));
  const onViewOrder = () => {
    onClose();
    // The tab would otherwise show the list that it showed last.
    navigate(PAGE_NAME.orders, { tab: 'upcoming' });
  };
  return (
    <OrderConflictModal
      buttonLabel="View Order"
      code={code}
      isVisible={isOrderConflictModalVisible}
      meta={meta}
      onButtonClick={onViewOrder}
      onClose={onClose}
    />
  );
}
