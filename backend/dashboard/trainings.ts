/*
 * Makes up the training progress of a restaurant's team from its staff list, with random numbers
 * seeded by the site id. One generator serves the whole team, so the order and number of draws
 * decide every later figure.
 */
import { staffOf } from '../people/staff.ts';
import { randomFrom } from '../random.ts';
import type { Site } from '../restaurants/data.ts';
import { DAY, toLocalText } from '../time.ts';
import type { World } from '../worlds.ts';
import type { Trainings } from './schemas.ts';
import { isRated } from './scores.ts';

const courses = [
  'Food safety for everybody',
  'Welcoming guests',
  'Allergens, and how to tell guests about them',
  'Opening and closing the restaurant',
  'Working with hot oil',
  'Leading a shift',
];
const roles = ['Team Member', 'Shift Supervisor', 'Team Trainer'];

/** The team of a restaurant, and how far everybody is with their courses. */
export function trainingsOf({ bornAt }: World, site: Site): Trainings {
  if (!isRated(site)) return [];
  const random = randomFrom(site.id);
  // Between 2 and 26 people: site 1101 gives 2 + 1 * 6 = 8. A shorter staff list simply gives
  // fewer.
  const size = 2 + (site.id % 5) * 6;
  return staffOf(site)
    .slice(0, size)
    .map(({ velmoraId, firstName, lastName }, index) => ({
      velmoraId,
      firstName,
      lastName,
      operationalRole: roles[index % roles.length] ?? '',
      courses:
        index % 7 === 5
          ? undefined
          : courses.slice(0, 2 + (index % 5)).map((name) => {
              // About half the courses are finished; the others stand at 0 to 95 in steps of 5.
              const progress = random() < 0.5 ? 100 : Math.floor(random() * 20) * 5;
              // Drawn even for unfinished courses, where it is then left out.
              const completedAt = toLocalText(bornAt - random() * 300 * DAY, site.zone);
              return { name, progress, completedAt: progress === 100 ? completedAt : undefined };
            }),
    }));
}
