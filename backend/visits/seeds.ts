/*
 * Makes up the visits a new world starts with. openVisits lists a fixed set of unfinished ones in
 * full, built by openVisit with answers from fillIn. pastVisits computes heads alone from a
 * running index, and recall fills in such a head when its details are needed. All times are
 * counted back from bornAt, the moment the world began, so the visits look equally recent whenever
 * that is.
 */
import type { Brand } from '../brands.ts';
import { type Person, people } from '../people/data.ts';
import { pick, randomFrom } from '../random.ts';
import { sites } from '../restaurants/data.ts';
import { DAY, HOUR, MINUTE } from '../time.ts';
import { fillIn } from './fill.ts';
import { organisations } from './organisations.ts';
import type { Visit, VisitHead, Visitor } from './records.ts';
import { SMART_VISIT, typeNamed, visitTypes } from './types.ts';

/**
 * Copies just these four fields, so the rest of a person's profile doesn't end up in the visit.
 */
export const toVisitor = ({ userName, profile }: Person): Visitor => ({
  userName,
  velmoraId: profile.velmoraId,
  firstName: profile.firstName,
  lastName: profile.lastName,
});

/** Coaches who are only met in lists. */
const colleagues: readonly Visitor[] = [
  { userName: 'samuel.osei', velmoraId: 'V0000901', firstName: 'Samuel', lastName: 'Osei' },
  {
    userName: 'marguerite.vandenberghe',
    velmoraId: 'V0000902',
    firstName: 'Marguerite-Antoinette',
    lastName: 'van den Berghe-Castellanos',
  },
];

/**
 * People who can be looked up in full go before the colleagues. An unknown name throws, so a slip
 * in the seeds shows when the world is made and not later in some list.
 */
const visitorNamed = (userName: string): Visitor => {
  const person = people.find((one) => one.userName === userName);
  const colleague = colleagues.find((one) => one.userName === userName);
  if (person) return toVisitor(person);
  if (colleague) return colleague;
  throw new Error(`Nobody is called ${userName}.`);
};

const siteOf = (storeId: number) => {
  const site = sites.find(({ id }) => id === storeId);
  if (!site) throw new Error(`There is no restaurant ${storeId}.`);
  return site;
};

// Open visits

type Where = { storeId: number } | { brand: Brand; countryIsoCode: string; organisation?: number };

/**
 * Any field of the head can be set here and overrides what openVisit would work out.
 */
type Seed = Partial<VisitHead> & {
  coach: string;
  hoursAgo: number;
  /** How many standards are answered; none in a new visit. */
  answered?: number;
};

function openVisit(
  bornAt: number,
  id: number,
  visitTypeName: string,
  where: Where,
  { coach, hoursAgo, answered = 0, ...rest }: Seed,
): Visit {
  const created = bornAt - hoursAgo * HOUR;
  // The two forms of Where are told apart by the key alone. From here on exactly one of site and
  // inCountry is set, and the fallbacks below choose between them.
  const isStore = 'storeId' in where;
  const site = isStore ? siteOf(where.storeId) : undefined;
  const inCountry = isStore ? undefined : where;
  // The seed's own fields are spread last and so win over the defaults, even when they are
  // undefined: 7001 clears modMissedReason that way, because it names a manager. With answers a
  // visit counts as started ten minutes after its creation, without them it is NEW and has no
  // start.
  return fillIn(
    {
      id,
      visitTypeName,
      brand: site?.brand ?? inCountry?.brand ?? 'DV',
      storeId: site?.id,
      countryIsoCode: site?.country ?? inCountry?.countryIsoCode ?? '',
      aisOrganizationId: inCountry?.organisation,
      visitor: visitorNamed(coach),
      status: answered > 0 ? 'IN_PROGRESS' : 'NEW',
      testVisit: false,
      ...(isStore && { type: 'Announced', daypart: 'Midday', modMissedReason: 'OTHER' }),
      createdAt: new Date(created).toISOString(),
      startedAt: answered > 0 ? new Date(created + 10 * MINUTE).toISOString() : undefined,
      ...rest,
    },
    answered,
  );
}

/**
 * More than any form has standards, for a visit in which everything is answered.
 */
const ALL = Number.POSITIVE_INFINITY;

/**
 * The ids are fixed and relied on elsewhere: the report's tests pick 7001 and 7005 by number. They
 * lie above those of the past visits, which end at 5321.
 */
export function openVisits(bornAt: number): Visit[] {
  const open = (id: number, type: string, where: Where, seed: Seed) =>
    openVisit(bornAt, id, type, where, seed);
  const rosa = 'rosa.delgado';
  const grace = 'grace.lindqvist';
  const helen = 'helen.ward';
  const samuel = 'samuel.osei';
  // The extra velmoraId is allowed because the manager's schema is a loose one.
  const manager = { id: 201, firstName: 'Mia', lastName: 'Hartley', velmoraId: 'V0000201' };
  return [
    open(
      7001,
      'OXA 3rd-P',
      { storeId: 1101 },
      {
        coach: rosa,
        hoursAgo: 2,
        answered: 14,
        mod: manager,
        modMissedReason: undefined,
      },
    ),
    open(7002, 'DV KDSP 3rd-P', { storeId: 1102 }, { coach: rosa, hoursAgo: 1 }),
    open(7003, 'Classic Crust', { storeId: 1101 }, { coach: rosa, hoursAgo: 1, answered: 5 }),
    open(
      7004,
      SMART_VISIT,
      { storeId: 1104 },
      {
        coach: rosa,
        hoursAgo: 26,
        focusAreas: ['COLD', 'SPEED'],
      },
    ),
    open(
      7005,
      'Market Review',
      { brand: 'DV', countryIsoCode: 'GBR' },
      {
        coach: rosa,
        hoursAgo: 50,
        answered: 2,
      },
    ),

    open(7011, 'PLEK 3rd-P', { storeId: 3101 }, { coach: grace, hoursAgo: 3, answered: 8 }),
    open(7012, SMART_VISIT, { storeId: 3103 }, { coach: grace, hoursAgo: 5, status: 'DRAFT' }),
    open(
      7013,
      'Franchise Review',
      { brand: 'QVR', countryIsoCode: 'GBR', organisation: 4101 },
      { coach: grace, hoursAgo: 30 },
    ),
    open(
      7014,
      'Equipment Profile',
      { storeId: 4101 },
      {
        coach: grace,
        hoursAgo: 28,
        answered: ALL,
        finishedAt: new Date(bornAt - 27 * HOUR).toISOString(),
      },
    ),

    open(7021, 'Perfect Ops 3rd-P', { storeId: 2101 }, { coach: helen, hoursAgo: 2 }),
    open(
      7022,
      SMART_VISIT,
      { storeId: 2102 },
      {
        coach: helen,
        hoursAgo: 4,
        focusAreas: ['TASTE'],
        testVisit: true,
        type: 'Training',
      },
    ),

    open(7031, 'Self OXA', { storeId: 1104 }, { coach: samuel, hoursAgo: 6, answered: 20 }),
    open(7032, 'Self PLEK', { storeId: 3102 }, { coach: samuel, hoursAgo: 7 }),
    open(7033, 'Self Perfect Ops', { storeId: 2102 }, { coach: samuel, hoursAgo: 8, answered: 4 }),
  ];
}

// Visits of the last year

const FIRST_PAST_ID = 5001;
/**
 * Partial, so a brand may lack a coach; the lookup below then falls back to samuel.osei.
 */
const coachOf: Partial<Record<Brand, string>> = {
  DV: 'rosa.delgado',
  QVR: 'grace.lindqvist',
  FRC: 'grace.lindqvist',
  'DV-US': 'helen.ward',
};

/** One after the other, in all brands and countries; every few a failed one, and a test. */
export function pastVisits(bornAt: number): VisitHead[] {
  const brands: Brand[] = ['DV', 'QVR', 'DV-US', 'FRC'];
  return Array.from({ length: 320 }, (_, index): VisitHead => {
    // Seeded with the index, not with the time, so a visit's draws don't depend on when the world
    // began. The picks below share this generator, so their order matters: a new one in between
    // changes those after it.
    const random = randomFrom(index);
    // Every fifth visit is one of a country: 4, 9, 14 and so on.
    const isCountry = index % 5 === 4;
    // Country visits alternate between the first two brands, the others go round all four. Index 4
    // gives DV, 9 gives QVR, and 6 gives DV-US.
    const brand = brands[isCountry ? index % 2 : index % brands.length] ?? 'DV';
    const site = pick(
      sites.filter((one) => one.brand === brand),
      random,
    );
    // A country visit takes its country from the organisation. The site drawn above is then used
    // for neither the country nor the storeId.
    const organisation = isCountry ? pick(organisations, random) : undefined;
    const country = organisation?.country ?? site?.country ?? 'GBR';
    // Leaves types that serve the brand, fit the level and are offered in the country. A type
    // without a list of countries gets this very country as its list and so passes. Forms with ten
    // or more entries at the top are kept out.
    const type = pick(
      visitTypes.filter(
        ({ brands: served, level, countries = [country], exceptIn = [], form = [] }) =>
          served.includes(brand) &&
          (level === 'COUNTRY') === isCountry &&
          countries.includes(country) &&
          !exceptIn.includes(country) &&
          form.length < 10,
      ),
      random,
    );
    const visitTypeName = (type ?? typeNamed('Safety')).name;
    // Every third visit goes to the brand's coach, the others to the two colleagues by turns:
    // index 0 is rosa.delgado's, 1 goes to the second colleague, 2 to the first.
    const visitor = visitorNamed(
      (index % 3 === 0 ? coachOf[brand] : colleagues[index % 2]?.userName) ?? 'samuel.osei',
    );
    const testVisit = index % 11 === 5;
    // One visit a day, going back from two days before the world began. Born on 4 March, index 0
    // falls on 2 March and index 10 on 20 February.
    const day = Math.floor(bornAt / DAY) - 2 - index;
    // Starts on the full hour between 9:00 and 15:00 UTC, so index 10 begins at 12:00.
    const started = day * DAY + (9 + (index % 7)) * HOUR;
    const later = (minutes: number) => new Date(started + minutes * MINUTE).toISOString();
    // Ids fall as the index rises, from 5321 down to 5002, so the most recent visit has the
    // highest. Failures come at 7, 20, 33 and on in steps of 13, except where a country visit
    // falls on one, as at 59.
    return {
      id: FIRST_PAST_ID + 320 - index,
      visitTypeName,
      brand,
      storeId: isCountry ? undefined : site?.id,
      countryIsoCode: country,
      aisOrganizationId: visitTypeName === 'Franchise Review' ? organisation?.id : undefined,
      visitor,
      status: !isCountry && index % 13 === 7 ? 'FAILED' : 'COMPLETED',
      testVisit,
      type: isCountry ? undefined : testVisit ? 'Training' : 'Unannounced',
      daypart: isCountry ? undefined : 'Morning',
      createdAt: later(-15),
      startedAt: later(0),
      finishedAt: later(95),
      completedAt: later(101),
      focusAreas: visitTypeName === SMART_VISIT ? ['COLD', 'GUESTS'] : undefined,
    };
  });
}

/** A past visit with all that was entered. */
export function recall(head: VisitHead): Visit {
  // The restaurant was never looked at, so no standard is answered, and the reason for the failure
  // takes the place of the recognition.
  if (head.status === 'FAILED') {
    const comment = 'The restaurant was closed: a burst pipe in the street.';
    return { ...fillIn(head, 0), failure: { comment } };
  }
  const comment = 'Thank you for your time, and for the clean cooler!';
  return { ...fillIn(head), recognition: { comment } };
}
