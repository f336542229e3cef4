import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { SUBSIDY_TYPE } from '@/core/enums';
import { ENTREE_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import { changeOrderModal, type PantrioOrderModal } from '../../state/pantrio/order/orderModalSlice';
import { makeLegacyStore } from '../../state/testing/makeLegacyStore';
import { makePantrioItem, makePantrioMeal, makePantrioOrderLine } from '../../state/testing/pantrioMakers';
import { SubsidyProgressWrapper } from './SubsidyProgressWrapper';

const [ENTREE, SIDE] = [1, 2];
const price = { base: 200, effective: 200, priceWithServiceFees: 200 };
const meal = makePantrioMeal({
  items: [makePantrioItem({ id: ENTREE, tags: [ENTREE_TAG_ID] }), makePantrioItem({ id: SIDE, price })],
});

const amounts = {
  lowestLevelSubsidyRuleAmount: 1000,
  subsidyAmount: 2400,
  subsidyRemaining: 2400,
  userBuyIn: 0,
};

function show(modal: Partial<PantrioOrderModal>, hide_subsidy_used = false, itemId = ENTREE) {
  const store = makeLegacyStore({ company: { hide_subsidy_used } });
  store.dispatch(changeOrderModal(modal));
  render(
    <Provider store={store}>
      <SubsidyProgressWrapper
        inProgressOrder={[makePantrioOrderLine({ itemId })]}
        meal={meal}
        originalOrder={[]}
      />
    </Provider>,
  );
}

test.each([
  ['more than the lowest rule is left', false, 1200, ENTREE, '0%'],
  ['a quarter is left', false, 250, ENTREE, '75%'],
  ['what is left buys nothing', false, 100, ENTREE, 'You used your entire subsidy for your Wednesday Lunch'],
  ['a hidden subsidy, with an entree', true, 250, ENTREE, 'You can order an additional Side'],
  ['a hidden subsidy, with a side', true, 1200, SIDE, 'You can order an additional Entree'],
  ['a hidden subsidy that is used up', true, 100, ENTREE, 'Order Complete'],
])('%s', (_name, hidesSubsidy, subsidyRemaining, itemId, text) => {
  const subsidyRule = { ...meal.userSubsidyInformation, ...amounts, subsidyRemaining };
  show({ subsidyRule }, hidesSubsidy, itemId);
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('a partial subsidy shows no percentage until the backend has answered for the lines', () => {
  const subsidyRule = { ...amounts, subsidyType: SUBSIDY_TYPE.partialPercentage };
  show({ orderTotalBreakdown: { busy: true }, subsidyRule });
  expect(screen.getByText('Subsidy Used:')).toBeOnTheScreen();
  expect(screen.queryByText(/%/)).not.toBeOnTheScreen();
});
