/**
 * Reshapes company and location answers into options for the insights filters. An option repeats
 * the id as `companyId` and `value`, and the name as `label` and `name`. Both company formatters
 * start from `toOption` and copy just their own dashboard's settings, so other fields of an answer
 * are dropped.
 */
interface CompanyOption {
  companyId: number;
  label: string;
  name: string;
  value: number;
}

export interface ConsumptionDashCompany extends CompanyOption {
  acceptableFoodLeftoverPct?: number | null;
}

export interface ProgramInsightsCompany extends CompanyOption {
  displayKioskRatingsOnAdminClientDashboard?: boolean;
  displayTimeTempLogsOnAdminClientDashboard?: boolean;
  timeTempLogType?: string | null;
}

/** The list can contain both kinds. */
export type InsightsCompany = ConsumptionDashCompany & ProgramInsightsCompany;

export interface CompanyLocationOption {
  id: number;
  name: string;
}

/**
 * The settings of both kinds plus `id` and `name`. The option's own keys are omitted because
 * `toOption` derives them.
 */
export interface CompanyAnswer extends Omit<InsightsCompany, keyof CompanyOption> {
  id: number;
  name: string;
}

const toOption = ({ id, name }: CompanyAnswer): CompanyOption => ({
  companyId: id,
  label: name,
  name,
  value: id,
});

export const formatCompanyDataForConsumptionEnabled = (company: CompanyAnswer): ConsumptionDashCompany => ({
  ...toOption(company),
  acceptableFoodLeftoverPct: company.acceptableFoodLeftoverPct,
});

export const formatCompanyDataForProgramInsights = (company: CompanyAnswer): ProgramInsightsCompany => ({
  ...toOption(company),
  displayKioskRatingsOnAdminClientDashboard: company.displayKioskRatingsOnAdminClientDashboard,
  displayTimeTempLogsOnAdminClientDashboard: company.displayTimeTempLogsOnAdminClientDashboard,
  timeTempLogType: company.timeTempLogType,
});

/**
 * One formatter serves the whole list. The settings of the other kind stay undefined, which the
 * type allows because they are optional.
 */
export function formatCompanies(
  companies: readonly CompanyAnswer[],
  isForProgramInsights = false,
): InsightsCompany[] {
  return companies.map(
    isForProgramInsights ? formatCompanyDataForProgramInsights : formatCompanyDataForConsumptionEnabled,
  );
}

export const formatCompanyLocations = (
  locations: readonly { id: number; label: string }[],
): CompanyLocationOption[] => locations.map(({ id, label }) => ({ id, name: label }));
