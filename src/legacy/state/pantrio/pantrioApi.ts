import {
  ask,
  build_query,
  build_url,
  get,
  put,
  readAnswer,
  statusOf,
  type RequestOptions,
} from '@/core/http/http';
import { createOnce } from '@/core/http/lostAnswers';
import { camel_to_snake, snakeToCamel } from '@/core/values/keyCase';
import { isOrderConflict, type OrderConflict } from '@/dashboard/data/ordering/orderSavingApi';
import { readRefusalBody } from '@/dashboard/state/codedError';
import {
  formatDailyMealServicesOrders,
  formatMeal,
  formatMealOrder,
  formatMeals,
  formatSubsidyAmountUsed,
  formatUserOrders,
  formatWeeklySubsidyRules,
} from './pantrioFormatters';
import type {
  CompanyUserOrders,
  DailySubsidyUsed,
  MealServicesOrders,
  OrderTotalItem,
  PantrioMeal,
  PantrioOrderLine,
  PantrioOrderTotal,
  PantrioSubsidyUsed,
  WeeklyMealLimit,
  WeeklySubsidyUsed,
} from './pantrioRecords';
import { isSameOrder } from './rules/orderLines';

const PANTRIO = '/api/v4/pantrio';

interface Reading extends RequestOptions {
  signal?: AbortSignal;
}

interface OfMeal extends RequestOptions {
  mealId: number;
}

interface OfInterval extends Reading {
  start: string;
  end: string;
}

export interface OfLocation extends OfInterval {
  companyAddressId: number;
}

async function read<Body>(path: string, { cookies, signal }: Reading, context: string): Promise<Body> {
  return readAnswer<Body>(await get(build_url(path), { cookies }, signal), context);
}

async function readResults<Results>(path: string, options: Reading, context: string) {
  const { results } = await read<{ results?: Results | null }>(path, options, context);
  if (!results) throw new TypeError(`No results: ${context}`);
  return results;
}

const nameMeal = (mealId: number) => `unable to retrieve Pantrio meal ${mealId}`;

export async function getMeal(request: OfMeal & { noDisplayTags?: boolean }): Promise<PantrioMeal> {
  const path = `${PANTRIO}/meals/${request.mealId}?${request.noDisplayTags ? 'no_display_tags=1' : ''}`;
  return formatMeal(await read(path, request, nameMeal(request.mealId)));
}

/** Whether the backend has answered that this meal doesn't exist. A missing order or subsidy doesn't count. */
export const isMealGone = (error: unknown, mealId: number): boolean =>
  error instanceof Error && error.name === nameMeal(mealId) && statusOf(error) === 404;

export async function getMealOrder(request: OfMeal): Promise<PantrioOrderLine[]> {
  const path = `${PANTRIO}/meals/${request.mealId}/user_orders`;
  const context = `unable to retrieve Pantrio order for meal ${request.mealId}`;
  return formatMealOrder(await read(path, request, context));
}

function readAtLocation(path: string, subject: string, request: OfLocation): Promise<unknown[]> {
  const { companyAddressId, end, start } = request;
  return read(
    `${PANTRIO}/${path}${build_query({ start, end, address_id: companyAddressId })}`,
    request,
    `unable to retrieve Pantrio ${subject} between ${start} and ${end} for company address ${companyAddressId}`,
  );
}

export async function getMeals(request: OfLocation): Promise<PantrioMeal[]> {
  return formatMeals(await readAtLocation('meals', 'meals', request));
}

export async function getUserOrders(request: OfLocation): Promise<PantrioOrderLine[]> {
  return snakeToCamel(await readAtLocation('user_orders', 'orders', request));
}

export async function getOrderTotalBreakdown({
  cookies,
  items,
  mealId,
}: OfMeal & { items: readonly OrderTotalItem[] }): Promise<PantrioOrderTotal> {
  const described = items.map(({ itemId }) => `{itemId: ${itemId}, mealId: ${mealId}`).join(', ');
  const response = await ask(build_url(`${PANTRIO}/order_total`), camel_to_snake({ mealId, items }), {
    cookies,
  });
  const context = `unable to calculate order total for order [${described}]`;
  return snakeToCamel((await readAnswer<{ results: unknown }>(response, context)).results);
}

/** Thrown if a dish of the order has sold out. */
const SOLD_OUT = { showMenuItemSoldOutModal: true };

export const isSoldOut = (failure: unknown) => failure === SOLD_OUT;

const describeLine = ({ itemId, namesOnBoxes, quantity }: PantrioOrderLine) =>
  `\n{ itemId: ${itemId}, namesOnBoxes: [${namesOnBoxes.join(', ')}] quantity: ${quantity} }`;

async function putMealOrder(
  { cookies, mealId }: OfMeal,
  order: readonly PantrioOrderLine[],
): Promise<PantrioOrderLine[]> {
  const url = build_url(`${PANTRIO}/meals/${mealId}/user_orders`);
  const response = await put(url, camel_to_snake(order), { cookies });
  if (response.status === 409) {
    const refusal = await readRefusalBody<OrderConflict>(response);
    throw isOrderConflict(refusal) ? refusal : SOLD_OUT;
  }
  const context = `unable to save meal order for meal ${mealId}. Order: ${order.map(describeLine).join('')}`;
  return snakeToCamel(await readAnswer(response, context));
}

/**
 * Reads the stored order of the meal, changes it with `edit` and saves the result. The backend takes only the whole
 * order, and cancels each line that is missing. `isOrderConflict` and `isSoldOut` recognise refusals that have their
 * own dialog. After a lost answer, the save still succeeds if `edit` would change nothing more in the stored order.
 */
export function saveMealOrder({
  edit,
  ...meal
}: OfMeal & { edit: (stored: PantrioOrderLine[]) => PantrioOrderLine[] }): Promise<PantrioOrderLine[]> {
  const isSaved = (stored: PantrioOrderLine[]) => isSameOrder(stored, edit(stored));
  const putEdited = (stored: PantrioOrderLine[]) => putMealOrder(meal, edit(stored));
  return createOnce({
    key: `order of meal ${meal.mealId}`,
    create: async () => putEdited(await getMealOrder(meal)),
    find: async () => {
      const stored = await getMealOrder(meal);
      return isSaved(stored) ? stored : null;
    },
    change: async (stored) => (isSaved(stored) ? stored : putEdited(stored)),
  });
}

export async function getWeeklySubsidy(request: OfInterval): Promise<WeeklySubsidyUsed> {
  const path = `${PANTRIO}/weekly_subsidy_used${build_query({ start: request.start, end: request.end })}`;
  return formatWeeklySubsidyRules(await readResults(path, request, 'pantrio get weekly subsidy'));
}

export function getDailySubsidy(request: OfInterval): Promise<DailySubsidyUsed> {
  const path = `${PANTRIO}/daily_subsidy_used${build_query({ start: request.start, end: request.end })}`;
  return readResults(path, request, 'pantrio get daily subsidy');
}

export async function getWeeklyMealLimits(request: OfMeal): Promise<WeeklyMealLimit[]> {
  const path = `${PANTRIO}/weekly_meal_limits?meal=${request.mealId}`;
  return snakeToCamel(await readResults(path, request, 'pantrio get weekly meal limits'));
}

export async function getSubsidyAmountsUsed(request: OfMeal): Promise<PantrioSubsidyUsed> {
  const path = `${PANTRIO}/subsidy_used?meal=${request.mealId}`;
  const results = await readResults(path, request, 'pantrio get subsidy amount used');
  return formatSubsidyAmountUsed(snakeToCamel(results));
}

export async function getUserOrdersForCompany(
  request: RequestOptions & { companyId: number; startDate: string; endDate: string },
): Promise<CompanyUserOrders> {
  const { companyId, endDate, startDate } = request;
  const query = build_query({ company_id: companyId, start_date: startDate, end_date: endDate });
  const orders = await read(`/api/v5/user_orders${query}`, request, 'pantrio get user orders for company');
  return formatUserOrders(snakeToCamel(orders));
}

export async function getMealServicesOrders(
  request: OfInterval & { companyId: number },
): Promise<MealServicesOrders> {
  const query = build_query({
    company_id: request.companyId,
    start_date: request.start,
    end_date: request.end,
  });
  const path = `/api/v5/company_meal_service_user_has_ordered${query}`;
  return formatDailyMealServicesOrders(await read(path, request, 'pantrio get meal services orders'));
}
