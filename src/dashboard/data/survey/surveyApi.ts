import {
  build_query,
  build_url,
  get,
  patch,
  post,
  readAnswer,
  type RequestOptions,
  throw_resp_error,
} from '@/core/http/http';
import { createOnce } from '@/core/http/lostAnswers';
import { snakeToCamel } from '@/core/values/keyCase';
import { createDietaryTags } from '@/dashboard/state/user/userApi';
import type {
  LocationTaste,
  SurveyDish,
  SurveyItemFeedback,
  SurveyProgressParams,
  SurveyTag,
  TagGroup,
  UserSurvey,
} from './surveyRecords';

type Cookies = RequestOptions['cookies'];

const SURVEYS_PATH = '/cateringsurvey/user_survey/';

const read = async <Answer>(response: Response, context: string) =>
  snakeToCamel<Answer>(await readAnswer(response, context));

const load = async <Answer>(path: string, cookies: Cookies, context: string) =>
  read<Answer>(await get(build_url(path), { cookies }), context);

export const getDietaryAndAllergenTags = ({ cookies }: RequestOptions) =>
  load<Record<TagGroup, Omit<SurveyTag, 'isSelected'>[]>>(
    '/cateringsurvey/dietary_restrictions?mobile=true',
    cookies,
    'get dietary and allergen restriction',
  );

export const getSelectedTags = ({ cookies }: RequestOptions) =>
  load<{ selectedTags: number[] }>(
    '/cateringsurvey/user_tags',
    cookies,
    'get selected allergen and dietary tags',
  );

/** Replaces the user's whole list of dietary and allergen tags. */
export const postSelectedTags = (body: { tags: number[] }, cookies: Cookies) =>
  createDietaryTags({ context: 'post selected tags', cookies, payload: body });

export const getUserSurveyApiCall = ({ cookies }: RequestOptions) =>
  load<UserSurvey[]>(`${SURVEYS_PATH}?client=mobile_app`, cookies, 'get user survey');

export const getItemLikesWithImage = ({ cookies }: RequestOptions) =>
  load<SurveyDish[]>('/cateringsurvey/item_likes_with_image/', cookies, 'get item likes with image');

export const getFilteredItems = ({ cookies }: RequestOptions) =>
  load<SurveyDish[]>('/cateringsurvey/filtered_items/', cookies, 'get filtered items');

export const getRecommendedItems = ({
  cookies,
  surveyPrimaryKey,
}: RequestOptions & { surveyPrimaryKey: number }) =>
  load<SurveyDish[]>(
    `/cateringsurvey/recommended_items/${build_query({ user_survey: surveyPrimaryKey })}`,
    cookies,
    'get recommended items',
  );

export const getLocationTagPreferences = ({
  user,
}: {
  user: RequestOptions & { id: number | string | null };
}) =>
  load<{ results: LocationTaste[] }>(
    `/api/v4/catering/users/${user.id}/user_location_preferences`,
    user.cookies,
    'get location tag preferences',
  );

export async function patchUserSurveyApiCall({
  body,
  cookies,
  surveyPrimaryKey,
}: RequestOptions & { body: SurveyProgressParams; surveyPrimaryKey: number }): Promise<UserSurvey> {
  const response = await patch(build_url(`${SURVEYS_PATH}${surveyPrimaryKey}/`), body, { cookies });
  return read(response, 'patch user items');
}

/** Each such request creates a survey, even if the user has one, so a lost answer must not lead to a second one. */
export const postUserSurveyApiCall = (
  cookies: Cookies,
  user: number,
  body: SurveyProgressParams,
): Promise<UserSurvey> =>
  createOnce<UserSurvey>({
    key: 'survey',
    create: async () =>
      read(await post(build_url(SURVEYS_PATH), { ...body, user }, { cookies }), 'post user survey'),
    find: async () => (await getUserSurveyApiCall({ cookies }))[0],
    change: ({ id }) => patchUserSurveyApiCall({ body, cookies, surveyPrimaryKey: id }),
  });

export async function postUserItemFeedback({
  body,
  cookies,
}: RequestOptions & { body: SurveyItemFeedback[] }): Promise<void> {
  const response = await post(build_url('/cateringsurvey/user_item_feedback'), body, { cookies });
  if (!response.ok) await throw_resp_error(response, 'post user item feedback tags');
}
