import { useState } from 'react';
import { shallowEqual } from 'react-redux';

import { useDishPage } from '@/dashboard/common/dishPage';
import type { MenuItem } from '@/dashboard/state/records';
import { shortenString } from '@/dashboard/state/texts';
import { useV3Selector } from '@/dashboard/state/v3State';
import { triggerVibration } from '@/ui/haptics';
import {
  selectIsItemBeingOrdered,
  selectIsItemBeingSaved,
  selectShowNameOnBoxes,
  selectUserOrder,
} from './orderingRules';

const LONGEST_NAME = 8;

/** The name on a dish's boxes, and the drawer that changes it. */
export function useNameOnItemState(item: MenuItem) {
  const page = useDishPage();
  const [showModal, setShowModal] = useState(false);
  const state = useV3Selector(
    (store) => ({
      // An unsaved change of the quantity would get lost or undo the new names.
      isPlacingOrderLoading:
        selectIsItemBeingSaved(store, page, item) || selectIsItemBeingOrdered(store, page, item),
      showNameOnBoxes: selectShowNameOnBoxes(store, page, item),
      userOrder: selectUserOrder(store, page, item) ?? null,
    }),
    shallowEqual,
  );
  const [onlyName, ...others] = state.userOrder?.names ?? [];
  return {
    ...state,
    handleClose: () => setShowModal(false),
    handleOnItemClick: () => {
      triggerVibration();
      setShowModal(true);
    },
    nameToDisplayOnItemCard:
      onlyName === undefined || others.length > 0 ? 'Names' : shortenString(onlyName, LONGEST_NAME),
    showModal,
  };
}
