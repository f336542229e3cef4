import { build_url, post, throw_resp_error, type RequestOptions } from '@/core/http/http';

/** The backend answers office-level questions for the company that is selected there. */
export async function updateCompanyPerson({
  cookies,
  newSelectedCompanyPersonId,
}: RequestOptions & { newSelectedCompanyPersonId: number }): Promise<void> {
  const response = await post(
    build_url('/api/v4/catering/switch_selected_company_person'),
    { new_selected_company_person_id: newSelectedCompanyPersonId },
    { cookies },
  );
  if (!response.ok) await throw_resp_error(response, 'post_switch_company_person POST request');
}
