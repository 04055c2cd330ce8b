/*
 * Makes up a restaurant's list of possible managers on duty: the seeded people who have a role
 * there, followed by 33 invented ones, sorted together by last name. The invented part depends on
 * the site's id alone, so each call gives the same people.
 */
import { randomFrom } from '../random.ts';
import type { Site } from '../restaurants/data.ts';
import { people } from './data.ts';

const firstNames = ['Amira', 'Callum', 'Dilys', 'Emeka', 'Freya', 'Gareth', 'Hana', 'Idris'];
const lastNames = ['Abbott', 'Banerjee', 'Cole', 'Doyle', 'Evans', 'Farrow', 'Griffiths', 'Hughes'];
/** Enough for more than one page of a list. */
const NUMBER_OF_LEADS = 33;

/** Who can be the manager on duty in a restaurant: those who lead there, by name. */
export function staffOf(site: Site) {
  // Area coaches are left out, as are people without a role at this site.
  const known = people
    .filter(({ restaurants }) => restaurants[site.id] && restaurants[site.id] !== 'Area Coach')
    .map(({ profile: { id, firstName, lastName, velmoraId, email } }) => ({
      id,
      firstName,
      lastName,
      velmoraId,
      email,
    }));
  const random = randomFrom(site.id);
  const shift = Math.floor(random() * firstNames.length);
  const others = Array.from({ length: NUMBER_OF_LEADS }, (_, index) => {
    // Each full round of first names moves the last names on by one, so that no pair repeats.
    // Index 0 and index 8 are both Amira, but the last name of the second is one place further
    // along.
    const row = Math.floor(index / firstNames.length);
    const firstName = firstNames[index % firstNames.length] ?? '';
    const lastName = lastNames[(index + row + shift) % lastNames.length] ?? '';
    // Leaves room for 100 people per restaurant: site 1101 gets 110100 to 110132, clear of site
    // 1102, which starts at 110200.
    const id = site.id * 100 + index;
    return {
      id,
      firstName,
      lastName,
      velmoraId: `V${String(id).padStart(7, '0')}`,
      email: `${firstName}.${lastName}@velmora.example`.toLowerCase(),
    };
  });
  const nameOf = (one: (typeof others)[number]) => `${one.lastName} ${one.firstName}`;
  return [...known, ...others].sort((one, other) => nameOf(one).localeCompare(nameOf(other)));
}
