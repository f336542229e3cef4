import { getItemPrices, getPriceVisibility } from '../../../ordering/item/itemPricing';
import { MealItemPrice } from '../../../ordering/item/MealItemPrice';
import { useOrderModalBreakdownWithoutTransactionFee } from '../../../ordering/item/useOrderModalSubsidy';
import type { PantrioItem, PantrioMeal } from '../../../state/pantrio/pantrioRecords';

interface RowPriceProps {
  canOrderMore: boolean;
  item: PantrioItem;
  meal: PantrioMeal;
}

/** Every price follows the order's total. Apart from its row, it is all that a new total draws. */
export function RowPrice({ canOrderMore, item, meal }: RowPriceProps) {
  const subsidy = useOrderModalBreakdownWithoutTransactionFee();
  const { showBuyInPrice, showPrice } = getPriceVisibility({ meal, subsidyRule: subsidy.subsidyRule });
  if (!showPrice) return null;
  const { pantrioShowPricesFullyLoaded } = meal;
  return (
    <MealItemPrice
      {...getItemPrices({ ...subsidy, canOrderMore, item, pantrioShowPricesFullyLoaded })}
      isOrderTotalLoading={subsidy.isOrderTotalLoading}
      showBuyInPrice={showBuyInPrice}
    />
  );
}
