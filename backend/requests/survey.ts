/*
 * Serves the taste survey, the dish ratings given with it and the preferences derived from
 * ratings. Surveys and ratings are kept on the person's account: a POST adds to them, a PATCH
 * changes a survey in place, and both answer with the survey through `surveyAnswer`. The lists of
 * dishes come from the functions in `tastes` and share one form, made by `dishList`. A survey is
 * looked up only among the person's own, so another person's survey id gives a 404.
 */
import type { Call, Fields, Route } from '../http/router';
import { created, fields, notFound, ok, refuse, route, text } from '../http/router';
import { pictureAddress } from '../pictures/addresses';
import type { Account } from '../world/accounts';
import { companiesOf } from '../world/accounts';
import { now } from '../world/clock';
import type { Dish } from '../world/dishes';
import { dishes } from '../world/dishes';
import type { Survey } from '../world/surveys';
import { blankSurvey, surveyAmounts } from '../world/surveys';
import { allergens, dietary, idsAndNames, tagCategory } from '../world/tags';
import {
  dishesToSwipe,
  likedDishes,
  likesByTag,
  officeTastes,
  opinionsOf,
  recommendedDishes,
} from '../world/tastes';
import { nextId } from '../world/world';

function surveyAnswer(person: Account, survey: Survey) {
  // Worked out for each answer from the person's companies and not stored in the survey. One
  // company that asks for the budget is enough.
  const ask_willingness_to_pay = companiesOf(person).some((company) => company.asksBudget);
  return { ...survey, user: person.profileId, ask_willingness_to_pay };
}

const surveyList = ({ person }: Call) => ok(person.surveys.map((survey) => surveyAnswer(person, survey)));

/** Absent fields keep their value. */
function changeSurvey(survey: Survey, changes: Fields): void {
  // An empty client or status keeps the old value. For `saved_data` only null or an absent field
  // does, so `false` or 0 would replace it.
  survey.client = text(changes['client']) || survey.client;
  survey.status = text(changes['status']) || survey.status;
  survey.saved_data = changes['saved_data'] ?? survey.saved_data;
  for (const name of surveyAmounts) {
    const amount = changes[name];
    // Amounts sent as strings are ignored, and 0 is accepted.
    if (typeof amount === 'number') survey[name] = amount;
  }
}

function ownSurvey(person: Account, id: unknown): Survey | undefined {
  // The id comes from the path or the query as a string, hence the conversion. A query without the
  // parameter gives null, which matches no survey.
  return person.surveys.find((survey) => String(survey.id) === id);
}

function dishList({ origin }: Call, list: Dish[]) {
  return ok(
    list.map(({ id, name, slug }) => ({ id, name, image_href: pictureAddress(origin, 'dishes', slug) })),
  );
}

export const surveyRoutes: Route[] = [
  route('GET /cateringsurvey/dietary_restrictions', () =>
    ok({ allergen: idsAndNames(allergens), dietary: idsAndNames(dietary) }),
  ),
  route('GET /cateringsurvey/user_survey/', surveyList),
  route('GET /cateringsurvey/api/user_survey/', surveyList),
  // Creates a second survey beside an existing one, so that tests notice a request that was sent twice.
  route('POST /cateringsurvey/user_survey/', ({ world, person, body }) => {
    // The newer interface sends the profile's id, the older one the company person's.
    const ownIds = [person.profileId, ...person.memberships.map(({ companyPersonId }) => companyPersonId)];
    // The comparison is strict, so the id must arrive as a number. The first seeded person may
    // send 5001 for the profile or 7010 for the first company; the string "5001" is refused.
    if (!ownIds.some((id) => id === fields(body)['user']))
      return refuse(400, { user: ['This user is not you.'] });
    const survey = blankSurvey(nextId(world));
    changeSurvey(survey, fields(body));
    // The new survey goes to the end, because only the first one in the list counts.
    person.surveys = [...person.surveys, survey];
    return created(surveyAnswer(person, survey));
  }),
  route('PATCH /cateringsurvey/user_survey/:id/', ({ person, params, body }) => {
    const survey = ownSurvey(person, params[0]);
    if (!survey) return notFound;
    changeSurvey(survey, fields(body));
    return ok(surveyAnswer(person, survey));
  }),
  route('GET /cateringsurvey/filtered_items/', (call) =>
    dishList(call, dishesToSwipe(call.world, call.person)),
  ),
  route('GET /cateringsurvey/recommended_items/', (call) =>
    ownSurvey(call.person, call.query.get('user_survey'))
      ? dishList(call, recommendedDishes(call.world, call.person))
      : notFound,
  ),
  route('GET /cateringsurvey/item_likes_with_image/', (call) =>
    dishList(call, likedDishes(call.world, call.person)),
  ),
  route('POST /cateringsurvey/user_item_feedback', ({ world, person, body }) => {
    if (!Array.isArray(body)) return refuse(400, { detail: 'Expected a list of ratings.' });
    // Anything but a literal `true` counts as a dislike, and a missing multiplier weighs 1.
    const ratings = body.map(fields).map((entry) => ({
      dishId: Number(entry['menu_item']),
      isPositive: entry['is_positive'] === true,
      weight: Number(entry['feedback_multiplier'] ?? 1),
      ratedAt: now(world.clock).toISO() ?? '',
    }));
    // One unknown dish refuses the whole list before anything is stored. An id that is not a
    // number becomes NaN and is refused here as well.
    if (ratings.some(({ dishId }) => !dishes.has(dishId))) return refuse(400, { detail: 'No such dish.' });
    // The list must be replaced, not pushed to: seeded accounts take over the array of
    // `blankAccount` and share it until their first rating, so a push would add the rating to all
    // of them.
    person.surveyRatings = [...person.surveyRatings, ...ratings];
    return created({});
  }),
  route('GET /api/v4/catering/users/:id/user_tag_preferences', ({ world, person, params, query }) => {
    if (params[0] !== String(person.id)) return notFound;
    // A missing `min` is read as 0, since `Number(null)` is 0, and then sets no real threshold.
    const results = likesByTag(opinionsOf(world, person), Number(query.get('category')))
      .filter(({ likes }) => likes >= Number(query.get('min')))
      .map(({ tag, likes }) => ({ id: tag.id, tag: tag.name, like_count: likes }));
    return ok({ results });
  }),
  route('GET /api/v4/catering/users/:id/user_location_preferences', ({ world, person, params }) => {
    if (params[0] !== String(person.id)) return notFound;
    // The schedule's primary office goes before the first membership's, and 0 is used when the
    // person has neither.
    const office = person.schedule?.primary_location_id ?? person.memberships[0]?.locationId ?? 0;
    const rows = officeTastes(world, office, tagCategory.taste);
    return ok({ results: rows.map(({ tag, percentage }) => ({ id: tag.id, scaled_pct: percentage })) });
  }),
];
