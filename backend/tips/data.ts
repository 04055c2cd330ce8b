/*
 * Holds the fixed texts of the tips, with the categories they belong to and the campaigns that put
 * some of them forward. The records refer to each other by plain strings: a tip names its category
 * and a campaign its tips, and the compiler checks neither. Key order is data here, since lists
 * are made by walking the records. An id must therefore not be digits alone, for JavaScript puts
 * such keys ahead of all others. Stars that people add aren't written here but held apart, and
 * joined with these when a tip is answered.
 */
import type { Brand } from '../brands.ts';

/**
 * The text alone, for a step's picture comes from its place in the list: the first has index 0 and
 * gets step-0.png. Moving a step gives it another picture.
 */
type Step = { title: string; description: string };

/**
 * Has no id of its own: that is its key in tips, and toTip adds it to the answer.
 */
export type Tip = {
  title: string;
  description: string;
  /**
   * Has to be a key of categories. With any other, the tip would get an empty title for its
   * category and an icon numbered -1, for which no picture is drawn.
   */
  category: string;
  /** Tips for all brands name none. */
  brands?: readonly Brand[];
  /** Those of colleagues, from one star to five. */
  ratings: readonly number[];
  /**
   * In the order in which they are answered. Six is the most that drawStep can mark: its lines are
   * 84 pixels apart from 80 down, so index 5 fills 520 to 572, while index 6 would begin at 584,
   * in the white margin at the bottom.
   */
  steps: readonly Step[];
};

/** The order is that in which the app lists them. */
export const categories: Readonly<Record<string, string>> = {
  routines: 'Routines',
  opportunities: 'Opportunities',
  'my-restaurant': 'My Restaurant',
  'activity-feed': 'My Feed',
  'push-notifications': 'Push Notifications',
  'my-profile': 'My Profile',
  'micro-apps': 'Apps in the app',
};

/**
 * Both arguments are strings, so the compiler doesn't notice if they are swapped: the title comes
 * first.
 */
const step = (title: string, description: string): Step => ({ title, description });

/** By id; within a category in the order in which they are listed. */
export const tips: Readonly<Record<string, Tip>> = {
  '12ab': {
    title: 'Submit a routine in under a minute',
    description: 'Answer what has changed, and let the app fill in the rest.',
    category: 'routines',
    ratings: [3, 4, 5],
    steps: [
      step(
        'Open the routine',
        'The routines of your shift are in the first tab, the next one on top.',
      ),
      step(
        'Submit it',
        'A question without an answer is marked in red. Once all have one, press “Submit”. Without a network the app keeps the routine and sends it as soon as it can.',
      ),
    ],
  },
  '13cd': {
    title: 'What the colours of an opportunity mean',
    description: 'See at a glance where to begin.',
    category: 'opportunities',
    ratings: [5, 4],
    steps: [
      step('Red needs you now', 'These opportunities cost your guests the most time.'),
      step('Amber can wait', 'Choose them when nothing is red.'),
      step('Green is done', 'Observe it once more before the week ends.'),
    ],
  },
  '14ef': {
    title: 'Write a post that everybody reads',
    description: 'Short, with a photo, to the right people.',
    category: 'activity-feed',
    ratings: [],
    steps: [
      step('Choose who sees it', 'Your restaurant, your area, or a group of your own.'),
      step('Say it in two lines', 'Longer posts are folded.'),
      step('Add a photo', 'You can add up to five.'),
    ],
  },
  '15gh': {
    title: 'Turn reminders on again',
    description: 'In case your phone has gone quiet.',
    category: 'push-notifications',
    ratings: [2, 3, 3, 4],
    steps: [
      step('Open your phone’s settings', 'Look for the app under “Notifications” and allow them.'),
    ],
  },
  '16ij': {
    title: 'Set your restaurant’s hours for a bank holiday',
    description: 'Routines follow the hours that you set.',
    category: 'my-restaurant',
    ratings: [4],
    steps: [
      step(
        'Open the profile of your restaurant',
        'It is behind the name at the top of the screen.',
      ),
      step('Choose the day', 'Hours that you set for one day don’t change the other weeks.'),
    ],
  },
  '17kl': {
    title: 'Snooze a question',
    description: 'When the fryer is being repaired, nobody has to measure its oil.',
    category: 'routines',
    ratings: [4, 4, 5, 5, 5],
    steps: [
      step('Hold the question', 'A menu opens. Choose “Snooze”.'),
      step('Say until when', 'The question comes back by itself.'),
    ],
  },
  '18mn': {
    title: 'Measure temperatures with a thermometer that writes for you',
    description: 'Connect it once. From then on each reading goes into the question that is open.',
    category: 'routines',
    ratings: [1, 5],
    steps: [
      step('Switch it on', 'Hold its button until the light blinks.'),
      step('Connect it', 'Choose it from the list at the top of the routine.'),
      step('Measure', 'The reading appears as soon as it has settled.'),
      step('Go on', 'The next question opens by itself.'),
    ],
  },
  '19op': {
    title: 'Find a routine of last week',
    description: 'Past routines keep their answers, photos and comments.',
    category: 'routines',
    brands: ['DV', 'DV-US'],
    ratings: [],
    steps: [step('Open “History”', 'Filter it by day, name or status.')],
  },
  '20qr': {
    title: 'Collect points and badges',
    description: 'What earns them, and where you see how far you are.',
    category: 'my-profile',
    ratings: [5, 5, 4],
    steps: [
      step('Open your profile', 'Your points are below your score.'),
      step('Press “Badges”', 'Each badge says what is still missing.'),
    ],
  },
  '21st': {
    title: 'Open an app within the app',
    description: 'Surveys, labels and more are behind the three dots.',
    category: 'micro-apps',
    ratings: [3],
    steps: [step('Press the three dots', 'Swipe for more apps.')],
  },
};

/** What is put before everybody at present. */
export const campaigns: readonly (readonly string[])[] = [['13cd', '17kl', '14ef'], ['20qr']];
