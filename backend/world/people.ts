/** What a person has done before the world begins: see `history.ts`, and `legacyHistory.ts` for the last three. */
export type Habit = 'regular' | 'plans ahead' | 'forgets to rate' | 'orders oddly' | 'takes free days';

/** The people who can sign in. The start prints this list with what each of them shows. */
export interface PersonSeed {
  /**
   * Each address occurs once in the list and should stay unique. The .example domains are
   * reserved, so no mail can reach a real mailbox. Do not add the address of STRANGER, which must
   * remain without an account.
   */
  email: string;
  /**
   * Keep names different from each other and from the colleagues in opinions.ts: countRaters tells
   * people apart by name, so two with the same name would count as one rater.
   */
  name: string;
  /**
   * Each way other than the password has exactly one person in the list, so removing Sam, Mila,
   * Ravi or Greta leaves that way without anybody to try it.
   */
  signIn: 'password' | 'company page' | 'Microsoft' | 'Rippling' | 'Google';
  /**
   * Written by hand and not derived from the other fields, so change both together. The $25.00 in
   * the texts of Gia and Gus, for example, has no field here: orders.ts reads guest budgets from
   * the company.
   */
  shows: string;
  /** The first one is the primary location, unless one of the next two fields is set. */
  locations: number[];
  /**
   * Needed because the order of the locations would otherwise make the first one primary. Leo has
   * it together with three offices, so none of them stands out.
   */
  withoutPrimaryLocation?: boolean;
  /** An office that the person has left, and which their schedule still names. */
  formerLocation?: number;
  /**
   * One flag for the whole person, without a choice by office: Ada has it once for four offices of
   * two companies. In orders.ts, a membership marked as administrator skips the conflict, limit
   * and payment checks, so use somebody else to see those refusals.
   */
  administrator?: boolean;
  /**
   * Separate from the administrator flag: Iris is staff of the operator without being an
   * administrator of the companies whose offices she has.
   */
  staff?: boolean;
  /**
   * Whether a guest may order and who pays are separate questions. Gia and Noah are both
   * unsubsidized, but only Gia may order. In orders.ts the first is settled before any price is
   * looked at, and an unsubsidized guest then needs no card, only enough budget.
   */
  guest?: { subsidy: 'unsubsidized' | 'company_subsidy'; mayOrder: boolean };
  /**
   * Worded as an exception, so that people have a card unless their entry says otherwise. Without
   * one, an order is refused as soon as the company's subsidy does not cover all of it, while a
   * fully covered order still goes through.
   */
  withoutCard?: boolean;
  /**
   * Do not combine this with habits, which give a person a past. Felix, the only one with it, has
   * none.
   */
  firstVisit?: boolean;
  /**
   * Set for one person in each interface, Priya in the newer and Ines in the older, so both can be
   * tried.
   */
  incompleteProfile?: boolean;
  /**
   * Several people exist twice, with the same offices and traits but a different interface: Omar
   * and Aldo, Gia and Gus, Priya and Ines, Nina and Nell, Noah and Otto, Rosa and Remy. Change
   * such a pair together, or the two interfaces can no longer be compared on equal terms.
   */
  usesOlderInterface?: boolean;
  /** Names of diets and allergens. With any, the menus start filtered by them. */
  restrictions?: string[];
  /**
   * Only Wes starts this way. He is otherwise a regular at two offices, so the view has past
   * orders to show.
   */
  weeklyView?: boolean;
  /**
   * Habits can be combined: Dora is a regular who also forgets to rate. The last three kinds
   * belong only to people with the older interface, namely Dora, Bruno and Finn.
   */
  habits?: Habit[];
}

/** Everybody has the same password. */
export const PASSWORD = 'lunch';

/** Add new people at the end: each person's past orders depend on their position. */
export const people: PersonSeed[] = [
  {
    email: 'maya@fernhill.example',
    name: 'Maya Lindqvist',
    signIn: 'password',
    shows: 'Employee: three offices, a schedule, a card, orders and ratings',
    locations: [412, 418, 425],
    habits: ['regular'],
  },
  {
    email: 'omar@fernhill.example',
    name: 'Omar Haddad',
    signIn: 'password',
    shows: 'Company administrator: pickup codes, sample menus, invoices',
    locations: [412, 418, 425],
    administrator: true,
    habits: ['regular'],
  },
  {
    email: 'nina@fernhill.example',
    name: 'Nina Okafor',
    signIn: 'password',
    shows: 'No card stored yet: the first paid order asks for one',
    locations: [412, 418],
    withoutCard: true,
  },
  {
    email: 'felix@fernhill.example',
    name: 'Felix Moreau',
    signIn: 'password',
    shows: 'First visit: the introduction opens',
    locations: [412],
    firstVisit: true,
  },
  {
    email: 'priya@fernhill.example',
    name: 'Priya Raman',
    signIn: 'password',
    shows: 'Preference profile still to be completed',
    locations: [412, 418],
    incompleteProfile: true,
  },
  {
    email: 'gia@visitors.example',
    name: 'Gia Romano',
    signIn: 'password',
    shows: 'Guest with a lunch budget of $25.00',
    locations: [412],
    guest: { subsidy: 'unsubsidized', mayOrder: true },
  },
  {
    email: 'noah@visitors.example',
    name: 'Noah Berg',
    signIn: 'password',
    shows: 'Guest without access: is signed out again',
    locations: [412],
    guest: { subsidy: 'unsubsidized', mayOrder: false },
  },
  {
    email: 'ben@copperfield.example',
    name: 'Ben Castellano',
    signIn: 'password',
    shows: 'Pays the first $5.00 of a lunch himself (buy-in)',
    locations: [444, 449],
  },
  {
    email: 'tess@northlight.example',
    name: 'Tess Albright',
    signIn: 'password',
    shows: 'Two companies; three lunches a week are free',
    locations: [437, 412],
    habits: ['regular'],
  },
  {
    email: 'bella@northlight.example',
    name: 'Bella Novak',
    signIn: 'password',
    shows: 'An office with more than 200 dishes a day, for speed tests',
    locations: [431],
  },
  {
    email: 'walt@copperfield.example',
    name: 'Walt Jennings',
    signIn: 'password',
    shows: 'The older interface',
    locations: [444, 449],
    usesOlderInterface: true,
  },
  {
    email: 'iris@orvane.example',
    name: 'Iris Vance',
    signIn: 'password',
    shows: "The operator's staff: may act as somebody else",
    locations: [412, 437, 444],
    staff: true,
  },
  {
    email: 'sam@northlight.example',
    name: 'Sam Whitlock',
    signIn: 'company page',
    shows: "Single sign-on through the company's own page",
    locations: [437],
  },
  {
    email: 'mila@fernhill.example',
    name: 'Mila Petrova',
    signIn: 'Microsoft',
    shows: 'Signs in with Microsoft',
    locations: [412],
  },
  {
    email: 'ravi@northlight.example',
    name: 'Ravi Menon',
    signIn: 'Rippling',
    shows: 'Signs in with Rippling',
    locations: [437, 431],
  },
  {
    email: 'greta@fernhill.example',
    name: 'Greta Sommer',
    signIn: 'Google',
    shows: 'Signs in with Google',
    locations: [418, 412],
  },
  {
    email: 'dana@fernhill.example',
    name: 'Dana Achterberg',
    signIn: 'password',
    shows: 'Vegetarian and allergic to nuts: sees only dishes that match',
    restrictions: ['Vegetarian', 'Tree Nuts'],
    locations: [412, 418],
    habits: ['regular'],
  },
  {
    email: 'wes@fernhill.example',
    name: 'Wes Takahashi',
    signIn: 'password',
    shows: 'Starts in the weekly view',
    locations: [412, 418],
    habits: ['regular'],
    weeklyView: true,
  },
  {
    email: 'rosa@copperfield.example',
    name: 'Rosa Delgado',
    signIn: 'password',
    shows: 'Her only office serves buffets: nothing to order',
    locations: [449],
    habits: ['regular'],
  },
  {
    email: 'ada@fernhill.example',
    name: 'Ada Brightwater',
    signIn: 'password',
    shows: 'Administrator of two companies: sample menus and pickup codes of both',
    locations: [412, 418, 425, 437],
    administrator: true,
  },
  {
    email: 'clara@copperfield.example',
    name: 'Clara Whitfield',
    signIn: 'password',
    shows: 'Administrator of a company that restricts what its people see',
    locations: [444, 449],
    administrator: true,
  },
  {
    email: 'leo@fernhill.example',
    name: 'Leo Marchetti',
    signIn: 'password',
    shows: 'Several offices, none of them primary, and no schedule',
    locations: [412, 418, 425],
    withoutPrimaryLocation: true,
  },
  {
    email: 'hana@fernhill.example',
    name: 'Hana Sorensen',
    signIn: 'password',
    shows: 'Her schedule has hours, absences and a primary office that is no longer hers',
    locations: [412, 418],
    formerLocation: 425,
  },
  {
    email: 'yara@fernhill.example',
    name: 'Yara Vandermeer',
    signIn: 'password',
    shows: 'Plans ahead: three weeks of orders, one of them locked, the last still without pickup codes',
    locations: [412, 418, 425],
    habits: ['plans ahead'],
  },
  {
    email: 'theo@fernhill.example',
    name: 'Theo Lindgren',
    signIn: 'password',
    shows: 'His only office has no buffets: every meal is ordered',
    locations: [418],
    habits: ['regular'],
  },
  {
    email: 'vera@fernhill.example',
    name: 'Vera Castell',
    signIn: 'password',
    shows: 'The older interface: a regular at three offices, allergic to peanuts',
    locations: [412, 418, 425],
    usesOlderInterface: true,
    habits: ['regular'],
    restrictions: ['Peanut'],
  },
  {
    email: 'aldo@fernhill.example',
    name: 'Aldo Ferrante',
    signIn: 'password',
    shows: 'The older interface: company administrator',
    locations: [412, 418, 425],
    usesOlderInterface: true,
    administrator: true,
    habits: ['regular'],
  },
  {
    email: 'gus@visitors.example',
    name: 'Gus Halloran',
    signIn: 'password',
    shows: 'The older interface: a guest with a lunch budget of $25.00',
    locations: [412],
    usesOlderInterface: true,
    guest: { subsidy: 'unsubsidized', mayOrder: true },
  },
  {
    email: 'ines@fernhill.example',
    name: 'Ines Carvalho',
    signIn: 'password',
    shows: 'The older interface: preference profile still to be completed',
    locations: [412, 418],
    usesOlderInterface: true,
    incompleteProfile: true,
  },
  {
    email: 'remy@copperfield.example',
    name: 'Remy Lacroix',
    signIn: 'password',
    shows: 'The older interface: buffets only',
    locations: [449],
    usesOlderInterface: true,
    habits: ['regular'],
  },
  {
    email: 'nell@fernhill.example',
    name: 'Nell Abernathy',
    signIn: 'password',
    shows: 'The older interface: no card stored yet',
    locations: [412, 418],
    usesOlderInterface: true,
    withoutCard: true,
  },
  {
    email: 'finn@northlight.example',
    name: 'Finn Osei',
    signIn: 'password',
    shows: 'The older interface: 30 menus a day at Foundry Hall, and three free lunches a week',
    locations: [431, 437],
    usesOlderInterface: true,
    habits: ['takes free days'],
  },
  {
    email: 'otto@visitors.example',
    name: 'Otto Brandt',
    signIn: 'password',
    shows: 'The older interface: a guest who may not order',
    locations: [412],
    usesOlderInterface: true,
    guest: { subsidy: 'unsubsidized', mayOrder: false },
  },
  {
    email: 'dora@fernhill.example',
    name: 'Dora Whitcombe',
    signIn: 'password',
    shows: 'The older interface: due for the rating reminder, with meals of both products',
    locations: [412, 418],
    usesOlderInterface: true,
    habits: ['regular', 'forgets to rate'],
  },
  {
    email: 'bruno@fernhill.example',
    name: 'Bruno Takeda',
    signIn: 'password',
    shows:
      'The older interface: three orders today, one of six boxes, one with a dish that has left the menu',
    locations: [412, 418],
    usesOlderInterface: true,
    habits: ['orders oddly'],
  },
];

/** This address can be chosen on the providers' pages, but the sign-in refuses it, because it has no account. */
export const STRANGER = { email: 'nobody@elsewhere.example', name: 'Not Registered' };
