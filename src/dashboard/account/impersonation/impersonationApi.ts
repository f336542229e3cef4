import {
  ask,
  build_query,
  build_url,
  get,
  readAnswer,
  readBody,
  type RequestOptions,
} from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';
import { createRefusal } from '@/signin/refusal';
import type { LoginData } from '@/signin/signInApi';

/** A user that the search found. */
export interface ImpersonationCandidate {
  id: string;
  email: string;
  name: string;
  isSelected: boolean;
}

interface UserDocument {
  id: string;
  attributes: { email: string; name: string };
}

const EMAIL_FILTER = encodeURIComponent('filter[email__icontains]');

const formatUsers = (documents: UserDocument[]): ImpersonationCandidate[] =>
  documents.map(({ attributes: { email, name }, id }) => ({ email, id, isSelected: false, name }));

/** The users whose address contains the text: all of them for the empty text. */
export async function getUsersForImpersonate({
  cookies,
  query,
}: RequestOptions & { query: string }): Promise<ImpersonationCandidate[]> {
  const response = await get(build_url(`/users${build_query({ [EMAIL_FILTER]: query })}`), { cookies });
  const answer = await readAnswer(response, 'unable to fetch users to impersonate');
  return formatUsers(snakeToCamel<{ data: UserDocument[] }>(answer).data);
}

/** Asks for another user's session. Unlike `readAnswer`, it signs nobody out after a 401 or 403. */
export async function impersonate({
  cookies,
  param,
}: RequestOptions & { param: { data: { type: string; attributes: { userId: string } } } }) {
  const response = await ask(build_url('/impersonate'), param, { cookies });
  const answer = await readBody(response);
  if (!response.ok) throw createRefusal(answer);
  return snakeToCamel<{ data: LoginData }>(answer);
}
