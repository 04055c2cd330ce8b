/*
 * Builds one list of people when the module loads: first those who can sign in, then invented
 * ones. The groups of a person follow from the restaurants on their entry. The lookups by id, by
 * full name and by typed words read this one list, which is the same for all worlds.
 */
import type { Person } from '../people/data.ts';
import { people } from '../people/data.ts';
import { pick, randomFrom } from '../random.ts';
import { FIRST_FRANCHISE_ID, sites } from '../restaurants/data.ts';
import { leads } from '../routines/history.ts';
import { type Group, groupsOfSite } from './groups.ts';

/** Whom posts can name: everybody who signs in, and many who never do. */
export type Member = {
  velmoraId: string;
  firstName: string;
  lastName: string;
  operationalRole: string;
  /** The restaurants that this person belongs to. Those of the support centre have none. */
  siteIds: readonly number[];
};

const firstNames =
  'Aisha,Björn,Chloé,Dmitri,Elena,Femi,Grzegorz,Hye-jin,Iñaki,Jean-Luc,Kwame,Łucja,Mateo,Niamh,Özlem,Paulo,Quentin,Ravi,Siobhán,Thị Mai,Uma,Václav,Wanjiru,Ximena,Yusuf,Zoë'.split(
    ',',
  );
const lastNames =
  'Adeyemi,Bąk,Castellanos,D’Angelo,El-Sayed,Fernández López,Gómez,Hansen,Ivanova,Jørgensen,Kowalczyk,Lindström,McAllister,Nguyễn,O’Sullivan,Pereira da Silva,Quispe,Rodríguez,Şahin,Tanaka,van der Berg,Wójcik'.split(
    ',',
  );
const otherNames: readonly [first: string, last: string][] = [
  ['Ana', 'Diaz'],
  ['Ann', 'Lee'],
  ['Ana María', 'Ruiz'],
  ['娜', '李'],
  ['さくら', '佐藤'],
  ['민준', '김'],
  ['فاطمة', 'الزهراء'],
  ['יעל', 'כהן'],
  ['प्रिया', 'शर्मा'],
  ['Олена', 'Шевченко'],
  ['Γιώργος', 'Παπαδόπουλος'],
  ['สมชาย', 'ใจดี'],
  ['Maximiliane Friederike', 'von Hohenberg-Wittelsbacher'],
];
const roles = [
  'Team Member',
  'Shift Supervisor',
  'Assistant Manager',
  'Restaurant General Manager',
];
const NUMBER_OF_OTHERS = 380;

const toMember = ({ profile, ...person }: Person): Member => ({
  velmoraId: profile.velmoraId,
  firstName: profile.firstName,
  lastName: profile.lastName,
  operationalRole: profile.operationalRole,
  siteIds: sitesOf({ profile, ...person }),
});

/** Who has no restaurant on record works in the first one of their brands. */
function sitesOf({ profile, restaurants, franchiseRestaurants, ownsFranchise }: Person) {
  // Both records are merged, so a restaurant that is in both counts once. An owner gets the first
  // franchise restaurant on top of these.
  const own = Object.keys({ ...restaurants, ...franchiseRestaurants }).map(Number);
  if (ownsFranchise) return [...own, FIRST_FRANCHISE_ID];
  if (own.length > 0) return own;
  const brands = profile.teamMemberAppAccessBrands ?? [profile.userPrimaryBrand];
  return brands.flatMap((brand) => sites.find((site) => site.brand === brand)?.id ?? []);
}

function inventMembers(): Member[] {
  // Among the combined names, index 0 is Aisha Adeyemi and index 26 Aisha Hansen: last names move
  // on by 7, and by 1 more after each round of the 26 first names. Without that 1 the pairs would
  // repeat from index 286; with it, all 380 differ.
  const named = [
    ...leads.map((name) => name.split(' ')),
    ...otherNames,
    ...Array.from({ length: NUMBER_OF_OTHERS }, (_, index) => [
      firstNames[index % firstNames.length],
      lastNames[(index * 7 + Math.floor(index / firstNames.length)) % lastNames.length],
    ]),
  ];
  return named.map(([firstName = '', lastName = ''], index) => {
    // The position sets the id and seeds the draws, so a name put in earlier changes id,
    // restaurant and role of those after it. About 15 in 100 get no restaurant and work at the
    // support centre.
    const random = randomFrom(index);
    const site = random() < 0.85 ? pick(sites, random) : undefined;
    return {
      velmoraId: `V${40_001 + index}`,
      firstName,
      lastName,
      operationalRole: (site && pick(roles, random)) ?? 'Support Centre',
      siteIds: site ? [site.id] : [],
    };
  });
}

/**
 * People without a profile must go first, because toMember reads it.
 */
export const signedIn = people.filter(({ refusal, hasNoProfile }) => !refusal && !hasNoProfile);
export const members: readonly Member[] = [...signedIn.map(toMember), ...inventMembers()];

const byId = new Map(members.map((member) => [member.velmoraId, member]));
export const findMember = (velmoraId: string) => byId.get(velmoraId);

/**
 * The first match wins, so somebody who signs in comes before an invented namesake.
 */
export const findMemberNamed = (name: string) =>
  members.find(({ firstName, lastName }) => `${firstName} ${lastName}` === name);

/** Everything from the brands down to the restaurants that this person belongs to. */
export const groupsOfMember = ({ siteIds }: Member): Group[] => [
  ...new Set(siteIds.flatMap(groupsOfSite)),
];

/**
 * Marks can be removed once they are split from their letters: "Zoë" becomes "zoe". Letters that
 * don't split, such as ł and ø, stay.
 */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Finds "Björn" by "bjo", and each name by any of its words, in any order. */
export function searchMembers(query: string): Member[] {
  // The space put before a word ties it to the start of a name's word: "lee an" finds Ann Lee, but
  // "jin" doesn't find Hye-jin. An empty query becomes one empty word and finds everybody.
  const words = plain(query.trim()).split(/\s+/);
  return members.filter(({ firstName, lastName }) => {
    const name = ` ${plain(`${firstName} ${lastName}`)}`;
    return words.every((word) => name.includes(` ${word}`));
  });
}
