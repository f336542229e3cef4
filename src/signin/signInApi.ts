import {
  ask,
  build_url,
  isRefusal,
  patch,
  readAnswer,
  readBody,
  refuseWebPage,
  responseError,
} from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';
import { createRefusal, readRefusal } from './refusal';
import type { CookieEntry } from './sessionCookies';

/** How an address signs in. Both fields are missing when the backend doesn't know it. */
export interface LoginMethodInfo {
  /** A value of `LOGIN_METHODS`, or one that this version doesn't know. */
  loginMethod?: string;
  /** The start page of the single sign-on of the user's company. */
  ssoRedirectUrl?: string | null;
}

export interface LoginData {
  cookies: CookieEntry[];
}

export type LoginAttributes =
  | { email: string; password: string; remember: true }
  | { google_client_id: string; google_id_token: string };

export const apiEndPoints = { login: '/login', forgotPassword: '/forgot_password' } as const;

/** Wraps a request's body as the account endpoints expect it. */
export const generateParams = <Attributes extends object>(type: string, attributes: Attributes) => ({
  data: { type, attributes },
});

export async function getLoginMethod({ email }: { email: string }): Promise<LoginMethodInfo> {
  const response = await ask(build_url('/auth/login_method'), { email: email.trim() });
  const answer = await readAnswer(response, `Get login method request for ${email}`);
  return snakeToCamel<LoginMethodInfo | null>(answer) ?? {};
}

/** Throws the first error in the answer: its `status` (a text) and `detail`. */
export async function signInApiCall(attributes: LoginAttributes): Promise<LoginData> {
  const response = await ask(build_url(apiEndPoints.login), generateParams('Login', attributes));
  const answer = await readBody<{ data: LoginData }>(response);
  if (response.ok) return answer.data;
  const { errors } = readRefusal(answer);
  throw createRefusal(Array.isArray(errors) ? errors[0] : undefined);
}

/** A refused address counts as success, so that nobody can find out who has an account. */
export async function forgotPasswordApiCall({ email }: { email: string }): Promise<void> {
  const request = generateParams('ForgotPassword', { email: email.trim() });
  const response = await refuseWebPage(await ask(build_url(apiEndPoints.forgotPassword), request));
  if (!response.ok && !isRefusal(response.status)) throw responseError(response, 'Forgot password request');
}

export async function changePasswordApiCall({ password }: { password: string }): Promise<unknown> {
  const response = await patch(build_url('/me'), generateParams('User', { password }));
  const answer: { data: unknown } = await readAnswer(response, 'Change passowrd Patch request');
  return answer.data;
}
