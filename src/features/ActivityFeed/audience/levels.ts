import { translate } from '@/i18n/translate';
import { groupBy } from '@/utils/lists';
import {
  EViewersGroupLevel,
  viewersGroupLevelToAllGroupLevelId,
  viewersGroupPriority,
} from '../constants';
import type { TViewerGroup, TViewersByLevel } from '../types';

/**
 * Who a post is for: groups of the organisation, by their level, from a single restaurant up to a whole
 * brand. In what is on offer, a level with several groups begins with an entry that stands for them all.
 */

export type TLevelGroups = { level: EViewersGroupLevel; groups: readonly TViewerGroup[] };

const levelTextKeys = {
  [EViewersGroupLevel.ORGANIZATION]: 'franchisee',
  [EViewersGroupLevel.BRAND]: 'brand',
  [EViewersGroupLevel.BUSINESS_UNIT]: 'businessUnit',
  [EViewersGroupLevel.COUNTRY]: 'country',
  [EViewersGroupLevel.TERRITORY]: 'territory',
  [EViewersGroupLevel.REGION]: 'region',
  [EViewersGroupLevel.MARKET]: 'market',
  [EViewersGroupLevel.AREA]: 'area',
  [EViewersGroupLevel.RESTAURANT]: 'restaurant',
} as const;

const textOfLevel = (level: EViewersGroupLevel, text: 'title' | 'all') =>
  translate(`mobile.feed.postViewers.${levelTextKeys[level]}.group.${text}`);

export const getLevelTitle = (level: EViewersGroupLevel) => textOfLevel(level, 'title');

export const isAllGroupsEntry = ({ level, levelId }: TViewerGroup) =>
  levelId === viewersGroupLevelToAllGroupLevelId[level];

const getAllGroupsEntry = (level: EViewersGroupLevel): TViewerGroup => ({
  id: 0,
  level,
  levelId: viewersGroupLevelToAllGroupLevelId[level],
  guest: false,
});

/** Some groups have no name, but all have a code. */
export const getGroupName = (group: TViewerGroup) =>
  isAllGroupsEntry(group) ? textOfLevel(group.level, 'all') : group.levelName || group.levelId;

const levels = Object.values(EViewersGroupLevel);

const levelsOf = (groups: TViewersByLevel): TLevelGroups[] =>
  levels.flatMap((level) => {
    const ofLevel = groups[level];
    return ofLevel ? [{ level, groups: ofLevel }] : [];
  });

export function getViewersByGroupLevel(
  groups: readonly TViewerGroup[],
  withAllGroups = true,
): TViewersByLevel {
  const byLevel: TViewersByLevel = {};
  for (const [level, ofLevel] of groupBy(groups, (group) => group.level)) {
    const hasEntry = withAllGroups && ofLevel.length > 1;
    byLevel[level] = hasEntry ? [getAllGroupsEntry(level), ...ofLevel] : ofLevel;
  }
  return byLevel;
}

const fromNarrowest = (one: TLevelGroups, other: TLevelGroups) =>
  viewersGroupPriority[one.level] - viewersGroupPriority[other.level];

/** By name, without regard to case; the entry for all of them comes first. */
function inNameOrder(groups: readonly TViewerGroup[]) {
  const keyOf = (group: TViewerGroup) =>
    isAllGroupsEntry(group) ? '' : group.levelName?.toLowerCase() || group.levelId;
  return groups
    .map((group) => ({ group, key: keyOf(group) }))
    .sort((one, other) => Number(one.key > other.key) - Number(one.key < other.key))
    .map(({ group }) => group);
}

/** Restaurants first, brands last. */
export const getSortedFeedGroups = (groups: TViewersByLevel): TLevelGroups[] =>
  levelsOf(groups)
    .sort(fromNarrowest)
    .map(({ level, groups: ofLevel }) => ({ level, groups: inNameOrder(ofLevel) }));

/** As they are offered to be chosen from: brands first. */
export const getOfferedLevels = (groups: TViewersByLevel) => getSortedFeedGroups(groups).reverse();

/** What is left of the groups without the levels below this one. */
export const withoutNarrower = (
  groups: TViewersByLevel,
  limit: EViewersGroupLevel,
): TViewersByLevel =>
  Object.fromEntries(
    levelsOf(groups)
      .filter(({ level }) => viewersGroupPriority[level] >= viewersGroupPriority[limit])
      .map(({ level, groups: ofLevel }) => [level, ofLevel]),
  );

/** Groups of several levels may be chosen: those of the narrowest are meant. */
export const getViewersToPost = (chosen: TViewersByLevel = {}): TViewerGroup[] =>
  levelsOf(chosen)
    .sort(fromNarrowest)[0]
    ?.groups.filter((group) => !isAllGroupsEntry(group)) ?? [];

/** "Area 1 + 2": the first of several, and how many more there are. */
export const getChooseViewersText = (first?: string, count = 0) =>
  first && count > 1 ? `${first} + ${count - 1}` : (first ?? '');
