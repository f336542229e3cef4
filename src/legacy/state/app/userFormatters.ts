import type { LegacyAssignedLocation, LegacyCompany, LegacyLocation, LegacyProductContext } from './user';

type AssignedLocationAnswer = Omit<LegacyAssignedLocation, 'id' | 'label' | 'name'>;

interface CompanyAnswer extends Omit<LegacyCompany, 'allAssignedLocations' | 'email_domains' | 'locations'> {
  locations?: Omit<LegacyLocation, 'is_guest' | 'name'>[] | null;
  email_domains?: string[] | null;
  has_completed_survey?: boolean;
  restrict_dashboard_data?: boolean;
  daily_meal_maximums?: unknown;
  restricted_view?: unknown;
  weekly_meal_maximum?: unknown;
}

export interface CateringMeAnswer {
  results: Omit<LegacyProductContext, 'company' | 'dietary_allergen_info'> & {
    all_assigned_locations?: AssignedLocationAnswer[] | null;
    company: CompanyAnswer;
    dietary_allergen_info?: LegacyProductContext['dietary_allergen_info'] | null;
  };
}

function formatAssignedLocations(assigned: AssignedLocationAnswer[]): LegacyAssignedLocation[] {
  const hasSeveralCompanies = new Set(assigned.map((location) => location.company_person_id)).size > 1;
  return assigned
    .map((location) => {
      const company = hasSeveralCompanies ? `${location.company_name.replace(/[-\s]/g, ' ')} - ` : '';
      const label = `${location.is_guest ? '(Guest) ' : ''}${company}${location.location_name}`;
      return { ...location, id: location.location_id, label, name: location.location_name };
    })
    .sort((first, second) => first.label.localeCompare(second.label));
}

export function formatCateringMe({ results }: CateringMeAnswer): LegacyProductContext {
  const assigned = results.all_assigned_locations ?? [];
  const {
    daily_meal_maximums: _daily,
    restricted_view: _view,
    weekly_meal_maximum: _weekly,
    ...company
  } = results.company;
  return {
    ...results,
    dietary_allergen_info: results.dietary_allergen_info ?? [],
    company: {
      ...company,
      email_domains: company.email_domains ?? [],
      locations: (company.locations ?? []).map((location) => ({
        ...location,
        name: location.label,
        is_guest: assigned.find(({ location_id }) => location_id === location.id)?.is_guest,
      })),
      allAssignedLocations: formatAssignedLocations(assigned),
      hasCompletedSurvey: company.has_completed_survey,
      restrictDashboardData: company.restrict_dashboard_data,
    },
  };
}
