/** Whether the day's meals are at the place that the user is viewing. */
export interface DayPlaces {
  isOffSchedule?: boolean;
  noMealServiceForTheScheduledLocation?: boolean;
  noMealServiceForTheSelectedLocation?: boolean;
  userOrderForDay?: unknown[];
}

interface Notice {
  text: string;
  /** The last words, which are the link. */
  link: string;
  leadsTo: 'none' | 'orders' | 'primaryLocation';
}

export function getElsewhereNotice({
  isOffSchedule = false,
  noMealServiceForTheScheduledLocation = false,
  noMealServiceForTheSelectedLocation = false,
  userOrderForDay = [],
}: DayPlaces): Notice | null {
  const hasOrders = userOrderForDay.length > 0;
  if (noMealServiceForTheSelectedLocation) {
    return hasOrders
      ? {
          text: 'You have an order at another location for this day. Check your order',
          link: 'here',
          leadsTo: 'orders',
        }
      : {
          text: 'There is no food service on this day for this location, but you have available meal(s) at',
          link: 'another location',
          leadsTo: 'none',
        };
  }
  if (!noMealServiceForTheScheduledLocation) return null;
  if (hasOrders) {
    return {
      text: 'You have an order outside your scheduled office hours. Check your order',
      link: 'here',
      leadsTo: 'orders',
    };
  }
  if (isOffSchedule) return null;
  return {
    text: 'There is no food service on this day for your schedule, but you have available meal(s) at',
    link: 'primary location',
    leadsTo: 'primaryLocation',
  };
}
