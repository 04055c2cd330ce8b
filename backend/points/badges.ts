/*
 * Defines the kinds of badge and invents how far a user is with each. Every kind has three steps,
 * and `badgesOf` turns each step into a badge of its own, with an id, a current value and the
 * dates on which it was earned. All chance comes from a generator seeded with user and badge, so
 * the same user sees the same progress on each call, while the dates move along with `today`.
 */
import { randomFrom } from '../random.ts';
import { DAY } from '../time.ts';
import type { Icon } from '../visits/icons.ts';

type Kind = {
  code: string;
  category: string;
  title: string;
  description: string;
  period: string;
  /**
   * Names an entry in the list of points that the points routes serve. A kind without one is sent
   * with null.
   */
  pointRef?: string;
  /** What each step of this kind requires. */
  steps: readonly [number, number, number];
  icon: Icon;
  colour: string;
};

/**
 * These texts must match the references in the list of points, or a client can't find the points
 * for the badge.
 */
const OF_ROUTINES = 'BADGE_ROUTINES';
const OF_GUESTS = 'BADGE_GUESTS';

/**
 * The order matters: a badge's id follows from its kind's place here, so a new kind belongs at the
 * end. Put elsewhere, it would renumber the badges after it and change their made-up progress.
 */
const kinds: readonly Kind[] = [
  {
    code: 'CLPT',
    category: 'Routines',
    title: 'Right on time',
    description: 'Submit all routines of a shift before they are due',
    period: 'Monthly',
    pointRef: OF_ROUTINES,
    steps: [5, 12, 30],
    icon: 'clock',
    colour: '#1F5FA8',
  },
  {
    code: 'STEM',
    category: 'Food safety',
    title: 'Safety first',
    description: 'Lead a restaurant through a safety audit without a critical finding',
    period: 'Yearly',
    pointRef: OF_ROUTINES,
    steps: [1, 3, 9],
    icon: 'thermometer',
    colour: '#0B6E4F',
  },
  {
    code: 'LBCP',
    category: 'Leaderboard',
    title: 'Leaderboard champion',
    description: 'Finish a week among the first three restaurants of the region',
    period: 'Quarterly',
    pointRef: 'LEADERBOARD_POSITION_ONE',
    steps: [1, 4, 10],
    icon: 'growth',
    colour: '#8A4B00',
  },
  {
    code: 'OTCP',
    category: 'Opportunities',
    title: 'Opportunity champion',
    description: 'Complete every task of an opportunity',
    period: 'Monthly',
    steps: [2, 6, 12],
    icon: 'sparkle',
    colour: '#6B3FA0',
  },
  {
    code: 'CMGB',
    category: 'Guests',
    title: 'Hardly a complaint',
    description: 'Keep complaints below the region’s average, week after week',
    period: 'Quarterly',
    pointRef: OF_GUESTS,
    steps: [2, 4, 12],
    icon: 'people',
    colour: '#B3261E',
  },
  {
    code: 'CMGO',
    category: 'Guests',
    title: 'Guests’ favourite',
    description: 'Keep guests highly satisfied, week after week',
    period: 'Quarterly',
    pointRef: OF_GUESTS,
    steps: [3, 6, 13],
    icon: 'plate',
    colour: '#00687A',
  },
  {
    code: 'CMOE',
    category: 'Guests',
    title: 'Better every month',
    description: 'Raise the satisfaction of your guests to this score',
    period: 'Monthly',
    pointRef: OF_GUESTS,
    steps: [70, 80, 90],
    icon: 'badge',
    colour: '#9C2F6B',
  },
  {
    code: 'CMBE',
    category: 'Guests',
    title: 'Fewer complaints',
    description: 'Bring the share of complaints below this score',
    period: 'Monthly',
    pointRef: OF_GUESTS,
    steps: [5, 3.5, 2],
    icon: 'globe',
    colour: '#4A5B00',
  },
];

/**
 * In the order of `steps`, one name for each.
 */
const STEP_NAMES = ['Bronze', 'Silver', 'Gold'];

export const findKind = (code: string) => kinds.find((kind) => kind.code === code);

const MOST_TIMES = 4;

/** How far somebody is with each badge, and when they have earned it. */
export function badgesOf(userId: number, today: number) {
  return kinds.flatMap((kind, kindIndex) =>
    kind.steps.map((requiredValue, step) => {
      // Runs from 1 without gaps: the first kind has 1 to 3, the second 4 to 6, the eighth 22 to
      // 24.
      const id = kindIndex * 3 + step + 1;
      // Ids stay below 100, so two users never share a seed. The draws below are taken in a fixed
      // order, and moving one changes all values after it.
      const random = randomFrom(userId * 100 + id);
      // Higher steps are earned less often. A draw of 0.9 gives 5 of the numbers 0 to 5, hence 4
      // times for Bronze, 3 for Silver and 2 for Gold; whatever falls below zero counts as never.
      const times = Math.max(0, Math.floor(random() * (MOST_TIMES + 2)) - 1 - step);
      // For this kind a lower value is better, so it lies between 0.8 and 1.8 times the
      // requirement: a required 5 gives about 4 to 9. The others start from zero and approach the
      // requirement from below.
      const progress = kind.code === 'CMBE' ? 0.8 + random() : random();
      // Scores keep one decimal, whereas things that are counted are cut to whole numbers: 11.9 of
      // 12 shows as 11, not as done.
      const isCounted = !kind.code.startsWith('CMOE') && kind.code !== 'CMBE';
      const currentValue = requiredValue * progress;
      // The dates run from newest to oldest, each in a window of 45 days of its own: the first
      // lies 3 to 47 days back, the second 48 to 92.
      return {
        id,
        kind,
        badgeCode: `${kind.code}-${step + 1}`,
        title: `${kind.title}: ${STEP_NAMES[step]}`,
        requiredValue,
        currentValue: isCounted ? Math.floor(currentValue) : Math.round(currentValue * 10) / 10,
        badgeAchievedDates: Array.from({ length: times }, (_, index) =>
          new Date(today - Math.floor((index + random()) * 45 + 3) * DAY).toISOString(),
        ),
      };
    }),
  );
}
