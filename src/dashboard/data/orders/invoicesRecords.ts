/** Charges to the user's card and to the office. Money is in whole cents. */

export type TransactionId = number | string;

export interface UserTransaction {
  transactionId: TransactionId;
  chargeDate: string | null;
  amount: number;
  status: 'succeeded' | 'pending' | 'failed';
}

export interface UserTransactionDetail {
  transactionId: TransactionId;
  chargeDate: string | null;
  /** The description looks like "(Lunch) Grilled Bowl, 2". */
  lineItems: { mealId: number; description: string; totalCharge: number }[];
}

export interface TransactionMeal {
  id: number;
  time: string;
  timezone: string;
  mealType: string;
  /** The culinary partner's name. */
  vendor: string;
}

/** A settled transaction of a meal at the office. */
export interface LocationTransaction {
  transactionId: TransactionId;
  transactionDate: string;
  amount: number;
  status: 'delivered' | 'pending';
  /** An adjustment has no details. */
  quoteType: 'adjustment' | 'billable';
  meal: Omit<TransactionMeal, 'id'>;
}

export interface EmployeeOrder {
  isGuest?: boolean;
  userName: string;
  userEmail: string;
  numItemsOrdered: number;
}

export interface BilledOrder extends EmployeeOrder {
  userTotal: number;
  subsidizedAmount: number;
}

export interface LocationTransactionDetail {
  meal: TransactionMeal;
  userOrders: BilledOrder[];
}

/** A meal of the month that hasn't been charged yet. */
export interface PendingTransactionMeal extends TransactionMeal {
  numItemsOrdered: number;
  userOrders?: (EmployeeOrder & { itemsOrdered: { quantity: number; name: string }[] })[];
}
