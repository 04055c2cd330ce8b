/*
 * Makes up a year of guest comments for a restaurant, keeps them for the world they belong to and
 * answers searches over them. A search takes the kept list, or makes it on first use, then filters
 * it and adds the icon addresses. The order comes from the making, since the search itself doesn't
 * sort.
 */
import { pick, randomFrom } from '../random.ts';
import type { Site } from '../restaurants/data.ts';
import { DAY, HOUR, toLocalText } from '../time.ts';
import { type Icon, iconUrl } from '../visits/icons.ts';
import { heldInWorld, type World } from '../worlds.ts';
import type { Comment } from './schemas.ts';
import { isRated } from './scores.ts';

type Provider = { name: string; code: string; icon: Icon };

/** Where guests say something. Filters go by the names. */
const providers: readonly Provider[] = [
  { name: 'Receipt survey', code: 'QVR_LISTEN_RECEIPT_SURVEY', icon: 'clipboard' },
  { name: 'Guest survey', code: 'DVI_GES_SMG', icon: 'people' },
  { name: 'Delivery partner', code: 'AGGREGATOR_JET', icon: 'clock' },
  { name: 'Online reviews', code: 'SOCIAL_MEDIA_SMG_YELP', icon: 'globe' },
];

/**
 * The names handed out here are the ones that a search compares with; the codes appear only in the
 * comments themselves.
 */
export const providersFor = (origin: string) =>
  providers.map(({ name, icon }) => ({ name, iconUrl: iconUrl(origin, icon) }));

const remarks = [
  [
    'Waited forty minutes, and the food was cold.',
    'The table was sticky and nobody came to clean it.',
    'Half of the order was missing, and the shop didn’t answer the telephone.',
  ],
  [
    'Fine, but slower than last time.',
    'Good food. The queue at the counter could be shorter.',
    'The order was right, the drinks were warm.',
  ],
  [
    'Quick, friendly and everything as ordered. We will be back.',
    'The best visit in a long time! Thank you to the young man at the counter, who found a high chair for our daughter without being asked.',
    'Hot, fresh and ten minutes early.',
  ],
];

const DAYS_BACK = 365;

type Held = {
  moment: number;
  provider: Provider;
  rating: number;
  /**
   * The icon's address depends on the origin of the request, so it can't be kept and is added on
   * each search.
   */
  comment: Omit<Comment, 'providerIconUrl'>;
};

function makeComments(site: Site, { bornAt }: World): Held[] {
  if (!isRated(site)) return [];
  const random = randomFrom(site.id);
  const held: Held[] = [];
  let moment = bornAt - HOUR;
  // Walks back from an hour before the world began, by up to four days a step and two on average,
  // which makes about 180 comments. Going backwards is what puts the newest first; findComments
  // relies on it.
  for (; moment > bornAt - DAYS_BACK * DAY; moment -= random() * 4 * DAY) {
    const provider = providers[Math.floor(random() * providers.length)];
    if (!provider) continue;
    // The sum stays below 7, so whole ratings run from 0 to 6 and the cap turns 6 into 5. Two
    // draws of 0.5 give 2 + 1.5, which becomes 3.
    const rating = Math.min(5, Math.floor(random() * 4 + random() * 3));
    // Two ratings share a group of remarks: 0 and 1 the complaints, 2 and 3 the lukewarm ones, 4
    // and 5 the praise.
    const remark = pick(remarks[Math.floor(rating / 2)] ?? [], random);
    held.push({
      moment,
      provider,
      rating,
      comment: {
        responseId: `${site.id}-${held.length + 1}`,
        provider: provider.code,
        overallSatisfaction: rating,
        responseDateTime: toLocalText(moment, site.zone),
        questions: [
          {
            questionId: 'remark',
            questionText: 'What could we have done better?',
            // Many leave it open.
            answerValue: random() < 0.25 ? undefined : remark,
          },
          {
            questionId: 'recommend',
            questionText: 'Would you recommend us to a friend?',
            answerValue: rating > 2 ? 'Yes' : 'No',
          },
        ],
      },
    });
  }
  return held;
}

const seeded = heldInWorld(() => new Map<number, Held[]>());

/**
 * Makes a restaurant's comments once per world, so response ids and texts stay the same from page
 * to page. An unrated restaurant's empty list is kept too, as an empty array still counts as
 * known.
 */
function commentsOn(world: World, site: Site) {
  const known = seeded(world).get(site.id);
  if (known) return known;
  const made = makeComments(site, world);
  seeded(world).set(site.id, made);
  return made;
}

/**
 * A field left out doesn't filter. Both ends of the time range are included.
 */
export type Search = {
  providers?: readonly string[];
  rates?: readonly number[];
  /** By the restaurant's clocks, without their offset. */
  from?: string;
  to?: string;
};

/** What guests said, newest first. */
export const findComments = (
  world: World,
  site: Site,
  { providers: names, rates, from, to }: Search,
  origin: string,
): Comment[] =>
  commentsOn(world, site)
    .filter(({ provider, rating, comment }) => {
      // Nineteen characters hold the date and the time to the second and leave out the offset.
      // What remains sorts as text in the order of time, so plain comparisons will do.
      const time = comment.responseDateTime.slice(0, 19);
      return (
        (names?.includes(provider.name) ?? true) &&
        (rates?.includes(rating) ?? true) &&
        (from ?? time) <= time &&
        time <= (to ?? time)
      );
    })
    .map(({ provider, comment }) => ({
      ...comment,
      providerIconUrl: iconUrl(origin, provider.icon),
    }));
