export const ORDERS_TABS_ENUM = { upcoming: 'upcoming', past: 'past', invoices: 'invoices' } as const;

export const ORDERS_TABS = [
  { label: 'Upcoming', value: ORDERS_TABS_ENUM.upcoming },
  { label: 'Past', value: ORDERS_TABS_ENUM.past },
  { label: 'Invoices', value: ORDERS_TABS_ENUM.invoices },
] as const;
