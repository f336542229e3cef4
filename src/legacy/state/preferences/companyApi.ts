import { build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import type { ComparedLocation } from './preferencesPage';

interface CompanyAnswer {
  id: number | string;
  name: string;
  locations?: Omit<ComparedLocation, 'name'>[] | null;
}

export interface CompanyDetails {
  id: number;
  name: string;
  locations: ComparedLocation[];
}

const company_locations_formatter = (locations: CompanyAnswer['locations']) =>
  (locations ?? []).map((location) => ({ ...location, name: location.label }));

export async function get_company_details(
  { cookies }: RequestOptions,
  companyId: number,
): Promise<CompanyDetails> {
  const response = await get(build_url(`/api/v4/catering/company/${companyId}/`), { cookies });
  const { id, locations, name } = await readAnswer<CompanyAnswer>(response, 'get_user GET request');
  return { id: Number(id), name, locations: company_locations_formatter(locations) };
}

export const get_company_locations = async ({
  companyId,
  user,
}: {
  companyId: number;
  user: RequestOptions;
}) => (await get_company_details(user, companyId)).locations;
