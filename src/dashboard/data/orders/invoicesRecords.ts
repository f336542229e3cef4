/** Charges to the user's card and to the office. Money is in whole cents. */

export interface UserTransaction {
  transactionId: number | string;
  chargeDate: string | null;
  amount: number;
  status: 'succeeded' | 'pending' | 'failed';
}

export interface UserTransactionDetail {
  transactionId: number | string;
  chargeDate: string | null;
  /** The description looks like "(Lunch) Grilled Bowl, 2". */
  lineItems: { mealId: number; description: string; totalCharge: number }[];
}

/** A settled transaction of a meal at the office. `vendor` is the culinary partner's name. */
export interface LocationTransaction {
  transactionId: number | string;
  transactionDate: string;
  amount: number;
  meal: { mealType: string; timezone: string; vendor: string };
}

/** A meal of the month that hasn't been charged yet. */
export interface PendingTransactionMeal {
  id: number;
  time: string;
  timezone: string;
  mealType: string;
  vendor: string;
  numItemsOrdered: number;
  userOrders?: {
    userName: string;
    userEmail: string;
    numItemsOrdered: number;
    itemsOrdered: { quantity: number; name: string }[];
  }[];
}
