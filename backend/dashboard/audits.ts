/*
 * Makes up audit visits and guest satisfaction figures from draws that are seeded with the
 * restaurant's id, so neither function stores a result. Each returns an empty object when the
 * brand has no such figures, and the schemas allow that because their fields are optional.
 */
import { pick, randomFrom } from '../random.ts';
import type { Site } from '../restaurants/data.ts';
import { nextDate } from '../time.ts';
import type { Audit, Satisfaction } from './schemas.ts';
import { isRated } from './scores.ts';

const VISITS = 5;
const ratings = ['At Standard', 'At Standard', '2x standard', 'Marginal', 'Underperforming'];
const grades = ['A', 'A', 'B', 'C', 'D'];

/** The last audit and those before it, about one in a quarter. Each brand has its own programme. */
export function auditsOf(site: Site, programme: 'oxa' | 'plek', today: string): Audit {
  const brand = programme === 'oxa' ? 'DV' : 'QVR';
  if (site.brand !== brand || !isRated(site)) return {};
  const random = randomFrom(site.id);
  const [last, ...history] = Array.from({ length: VISITS }, (_, index) => {
    // The ranges can't overlap, so the visits stay newest first without a sort: the first lies 20
    // to 50 days back, the second 110 to 140. A draw of 0.5 puts the second at 125.
    const date = nextDate(today, -Math.round(20 + index * 90 + random() * 30));
    const kdsp = pick(ratings, random);
    return programme === 'oxa'
      ? { date, kdsp, brandStandards: pick(ratings, random), localStandards: pick(ratings, random) }
      : { date, kdsp, brand: pick(grades, random) };
  });
  return { ...last, history };
}

/** How satisfied guests were, or the firms that order for their people. */
export function satisfactionOf(site: Site, isOfFirms: boolean): Satisfaction {
  if (site.brand !== 'QVR') return {};
  // Doubling keeps the two kinds apart across restaurants: id 7 seeds with 14 and 15, id 8 with 16
  // and 17.
  const random = randomFrom(site.id * 2 + Number(isOfFirms));
  const last30daysPercentage = Math.round(62 + random() * 30);
  const lastPeriodPercentage = Math.round(62 + random() * 30);
  return {
    last30daysPercentage,
    lastPeriodPercentage,
    lastYearPercentage: Math.round(60 + random() * 30),
    diffPercentage: last30daysPercentage - lastPeriodPercentage,
    numberOfReviews: Math.round(random() * (isOfFirms ? 60 : 1900)),
  };
}
