export type MealType = 'Breakfast' | 'Lunch' | 'Dinner' | 'Happy Hour';

/**
 * What a company pays. `amount` is the most that it covers for a person's meal, in cents, `buyIn` what the person
 * pays first. With `fullDaysPerWeek` the company pays that many days of a week in full and nothing on the others.
 */
export interface SubsidyRule {
  type: 'full' | 'partial_dollar' | 'partial_percentage' | 'none';
  percentage: number;
  amount: number;
  buyIn: number;
  fullDaysPerWeek?: number;
}

export interface Company {
  id: number;
  name: string;
  emailDomains: string[];
  /** The code for registration. `key` is the company's id in invitation links. */
  code: string;
  key: string;
  charges: 'daily' | 'weekly';
  subsidies: Record<MealType, SubsidyRule>;
  /** The most boxes that a person may order for one meal service. */
  limits: { entree: number; non_entree: number };
  guestBudgets: Partial<Record<MealType, number>>;
  allowsInvites: boolean;
  /** New people with an address of the company's domains sign in on its own page, without a password. */
  hasSignInPage?: boolean;
  restrictsData: boolean;
  /** The profile builder asks its people what they would spend on a meal. */
  asksBudget: boolean;
  /** The older interface's calendar shows no subsidy bars. */
  hidesSubsidyUsed?: boolean;
  /** Its offices have QR codes that lead to today's order. */
  hasQrCodes?: boolean;
}

export interface Location {
  id: number;
  companyId: number;
  name: string;
  timezone: string;
  servesPantrio: boolean;
  servesRefectra: boolean;
  showsFullPrices: boolean;
}

export const noSubsidy: SubsidyRule = { type: 'none', percentage: 0, amount: 0, buyIn: 0 };
const full = (amount: number, buyIn = 0): SubsidyRule => ({ type: 'full', percentage: 100, amount, buyIn });

export const companies: Company[] = [
  {
    id: 31,
    name: 'Fernhill Studio',
    emailDomains: ['fernhill.example'],
    code: 'FERN-2040',
    key: 'fernhill',
    charges: 'daily',
    subsidies: {
      Breakfast: noSubsidy,
      Lunch: { type: 'partial_percentage', percentage: 70, amount: 5700, buyIn: 0 },
      Dinner: full(2500),
      'Happy Hour': { type: 'partial_dollar', percentage: 100, amount: 800, buyIn: 0 },
    },
    limits: { entree: 4, non_entree: 6 },
    guestBudgets: { Lunch: 2500 },
    allowsInvites: true,
    restrictsData: false,
    asksBudget: false,
  },
  {
    id: 32,
    name: 'Northlight Labs',
    emailDomains: ['northlight.example'],
    code: 'NORTH-7',
    key: 'northlight',
    hasSignInPage: true,
    charges: 'weekly',
    subsidies: {
      Breakfast: noSubsidy,
      Lunch: { ...full(2000), fullDaysPerWeek: 3 },
      Dinner: full(2500),
      'Happy Hour': noSubsidy,
    },
    limits: { entree: 2, non_entree: 3 },
    guestBudgets: { Lunch: 2000, Dinner: 3000 },
    allowsInvites: true,
    restrictsData: false,
    asksBudget: true,
    hasQrCodes: true,
  },
  {
    id: 33,
    name: 'Copperfield & Moss',
    emailDomains: ['copperfield.example'],
    code: 'MOSS-88',
    key: 'copperfield',
    charges: 'daily',
    subsidies: { Breakfast: full(1200), Lunch: full(1500, 500), Dinner: noSubsidy, 'Happy Hour': noSubsidy },
    limits: { entree: 3, non_entree: 3 },
    guestBudgets: { Lunch: 1800 },
    allowsInvites: false,
    restrictsData: true,
    hidesSubsidyUsed: true,
    asksBudget: false,
  },
];

const both = { servesPantrio: true, servesRefectra: true };
const pantrioOnly = { servesPantrio: true, servesRefectra: false };

/** Add new locations at the end, because each meal's id contains the position of its office. */
export const locations: Location[] = [
  {
    id: 412,
    companyId: 31,
    name: 'Harbor Street 410',
    timezone: 'America/Los_Angeles',
    showsFullPrices: true,
    ...both,
  },
  {
    id: 418,
    companyId: 31,
    name: 'Mill Yard, 3rd floor',
    timezone: 'America/Los_Angeles',
    showsFullPrices: true,
    ...pantrioOnly,
  },
  {
    id: 425,
    companyId: 31,
    name: 'Canal Place 18',
    timezone: 'America/New_York',
    showsFullPrices: false,
    ...both,
  },
  {
    id: 431,
    companyId: 32,
    name: 'Foundry Hall',
    timezone: 'America/Los_Angeles',
    showsFullPrices: true,
    ...pantrioOnly,
  },
  {
    id: 437,
    companyId: 32,
    name: 'Quarry Lane 22',
    timezone: 'America/Chicago',
    showsFullPrices: false,
    ...pantrioOnly,
  },
  {
    id: 444,
    companyId: 33,
    name: 'Orchard Terrace 5',
    timezone: 'America/Los_Angeles',
    showsFullPrices: true,
    ...pantrioOnly,
  },
  {
    id: 449,
    companyId: 33,
    name: 'Willow Court 61',
    timezone: 'America/Los_Angeles',
    servesPantrio: false,
    servesRefectra: true,
    showsFullPrices: true,
  },
];

export function companyOf(id: number): Company {
  const company = companies.find((candidate) => candidate.id === id);
  if (!company) throw new Error(`No company has the id ${id}`);
  return company;
}

export function locationOf(id: number): Location | undefined {
  return locations.find((location) => location.id === id);
}
