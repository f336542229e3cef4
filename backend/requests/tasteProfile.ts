/*
 * Answers the questions of the taste profile about a person, a company or an office, from the
 * figures that `statistics` and `tastes` work out. The handlers mainly select, order, shorten and
 * rename rows for the API. Two addresses serve two kinds of request: with a `start` parameter they
 * pass the call on to the functions in `legacy`, otherwise they build the answer here. Routes made
 * with `officeRoute` receive the office as a second argument, while the others compare the id in
 * the path with the person's own ids.
 */
import type { Call, Route } from '../http/router';
import { notFound, ok, refuse, route } from '../http/router';
import { pictureAddress } from '../pictures/addresses';
import { companiesOf } from '../world/accounts';
import { partnerOf } from '../world/dishes';
import { companyOf, locations } from '../world/places';
import type { PartnerFigures } from '../world/statistics';
import {
  dishesOfOffice,
  partnersOfOffice,
  partnersOfPerson,
  restrictionsOfOffice,
  surveysOfOffice,
} from '../world/statistics';
import { officeTastes, opinionsOf } from '../world/tastes';
import { topDishes } from './legacy/overview';
import { recentThumbs } from './legacy/ratings';
import { officeRoute } from './officeRoute';

/**
 * Without a limit the whole list is returned. A limit that is not a number gives an empty list,
 * because `slice` treats NaN as 0.
 */
const limited = <Row>(rows: Row[], query: URLSearchParams) =>
  rows.slice(0, Number(query.get('limit') ?? rows.length));

function partnerList({ origin }: Call, rows: PartnerFigures[]) {
  return ok(
    rows.map(({ lastServed, meals, partner, ratings, score }) => ({
      id: partner.id,
      name: partner.name,
      description: partner.description,
      image: pictureAddress(origin, 'partners', partner.slug),
      last_served: lastServed,
      total_meals: meals,
      total_ratings: ratings,
      avg_savorix_score: score,
    })),
  );
}

export const tasteProfileRoutes: Route[] = [
  route('GET /api/v4/recent_user_item_feedback', (call) => {
    const { world, person, query, origin } = call;
    // This has to come before `is_positive` is read, as the requests with `start` get an answer of
    // another form, without a `results` wrapper added here.
    if (query.has('start')) return ok(recentThumbs(call));
    // A request without `is_positive` gets the dislikes, just as one with `false` does.
    const wantsLikes = query.get('is_positive') === 'true';
    const opinions = opinionsOf(world, person).filter(({ isPositive }) => isPositive === wantsLikes);
    return ok(
      limited(opinions, query).map(({ dish, ratedAt }) => ({
        menu_item: { name: dish.name, image_url: pictureAddress(origin, 'dishes', dish.slug) },
        timestamp: ratedAt,
      })),
    );
  }),
  route('GET /api/v4/catering/users/:id/top_vendors', (call) =>
    call.params[0] === String(call.person.id)
      ? partnerList(call, partnersOfPerson(call.world, call.person, Number(call.query.get('address_id'))))
      : notFound,
  ),
  route('GET /api/v4/catering/company/:id/', ({ params, person }) => {
    // Only the person's own companies are searched, so any other company gives a 404 even if it
    // exists.
    const company = companiesOf(person).find(({ id }) => String(id) === params[0]);
    if (!company) return notFound;
    // These are all the offices of the company, including those where the person has no
    // membership.
    const offices = locations.filter(({ companyId }) => companyId === company.id);
    return ok({
      id: String(company.id),
      name: company.name,
      locations: offices.map(({ id, name }) => ({ id, label: name })),
    });
  }),
  officeRoute('top_vendors', (call, { id }) => partnerList(call, partnersOfOffice(call.world, id))),
  officeRoute('location_info', ({ world }, { id }) => ok({ results: surveysOfOffice(world, id) })),
  officeRoute('top_tags', ({ world, query }, { id }) => {
    // The highest percentage comes first. `toSorted` returns a copy and leaves the list from
    // `officeTastes` as it was.
    const rows = officeTastes(world, id, Number(query.get('category'))).toSorted(
      (a, b) => b.percentage - a.percentage,
    );
    return ok({
      results: rows.map(({ tag, percentage }) => ({ id: tag.id, name: tag.name, scaled_pct: percentage })),
    });
  }),
  officeRoute('top_menu_items', (call, { id }) => {
    const { world, query, origin } = call;
    if (query.has('start')) return ok({ results: topDishes(call, id) });
    // Only the exact value `1` asks for the disliked dishes. The limit is applied afterwards, so
    // it cuts the list in the order chosen here.
    const rows = dishesOfOffice(world, id, query.get('reverse') === '1' ? 'dislikes' : 'likes');
    const results = limited(rows, query).map(({ dish, dislikes, lastRatedAt, likes }) => ({
      name: dish.name,
      image_url: pictureAddress(origin, 'dishes', dish.slug),
      timestamp: lastRatedAt.toISOString(),
      vendor_name: partnerOf(dish.partnerId).name,
      like_count: likes,
      dislike_count: dislikes,
    }));
    return ok({ results });
  }),
  officeRoute('dietary_allergen_info', ({ world, person }, { companyId, id }) => {
    // Both conditions must hold for the same membership: an administrator of one company who is an
    // ordinary member of another does not count as administrator there.
    const administers = person.memberships.some(
      (place) => place.companyId === companyId && place.isAdministrator,
    );
    // The restriction applies only in companies that set `restrictsData`; elsewhere the figures
    // are open to members without the administrator's role.
    if (companyOf(companyId).restrictsData && !administers) {
      return refuse(403, { detail: 'Only administrators may see this.' });
    }
    const results = restrictionsOfOffice(world, id).map(({ count, percentage, tag }) => ({
      tag: tag.name,
      tag_count: count,
      tag_pct: percentage,
      category: tag.category,
    }));
    return ok({ results });
  }),
];
