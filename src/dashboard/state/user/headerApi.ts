import { build_url, get, post, readAnswer, throw_resp_error, type RequestOptions } from '@/core/http/http';
import { createOnce } from '@/core/http/lostAnswers';

interface SelectedCompany {
  results: {
    all_assigned_locations?: { company_id: number; company_person_id: number }[] | null;
    company: { id: number };
  };
}

/** The server answers office-level questions for the company that is selected there. */
export const updateCompanyPerson = ({
  cookies,
  newSelectedCompanyPersonId: id,
}: RequestOptions & { newSelectedCompanyPersonId: number }): Promise<unknown> =>
  createOnce<unknown>({
    key: `company person ${id}`,
    create: async () => {
      const response = await post(
        build_url('/api/v4/catering/switch_selected_company_person'),
        { new_selected_company_person_id: id },
        { cookies },
      );
      if (!response.ok) await throw_resp_error(response, 'post_switch_company_person POST request');
    },
    find: async () => {
      const response = await get(build_url('/api/v4/catering/me'), { cookies });
      const { all_assigned_locations: offices, company } = (await readAnswer<SelectedCompany>(response))
        .results;
      return offices?.find((office) => office.company_person_id === id && office.company_id === company.id);
    },
    change: async () => undefined,
  });
