import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { makePantrioItem, makePantrioOrderLine } from '../../testing/pantrioMakers';
import { reloadInProgressOrder, updateItemQuantityForInProgressOrder } from './orderEditing';
import { loadMealDetail } from './orderLoading';
import { mealPageClosed } from './orderModalSlice';
import {
  getMealRequest,
  getSubsidyRequest,
  NOW,
  openMeal,
  serveMeals,
  TOTAL,
  wireMeal,
  wireSubsidy,
  wireTotal,
} from './testing/openMeal';

const setQuantity = (itemId: number, newQuantity: number) =>
  updateItemQuantityForInProgressOrder({ itemId, newQuantity });
const wait = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => jest.useFakeTimers({ now: NOW }));

describe('the subsidy left', () => {
  const scene = { answers: { [getSubsidyRequest(12)]: wireSubsidy(500) }, order: [makePantrioOrderLine()] };

  test("is calculated from the order, so that rounding doesn't add up", async () => {
    const { dispatch, modal } = await openMeal(scene);
    const leftAfter = (itemId: number, quantity: number) => {
      dispatch(setQuantity(itemId, quantity));
      return modal().subsidyAmountRemaining;
    };
    expect([leftAfter(1, 2), leftAfter(1, 1), leftAfter(1, 0), leftAfter(2, 3)]).toEqual([0, 500, 1500, 300]);
    expect(modal().inProgressOrder).toEqual([makePantrioOrderLine({ itemId: 2, quantity: 3 })]);

    dispatch(reloadInProgressOrder());
    expect(modal()).toMatchObject({
      inProgressOrder: scene.order,
      order: scene.order,
      subsidyAmountRemaining: 500,
    });
  });

  test('comes from the totals if the subsidy is partial', async () => {
    const subsidy = { canOrderInMeal: true, subsidyPct: 70, subsidyType: 'partial_percentage' } as const;
    const { dispatch, modal } = await openMeal({ ...scene, meal: { userSubsidyInformation: subsidy } });
    dispatch(setQuantity(2, 1));
    expect(modal().subsidyAmountRemaining).toBe(500);
  });
});

describe('the totals', () => {
  test('are busy from the first tap, and quick taps make one request', async () => {
    const { answers, bodiesOf, dispatch, modal } = await openMeal();
    answers[TOTAL] = wireTotal(1500);
    for (const quantity of [1, 2, 3]) {
      dispatch(setQuantity(1, quantity));
      expect(modal().orderTotalBreakdown).toEqual({ busy: true, total: 0 });
      await wait(200);
    }
    await wait(50);
    expect(bodiesOf(TOTAL).slice(1)).toEqual([{ items: [{ item_id: 1, quantity: 3 }], meal_id: 12 }]);
    expect(modal().orderTotalBreakdown).toEqual({ busy: false, total: 1500 });
  });

  test('ignore an answer for older lines, before and after the one that fits', async () => {
    const { answers, dispatch, modal } = await openMeal();
    const held = [heldAnswer(), heldAnswer(), heldAnswer()];
    for (const [index, { answer }] of held.entries()) {
      answers[TOTAL] = answer;
      dispatch(setQuantity(1, index + 1));
      await wait(250);
    }
    const totalsAfter = async (index: number) => {
      held[index]!.send(wireTotal(index + 1));
      await wait(0);
      return modal().orderTotalBreakdown;
    };
    expect(await totalsAfter(0)).toEqual({ busy: true, total: 0 });
    expect(await totalsAfter(2)).toEqual({ busy: false, total: 3 });
    expect(await totalsAfter(1)).toEqual({ busy: false, total: 3 });
  });

  test("ignore another meal's answer for the same lines", async () => {
    const late = heldAnswer();
    const { answers, modal, open } = serveMeals({ answers: { [TOTAL]: late.answer } });
    void open(12);
    await wait(0);
    answers[TOTAL] = wireTotal(13);
    await open(13);
    late.send(wireTotal(12));
    await wait(0);
    expect(modal().orderTotalBreakdown.total).toBe(13);
  });

  test('stay beside changes when the meal loads again, until a price is another', async () => {
    const order = [makePantrioOrderLine(), makePantrioOrderLine({ itemId: 2 })];
    const { answers, bodiesOf, dispatch } = await openMeal({ order });
    dispatch(setQuantity(1, 2));
    await wait(250);
    await dispatch(loadMealDetail({ mealId: 12 }));
    expect(bodiesOf(TOTAL)).toHaveLength(2);
    answers[getMealRequest(12)] = wireMeal({ items: [makePantrioItem({ id: 2 })] });
    await dispatch(loadMealDetail({ mealId: 12 }));
    expect(bodiesOf(TOTAL)).toHaveLength(3);
  });

  test('of a saved dish that is taken out and picked again are those from before', async () => {
    const order = [makePantrioOrderLine({ namesOnBoxes: ['Ann'] }), makePantrioOrderLine({ itemId: 2 })];
    const { bodiesOf, dispatch } = await openMeal({ order });
    for (const quantity of [0, 1]) dispatch(setQuantity(1, quantity));
    await wait(250);
    const [saved, edited] = bodiesOf(TOTAL);
    expect(edited).toEqual(saved);
  });

  test('are loaded again when the edits are discarded', async () => {
    const { answers, bodiesOf, dispatch, modal } = await openMeal();
    dispatch(setQuantity(1, 2));
    answers[TOTAL] = wireTotal(7);
    dispatch(reloadInProgressOrder());
    await wait(1000);
    expect(bodiesOf(TOTAL).slice(1)).toEqual([{ items: [], meal_id: 12 }]);
    expect(modal().orderTotalBreakdown).toEqual({ busy: false, total: 7 });
  });

  test.each([refusal(500), { results: {} }])(
    'stay busy after a failure and are requested less and less often, down to once a minute (%#)',
    async (failure) => {
      const { answers, bodiesOf, errors, modal } = await openMeal({ answers: { [TOTAL]: failure } });
      for (const pause of [3, 6, 12, 24, 48, 60, 60]) {
        const { length } = bodiesOf(TOTAL);
        await wait(pause * 1000 - 1);
        expect(bodiesOf(TOTAL)).toHaveLength(length);
        await wait(1);
        expect(bodiesOf(TOTAL)).toHaveLength(length + 1);
      }
      expect(modal().orderTotalBreakdown).toEqual({ busy: true });
      answers[TOTAL] = wireTotal(7);
      await wait(180_000);
      expect(bodiesOf(TOTAL)).toHaveLength(9);
      expect(modal().orderTotalBreakdown).toEqual({ busy: false, total: 7 });
      expect(errors()).toHaveLength(1);
    },
  );

  test.each<[string, number, (page: ReturnType<typeof serveMeals>) => unknown]>([
    ['the meal closes', 0, ({ open }) => open()],
    ['its screen goes', 0, ({ dispatch }) => dispatch(mealPageClosed({ mealId: 12 }))],
    ["another meal's screen goes", 2, ({ dispatch }) => dispatch(mealPageClosed({ mealId: 13 }))],
  ])('when %s, %i more requests follow', async (_what, count, leave) => {
    const page = await openMeal({ answers: { [TOTAL]: refusal(500) } });
    page.dispatch(setQuantity(1, 1));
    await leave(page);
    await wait(4000);
    expect(page.bodiesOf(TOTAL).slice(1)).toHaveLength(count);
  });

  test('are not requested if the screen has closed while the meal was loading', async () => {
    const { bodiesOf, dispatch, open } = serveMeals();
    const opening = open(12);
    dispatch(mealPageClosed({ mealId: 12 }));
    await opening;
    expect(bodiesOf(TOTAL)).toEqual([]);
  });
});
