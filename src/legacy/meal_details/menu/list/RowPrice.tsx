import { getItemPrices, getPriceVisibility } from '../../../ordering/item/itemPricing';
import { MealItemPrice } from '../../../ordering/item/MealItemPrice';
import { useOrderModalBreakdownWithoutTransactionFee } from '../../../ordering/item/useOrderModalSubsidy';
import { selectIsPantrioAdmin } from '../../../state/app/user';
import type { PantrioItem, PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { useLegacySelector } from '../../../state/store';

interface RowPriceProps {
  canOrderMore: boolean;
  item: PantrioItem;
  meal: PantrioMeal;
}

/** A separate component, because each new total of the order changes all prices, but nothing else in the rows. */
export function RowPrice({ canOrderMore, item, meal }: RowPriceProps) {
  const subsidy = useOrderModalBreakdownWithoutTransactionFee();
  const isUserCompanyAdmin = useLegacySelector(selectIsPantrioAdmin);
  const { showBuyInPrice, showPrice } = getPriceVisibility({
    isUserCompanyAdmin,
    meal,
    subsidyRule: subsidy.subsidyRule,
  });
  if (!showPrice) return null;
  const { pantrioShowPricesFullyLoaded } = meal;
  return (
    <MealItemPrice
      {...getItemPrices({ ...subsidy, canOrderMore, isUserCompanyAdmin, item, pantrioShowPricesFullyLoaded })}
      isOrderTotalLoading={subsidy.isOrderTotalLoading}
      showBuyInPrice={showBuyInPrice}
    />
  );
}
