/*
 * Ranks the rated restaurants of a region together with invented ones that fill the list up to a
 * fixed size. Scores are worked out from the ids and the day on each call, and nothing is kept.
 * The places follow from the sorted order, so they must be given last.
 */
import { randomFrom } from '../random.ts';
import { type Site, sites } from '../restaurants/data.ts';
import type { Row } from './schemas.ts';
import { isRated, lastScoreOf } from './scores.ts';

/** Who looks after the restaurants of a region. */
const regions: Record<number, [name: string, coach: string]> = {
  11: ['Severn and Avon', 'Rosa Delgado'],
  12: ['Queensland', 'Tom Whitaker'],
  21: ['Great Lakes', 'Helen Ward'],
  31: ['South Wales', 'Grace Lindqvist'],
  32: ['Rocky Mountains', 'Grace Lindqvist'],
  33: ['Ontario', 'Grace Lindqvist'],
  61: ['Severn Valley', 'Owen Pryce'],
  62: ['Welsh Borders, Marches', 'Owen Pryce'],
};
export const regionNameOf = (id: number) => regions[id]?.[0] ?? `Region ${id}`;

const SIZE = 45;
const streets = ['High Street', 'Mill Road', 'Station Road', 'Park Lane', 'Bridge Street'];
const towns = [
  'Ashby',
  'Burford',
  'Calne',
  'Devizes',
  'Evesham',
  'Frome',
  'Gorleston',
  'Hexham',
  'Ilkley',
];

/** How the restaurants that are ranked with this one did last week, best first. */
export function leaderboardOf({ region }: Site, today: string): Row[] {
  const known = sites.filter((site) => site.region === region && isRated(site));
  // Region 11 gets ids from 801100 on, and fewer than a hundred, so regions don't run into each
  // other. Nine towns and five streets share no factor, so all 45 pairs differ. With 45 or more
  // known restaurants nothing is added.
  const others = Array.from({ length: SIZE - known.length }, (_, index) => ({
    id: 800_000 + region * 100 + index,
    name: `${towns[index % towns.length]} ${streets[index % streets.length]}`,
  }));
  const regionName = regionNameOf(region);
  const regionCoachName = regions[region]?.[1] ?? 'Nadia Rahman';
  // Equal scores still get different places: the sort is stable, so known restaurants come before
  // invented ones.
  return [...known, ...others]
    .map(({ id, name }) => ({
      storeId: id,
      storeName: name,
      // Two decimals keep most apart.
      score: Number((lastScoreOf(id, 'MONTH', today) + randomFrom(id)() * 0.09).toFixed(2)),
    }))
    .sort((one, other) => other.score - one.score)
    .map((row, index) => ({ ...row, place: index + 1, regionName, regionCoachName }));
}
