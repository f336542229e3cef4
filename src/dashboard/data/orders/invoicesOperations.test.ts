import { inBackground } from '@/core/http/inBackground';
import { getMonthYearFromDate } from '@/core/values/dates';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { selectHeaderSelectedLocationId } from '@/dashboard/state/user/headerSlice';
import {
  chooseOffice,
  closeMyTransactionsTransactionDetailModal as closeInvoice,
  openMyTransactionsTransactionDetailModal as openInvoice,
  openPendingTransactionModal,
  setInvoicesTab,
  setMyTransactionsSelectedMonthYear,
  setOfficeTransactionsSelectedMonthYear,
  setUpOfficeTransactions,
} from './invoicesOperations';
import {
  selectHasListFailed,
  selectMyTransactionsState,
  selectOfficeTransactionsState,
} from './invoicesSelectors';
import type { InvoiceList } from './invoicesSlice';

const NOW = getMonthYearFromDate(Date.now());
const [MAY, JUNE] = [
  { month: 5, year: 2024 },
  { month: 6, year: 2024 },
];
const SWITCH = 'POST /api/v4/catering/switch_selected_company_person';
const mine = ({ month, year } = MAY) => `GET /api/v4/pantrio/me/transactions?month=${month}&year=${year}`;
const invoice = (id: number) => `GET /api/v4/pantrio/me/transactions/${id}`;
const past = (id: number, { month, year } = MAY) =>
  `GET /api/v4/pantrio/location/transactions?address_id=${id}&month=${month}&year=${year}`;
const pending = (id: number) =>
  `GET /api/v4/pantrio/pending_transactions?address_id=${id}&month=${NOW.month}&year=${NOW.year}`;
const office = (locationId: number) => ({ companyId: 3, companyPersonId: locationId * 10, locationId });

function start() {
  const store = makeStore();
  const hasFailed = (list: InvoiceList) => selectHasListFailed(store.getState(), list);
  return {
    dispatch: store.dispatch,
    errors: () => selectAppErrors(store.getState()).map(({ name }) => name),
    my: () => ({ ...selectMyTransactionsState(store.getState()), hasFailed: hasFailed('mine') }),
    officeId: () => selectHeaderSelectedLocationId(store.getState()),
    offices: () => ({ ...selectOfficeTransactionsState(store.getState()), hasFailed: hasFailed('pending') }),
  };
}

const endings: [string, unknown][] = [
  ['answer', [{ transaction_id: 1 }]],
  ['failure', refusal(500)],
];

describe('my invoices', () => {
  test('a failed load is marked without a toast until one succeeds, and the selected month is not loaded again', async () => {
    const { dispatch, errors, my } = start();
    const sent = serve({ [mine()]: [{ charge_date: null, transaction_id: 7 }] });
    await dispatch(setInvoicesTab());
    expect(my()).toMatchObject({ busy: false, hasFailed: true });
    expect(errors()).toEqual([]);

    await dispatch(setMyTransactionsSelectedMonthYear(MAY));
    await dispatch(setMyTransactionsSelectedMonthYear({ ...MAY }));
    expect(my()).toMatchObject({ hasFailed: false, transactions: [{ chargeDate: null, transactionId: 7 }] });
    expect(sent.map(({ request }) => request)).toEqual([mine(NOW), mine()]);
  });

  test.each(endings)("an earlier month's %s changes nothing", async (_, ending) => {
    const { dispatch, errors, my } = start();
    const [may, june] = [heldAnswer(), heldAnswer()];
    serve({ [mine(MAY)]: may.answer, [mine(JUNE)]: june.answer });
    const loads = [MAY, JUNE].map((month) => dispatch(setMyTransactionsSelectedMonthYear(month)));
    may.send(ending);
    await loads[0];
    expect(my()).toMatchObject({ busy: true, hasFailed: false, transactions: [] });
    june.send([{ transaction_id: 2 }]);
    await loads[1];
    expect(my()).toMatchObject({ busy: false, transactions: [{ transactionId: 2 }] });
    expect(errors()).toEqual([]);
  });
});

describe('the invoice drawer', () => {
  test.each([
    ['answer', 'it is closed', { transaction_id: 1 }, null],
    ['failure', 'it is closed', refusal(500), null],
    ['answer', 'another is open', { transaction_id: 1 }, 2],
    ['failure', 'another is open', refusal(500), 2],
  ])('ignores a late %s when %s', async (_, __, ending, other) => {
    const { dispatch, errors, my } = start();
    const first = heldAnswer();
    serve({ [invoice(1)]: first.answer, [invoice(2)]: { transaction_id: 2, line_items: [] } });
    const load = dispatch(openInvoice(1));
    dispatch(closeInvoice());
    if (other) await dispatch(openInvoice(other));
    first.send(ending);
    await load;
    expect(my().transactionDetailModal).toEqual({
      busy: false,
      transaction: other && { transactionId: other, lineItems: [] },
      visible: other !== null,
    });
    expect(errors()).toEqual([]);
  });

  test('closes when its invoice fails', async () => {
    const { dispatch, errors, my } = start();
    serve({});
    await dispatch(openInvoice(1));
    expect(my().transactionDetailModal.visible).toBe(false);
    expect(errors()).toEqual(['pantrio get user transaction details']);
  });
});

describe('office invoices', () => {
  test('a month is only stored until there is an office, and meals in progress are always of this month', async () => {
    const { dispatch } = start();
    const sent = serve({ [SWITCH]: {} });
    await dispatch(setOfficeTransactionsSelectedMonthYear(MAY));
    await dispatch(setUpOfficeTransactions());
    await dispatch(chooseOffice(office(12)));
    await dispatch(setUpOfficeTransactions());
    await dispatch(setOfficeTransactionsSelectedMonthYear(JUNE));
    expect(sent.map(({ request }) => request)).toEqual([SWITCH, past(12), pending(12), past(12, JUNE)]);
  });

  test("meals in progress stay after a failed load, which shows a toast, but not under another office's name", async () => {
    const { dispatch, errors, offices } = start();
    serve({ [SWITCH]: {}, [pending(12)]: { results: [{ id: 5 }] } });
    await dispatch(chooseOffice(office(12)));
    await dispatch(setUpOfficeTransactions());
    serve({ [SWITCH]: {}, [pending(12)]: { detail: 'No list' } });
    // During an outage this load is repeated in the background. The first repetition replaces the load that the user
    // waits for.
    void dispatch(setUpOfficeTransactions());
    for (const repetition of [1, 2]) {
      await dispatch(inBackground(setUpOfficeTransactions()));
      expect([repetition, errors().length]).toEqual([repetition, 1]);
    }
    expect(offices()).toMatchObject({ hasFailed: true, pendingTransactions: [{ id: 5 }] });
    await dispatch(chooseOffice(office(13)));
    await dispatch(setUpOfficeTransactions());
    expect(offices()).toMatchObject({ hasFailed: true, pendingTransactions: [] });
    expect(errors()).toHaveLength(1);
  });

  test('an open meal stays through a reload, but closes when the office changes', async () => {
    const { dispatch, offices } = start();
    serve({ [SWITCH]: {}, [pending(12)]: { results: [{ id: 5 }] } });
    await dispatch(chooseOffice(office(12)));
    await dispatch(setUpOfficeTransactions());
    dispatch(openPendingTransactionModal(5));
    await dispatch(setUpOfficeTransactions());
    expect(offices().pendingTransactionDetailModal).toEqual({ meal: { id: 5 }, visible: true });
    await dispatch(chooseOffice(office(13)));
    await dispatch(setUpOfficeTransactions());
    expect(offices().pendingTransactionDetailModal).toEqual({ meal: null, visible: false });
  });

  test("an earlier office's answers change nothing", async () => {
    const { dispatch, offices } = start();
    const [charges, meals] = [heldAnswer(), heldAnswer()];
    serve({
      [SWITCH]: {},
      [past(12, NOW)]: charges.answer,
      [past(13, NOW)]: [],
      [pending(12)]: meals.answer,
      [pending(13)]: { results: [] },
    });
    await dispatch(chooseOffice(office(12)));
    const first = dispatch(setUpOfficeTransactions());
    await dispatch(chooseOffice(office(13)));
    await dispatch(setUpOfficeTransactions());
    charges.send([{ transaction_id: 1 }]);
    meals.send({ results: [{ id: 5 }] });
    await first;
    expect(offices()).toMatchObject({ pastTransactions: [], pendingTransactions: [] });
  });

  test('a refused office is reported, unless another has been chosen since', async () => {
    const { dispatch, errors, officeId } = start();
    const first = heldAnswer();
    const answers = [first.answer, {}, refusal(500)];
    serve({ [SWITCH]: () => answers.shift() });
    const overtaken = dispatch(chooseOffice(office(12)));
    await dispatch(chooseOffice(office(13)));
    first.send(refusal(500));
    await overtaken;
    expect(errors()).toEqual([]);
    await dispatch(chooseOffice(office(14)));
    expect([officeId(), errors().length]).toEqual([13, 1]);
  });
});
