import { heldInWorld, type World } from '../worlds.ts';
import { tips } from './data.ts';

type Bookmark = { id: string; tip: string; velmoraId: string };

/** What people did with the tips. */
export const tipsOfPeople = heldInWorld(() => ({
  bookmarks: [] as Bookmark[],
  /** Stars, by tip and person. */
  ratings: {} as Record<string, Record<string, number>>,
  /** Who has read them, by tip. */
  completed: {} as Record<string, string[]>,
}));

export const findTip = (tipId: string) => (Object.hasOwn(tips, tipId) ? tips[tipId] : undefined);

export const hasCompleted = (world: World, tipId: string, velmoraId: string) =>
  tipsOfPeople(world).completed[tipId]?.includes(velmoraId) ?? false;

/** The average of all ratings, how many there are, and this person's own. */
export function ratingOf(world: World, tipId: string, velmoraId: string) {
  const own = tipsOfPeople(world).ratings[tipId] ?? {};
  const all = [...(findTip(tipId)?.ratings ?? []), ...Object.values(own)];
  const sum = all.reduce((total, stars) => total + stars, 0);
  return {
    averageRating: all.length && Math.round((sum / all.length) * 100) / 100,
    numberOfRating: all.length,
    myRating: own[velmoraId],
  };
}
