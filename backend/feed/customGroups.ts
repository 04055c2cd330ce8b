/*
 * Builds the custom groups that a feed starts with: three fixed ones, then 45 made from subjects
 * and places. The position in that joined list decides the id, the size and who belongs to a
 * group, so inserting one in the middle shifts all that follow.
 */
import { randomFrom } from '../random.ts';
import { groupsOfLevel, groupsOfSite } from './groups.ts';
import { members, signedIn } from './members.ts';

/** People who write together, wherever they work. */
export type CustomGroup = {
  id: number;
  type: 'FIXED' | 'CUSTOM';
  name: string;
  brand: string;
  owner: string;
  members: string[];
  /** Whom a fixed group reaches. */
  groups: number[];
};

const subjects = [
  'Drive-thru',
  'New starters',
  'Night shift',
  'Delivery',
  'Planet',
  'Football',
  'Menu test',
  'Safety',
];
const places = ['Bristol', 'Cardiff', 'Chicago', 'Toronto', 'Utrecht', 'Brisbane'];
const NUMBER_OF_CUSTOM = 45;

/** How many of the custom groups each of them is in. Everybody else who signs in is in none. */
const memberships: Record<string, number> = {
  'mia.hartley': 48,
  'grace.lindqvist': 24,
  'rosa.delgado': 12,
  'ben.okafor': 3,
};

export function foundGroups(): CustomGroup[] {
  // Takes the first so many groups: 48 covers all of them, and 3 covers just the fixed ones, which
  // come first.
  const joined = (index: number) =>
    signedIn.flatMap(({ userName, profile }) =>
      index < (memberships[userName] ?? 0) ? [profile.velmoraId] : [],
    );
  const others = (index: number) => {
    // Starts behind the people who sign in, supposing that members lists them first; otherwise
    // somebody could be in a group by accident or twice.
    const start = signedIn.length + Math.floor(randomFrom(index)() * 300);
    return members.slice(start, start + 4 + (index % 30)).map(({ velmoraId }) => velmoraId);
  };
  const reach = {
    'Food Safety Team': groupsOfLevel('BUSINESS_UNIT'),
    'Severn and Avon Coaches': groupsOfSite(1101).filter(({ level }) => level === 'AREA'),
    'People and Culture 💛': groupsOfLevel('COUNTRY'),
  };
  const fixed = Object.entries(reach).map(([name, groups]) => ({
    type: 'FIXED' as const,
    name,
    groups: groups.map(({ id }) => id),
  }));
  const custom = Array.from({ length: NUMBER_OF_CUSTOM }, (_, index) => ({
    type: 'CUSTOM' as const,
    name: `${subjects[index % subjects.length]} ${places[Math.floor(index / subjects.length)]}`,
    groups: [],
  }));
  return [...fixed, ...custom].map((group, index) => {
    // People who sign in come first, so one of them owns the group whenever any has joined.
    const own = [...joined(index), ...others(index)];
    return { ...group, id: 10_001 + index, brand: 'DV', owner: own[0] ?? '', members: own };
  });
}
