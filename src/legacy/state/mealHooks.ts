import { useSelector } from 'react-redux';

import type { LegacyUser, Product } from './app/user';

interface LocationRequest {
  user: LegacyUser;
  context: Product;
  locationId: number | string;
}

/** The user's location of this product with the id from the route. */
export const useGetLocation = ({ user, context, locationId }: LocationRequest) =>
  user.product_context_data[context]?.company.locations.find(
    ({ id }) => id === Number.parseInt(String(locationId), 10),
  );

type SessionRatings = Partial<Record<string, Record<string, { id?: number } | null | undefined>>>;

interface StateWithRatings {
  dashboard: {
    APP: { user: LegacyUser; client_session_ratings?: Partial<Record<Product, SessionRatings>> };
  };
}

interface Meal {
  id: number | string | null;
  /** An instant as ISO 8601 text. */
  time: string;
}

const isServed = ({ time }: Meal) => Date.parse(time) <= Date.now();

/** Whether ratings of a meal are visible: to administrators once it was served, to others once they have rated it. */
export function useHasValidClientSessionRatings({
  meal,
  productContext,
}: {
  meal: Meal;
  productContext: Product;
}): boolean {
  const { client_session_ratings, user } = useSelector((state: StateWithRatings) => state.dashboard.APP);
  if (!isServed(meal)) return false;
  if (user.product_context_data[productContext]?.is_company_admin) return true;
  if (meal.id === null) return false;
  const ratings = client_session_ratings?.[productContext]?.[meal.id] ?? {};
  return Object.values(ratings).some((rating) => Boolean(rating?.id));
}
