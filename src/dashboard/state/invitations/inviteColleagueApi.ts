import { build_url, get, post, readAnswer, throw_resp_error, type RequestOptions } from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';
import { codedError, readRefusalBody } from '../codedError';

export interface EmailTemplates {
  /** The default message of an invitation. */
  inviteToRegister?: string;
}

export interface Invitation {
  /** If missing, the backend takes the company that is selected there. */
  companyId?: number;
  message: string;
  /** One e-mail address. */
  recipient: string;
}

export async function getEmailTemplates({ cookies }: RequestOptions): Promise<EmailTemplates> {
  const response = await get(build_url('/api/v4/invite_colleague/templates'), { cookies });
  return snakeToCamel<{ results: EmailTemplates }>(
    await readAnswer(response, 'get invite colleague templates'),
  ).results;
}

export async function sendInviteToRegisterEmail({
  companyId,
  cookies,
  message,
  recipient,
}: RequestOptions & Invitation): Promise<void> {
  const response = await post(
    build_url('/api/v4/invite_colleague/register'),
    { company_id: companyId, message, recipient },
    { cookies },
  );
  if (response.status === 400) {
    const { results } = await readRefusalBody<{ results: { code?: string } }>(response);
    throw codedError('Error inviting user to register', results?.code);
  }
  if (!response.ok) await throw_resp_error(response, 'invite colleague to register');
}
