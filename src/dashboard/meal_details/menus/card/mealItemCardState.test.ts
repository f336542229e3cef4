import { mealDetailsPage } from '@/dashboard/common/dishPage';
import { makePages, makeService } from '@/dashboard/menu/testing/pages';
import { makeDish, makeLocation } from '@/dashboard/state/testing/dishes';
import { selectCardState } from './mealItemCardState';

test.each([0, 2000])(
  'with %i cents of a full subsidy left, only an administrator has a place for prices',
  (remainingOrderableAmount) => {
    const hasPlace = [true, false].map((isCompanyAdmin) => {
      const item = makeDish({ isOpenForOrders: true, location: makeLocation({ isCompanyAdmin }) });
      const store = makePages({
        service: makeService({ items: [item], subsidy: { remainingOrderableAmount } }),
      });
      return selectCardState(store.getState(), mealDetailsPage, item).showBottomSection;
    });
    expect(hasPlace).toEqual([true, false]);
  },
);
