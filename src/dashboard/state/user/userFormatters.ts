/*
 * Turns the backend's answers into the records that the store holds, with fallbacks for what is
 * missing. Most of the work is for locations, which get a company name, a label to display and a
 * fixed order. Labels take two passes: all are shortened first, and those that turn out equal are
 * then written out in full. The answers themselves are not changed.
 */
import type { AssignedLocation, Company, CoreUser, UserCompanyInfo } from '../records';
import { sortByCaseInsensitiveString } from '../rules/comparators';

/** The account as the backend sends it: a document whose attributes are already in camel case. */
export interface CoreUserDocument {
  /**
   * The id arrives as text and any attribute may be missing, so the formatter converts the one and
   * has a fallback for the others.
   */
  data: { id: string; attributes: Partial<Omit<CoreUser, 'id'>> };
}

/**
 * Both omitted fields are worked out here, from the company list and the location's own name.
 */
type LocationAnswer = Omit<AssignedLocation, 'companyName' | 'locationNameToDisplay'>;

export interface ProfileAnswer extends Omit<
  UserCompanyInfo,
  'assignedLocations' | 'companies' | 'dietaryAllergenInfo'
> {
  assignedLocations?: LocationAnswer[] | null;
  companies?: Company[] | null;
  dietaryAllergenInfo?: UserCompanyInfo['dietaryAllergenInfo'] | null;
}

export interface CateringUserAnswer {
  results?: { anonymizeData?: boolean };
}

/**
 * Names each field instead of spreading the attributes, so that nothing else the backend sends
 * gets into the record. Missing flags become false.
 */
export function formatCoreUser({ data: { attributes, id } }: CoreUserDocument): CoreUser {
  return {
    id: Number(id),
    email: attributes.email ?? '',
    name: attributes.name ?? '',
    isSsoUser: Boolean(attributes.isSsoUser),
    isManagedUser: Boolean(attributes.isManagedUser),
    dashboardVisited: Boolean(attributes.dashboardVisited),
    anonymizeData: Boolean(attributes.anonymizeData),
    dashFilterAvailableItemsOnly: Boolean(attributes.dashFilterAvailableItemsOnly),
    dashFilterMatchesTasteProfile: Boolean(attributes.dashFilterMatchesTasteProfile),
  };
}

const MAX_NAME_LENGTH = 20;
/**
 * Applies when the company stands in front: "Headquarters Building 5" is then cut to "Headquarte",
 * and to "Headquarters Buildin" when it stands alone.
 */
const MAX_NAME_LENGTH_BESIDE_COMPANY = 10;

/**
 * Without a company name the label is the location alone. Hyphens in the company's name become
 * spaces, also in a whole label, so that they can't be taken for the " - " before the location.
 * One character replaces one, so the cut length holds.
 */
function getLocationLabel(location: LocationAnswer, companyName: string, isWhole: boolean): string {
  const cut = (name: string, length: number) => (isWhole ? name : name.slice(0, length));
  const locationName = location.locationName ?? '';
  const label = companyName
    ? `${cut(companyName, MAX_NAME_LENGTH).replace(/[-\s]/g, ' ')} - ${cut(locationName, MAX_NAME_LENGTH_BESIDE_COMPANY)}`
    : cut(locationName, MAX_NAME_LENGTH);
  return location.isGuest ? `(Guest) ${label}` : label;
}

/**
 * Sorts the primary location first, then those of its company, then the others by company. Within a company the
 * backend's order is kept.
 */
function byPrimaryAndCompany(locations: AssignedLocation[]) {
  const primaryCompanyName = locations.find(({ isPrimaryLocation }) => isPrimaryLocation)?.companyName ?? '';
  const rank = ({ companyName, isPrimaryLocation }: AssignedLocation) => {
    if (isPrimaryLocation) return 0;
    return companyName === primaryCompanyName ? 1 : 2;
  };
  // The names decide only between equal ranks. Where they are equal too the result is 0, and the
  // stable sort leaves both in the backend's order.
  return (a: AssignedLocation, b: AssignedLocation) =>
    rank(a) - rank(b) || sortByCaseInsensitiveString(a.companyName, b.companyName);
}

export function formatUserData(profile: ProfileAnswer): UserCompanyInfo {
  const locations = profile.assignedLocations ?? [];
  const companies = profile.companies ?? [];
  // Counts different `companyPersonId` values, not company ids. With a single one the company
  // would be the same in each label, so it is left out.
  const hasSeveralCompanies = new Set(locations.map(({ companyPersonId }) => companyPersonId)).size > 1;
  const companyNames = new Map(companies.map(({ companyId, name }) => [companyId, name]));
  const getCompanyName = ({ companyId }: LocationAnswer) => companyNames.get(companyId) ?? '';
  const getLabel = (location: LocationAnswer, isWhole = false) =>
    getLocationLabel(location, hasSeveralCompanies ? getCompanyName(location) : '', isWhole);
  const labels = locations.map((location) => getLabel(location));
  // A label that occurs twice has different first and last positions. This needs the list of short
  // labels to be complete before any record is built.
  const isAmbiguous = (label: string) => labels.indexOf(label) !== labels.lastIndexOf(label);
  // The sort below compares these cut company names, not the full ones.
  const assignedLocations = locations.map((location): AssignedLocation => ({
    ...location,
    companyName: getCompanyName(location).slice(0, MAX_NAME_LENGTH),
    locationNameToDisplay: getLabel(location, isAmbiguous(getLabel(location))),
  }));
  // The spread comes first, so that the lists below replace a null or missing one from the answer.
  return {
    ...profile,
    companies,
    dietaryAllergenInfo: profile.dietaryAllergenInfo ?? [],
    assignedLocations: assignedLocations.sort(byPrimaryAndCompany(assignedLocations)),
  };
}

export function formatCateringUser({ results }: CateringUserAnswer): { anonymizeData?: boolean } {
  return { anonymizeData: results?.anonymizeData };
}
