import { EViewersGroupLevel, viewersGroupPriority } from '../constants';
import type { TViewerGroup, TViewersByLevel } from '../types';
import { isAllGroupsEntry, type TLevelGroups } from './levels';

/**
 * What is ticked in the picker: the ids of groups, of any level. The entry that stands for a whole level
 * isn't among them: it is ticked when all others are.
 */
export type TTicked = ReadonlySet<number>;

const realGroups = (groups: readonly TViewerGroup[]) =>
  groups.filter((group) => !isAllGroupsEntry(group));

const idsOf = (groups: readonly TViewerGroup[]) => groups.map(({ id }) => id);

export const getTicked = (chosen: TViewersByLevel = {}): TTicked =>
  new Set(idsOf(realGroups(Object.values(chosen).flat())));

export const isLevelTicked = (groups: readonly TViewerGroup[], ticked: TTicked) =>
  realGroups(groups).every(({ id }) => ticked.has(id));

const isAbove = (level: EViewersGroupLevel) => (other: TLevelGroups) =>
  viewersGroupPriority[other.level] > viewersGroupPriority[level];

const tickedIn = ({ groups }: TLevelGroups, ticked: TTicked) =>
  realGroups(groups).filter(({ id }) => ticked.has(id));

/** What is ticked after a tap on a group. The levels below go with it: they hung on what was ticked. */
export function tapGroup(
  offered: readonly TLevelGroups[],
  ticked: TTicked,
  tapped: TViewerGroup,
): TTicked {
  const ofLevel = offered.filter(({ level }) => level === tapped.level);
  const kept = [...offered.filter(isAbove(tapped.level)), ...ofLevel];
  const result = new Set(kept.flatMap((level) => idsOf(tickedIn(level, ticked))));
  const meant = isAllGroupsEntry(tapped)
    ? ofLevel.flatMap(({ groups }) => realGroups(groups))
    : [tapped];
  const isOn = isLevelTicked(meant, ticked);
  for (const { id } of meant) {
    if (isOn) result.delete(id);
    else result.add(id);
  }
  return result;
}

/**
 * The group whose own groups are offered next, after a tap in this level: its only ticked one. With none,
 * that of the nearest level above; with several there are no levels below to choose from.
 */
export function getGroupToOpen(
  offered: readonly TLevelGroups[],
  ticked: TTicked,
  tapped: EViewersGroupLevel,
) {
  const inLevel = offered.filter(({ level }) => level === tapped);
  const [only, another] = inLevel.flatMap((level) => tickedIn(level, ticked));
  if (another) return undefined;
  // Nothing is below a restaurant.
  if (only) return tapped === EViewersGroupLevel.RESTAURANT ? undefined : only.id;
  return offered
    .filter(isAbove(tapped))
    .map((level) => tickedIn(level, ticked)[0]?.id)
    .findLast((id) => id !== undefined);
}

/** What was chosen, in the order in which it is shown. The user's own restaurant can be beside that. */
export function getChosen(
  offered: readonly TLevelGroups[],
  ticked: TTicked,
  ownRestaurant?: TViewerGroup,
): TViewersByLevel {
  const chosen: TViewersByLevel = {};
  for (const level of offered) {
    const groups = tickedIn(level, ticked);
    if (groups.length > 0) chosen[level.level] = groups;
  }
  const restaurants = chosen[EViewersGroupLevel.RESTAURANT] ?? [];
  if (
    ownRestaurant &&
    ticked.has(ownRestaurant.id) &&
    !idsOf(restaurants).includes(ownRestaurant.id)
  ) {
    chosen[EViewersGroupLevel.RESTAURANT] = [...restaurants, ownRestaurant];
  }
  return chosen;
}
