/*
 * Checks how the groups of an organisation are sorted into levels, which of them a post is sent
 * to, and what each tap in the picker leaves ticked. The groups are made by a small helper, run
 * through the real functions and mostly compared by name, which keeps the expected lists readable.
 * The picker tests share one set of groups, but each call of open starts with ticks of its own, so
 * they don't depend on each other's taps.
 */
import { EViewersGroupLevel } from '../constants';
import type { TViewerGroup, TViewersByLevel } from '../types';
import {
  getChooseViewersText,
  getGroupName,
  getOfferedLevels,
  getSortedFeedGroups,
  getViewersByGroupLevel,
  getViewersToPost,
  withoutNarrower,
} from './levels';
import { getChosen, getGroupToOpen, getTicked, type TTicked, tapGroup } from './selection';

const { BRAND, COUNTRY, ORGANIZATION, AREA, RESTAURANT } = EViewersGroupLevel;

/**
 * Counts on through the whole file, so that no two groups made here share an id. Ticks are kept as
 * ids, and a repeated one would tick two groups at once.
 */
let lastId = 0;
/**
 * Without a name the group is shown by its levelId, which the first test expects of the
 * organisation.
 */
const group = (level: EViewersGroupLevel, levelName?: string): TViewerGroup => {
  lastId += 1;
  return { id: lastId, level, levelId: `${level}-${lastId}`, levelName };
};
const namesOf = (groups: readonly TViewerGroup[] = []) => groups.map(getGroupName);

it('offers brands first and restaurants last, each level by name behind the entry for all of it', () => {
  // The order is mixed on purpose. 'alpha' has to come before 'Beta', so case must not count: by
  // character codes a small letter would stand behind all the capitals. Only the areas are more
  // than one, and only they get an entry for the whole level.
  const groups = [
    group(RESTAURANT, 'Delft'),
    group(AREA, 'Beta'),
    group(AREA, 'alpha'),
    group(AREA, 'Gamma'),
    group(ORGANIZATION),
    group(COUNTRY, 'Malta'),
    group(BRAND, 'QVR'),
  ];
  const byLevel = getViewersByGroupLevel(groups);
  const offered = getOfferedLevels(byLevel).map((level) => [level.level, namesOf(level.groups)]);
  expect(offered).toEqual([
    [BRAND, ['QVR']],
    [COUNTRY, ['Malta']],
    [ORGANIZATION, [groups[4]?.levelId]],
    [AREA, ['All Areas', 'alpha', 'Beta', 'Gamma']],
    [RESTAURANT, ['Delft']],
  ]);
  // The same levels the other way round, from the narrowest to the widest.
  expect(getSortedFeedGroups(byLevel).map(({ level }) => level)).toEqual([
    RESTAURANT,
    AREA,
    ORGANIZATION,
    COUNTRY,
    BRAND,
  ]);
  // The level that is named stays, along with the wider ones. The keys are sorted because their
  // order isn't what is checked here.
  expect(Object.keys(withoutNarrower(byLevel, COUNTRY)).sort()).toEqual([BRAND, COUNTRY]);
});

it('sends a post to the narrowest level that was chosen, without the entry for all of it', () => {
  const areas = getViewersByGroupLevel([group(AREA, 'Area 1'), group(AREA, 'Area 2')]);
  // Areas are narrower than countries, so Malta must not appear in the result although it is
  // chosen too.
  const chosen = { ...areas, [COUNTRY]: [group(COUNTRY, 'Malta')] };
  expect(namesOf(getViewersToPost(chosen))).toEqual(['Area 1', 'Area 2']);
  expect(getViewersToPost()).toEqual([]);
  // The number counts all the chosen groups, including the one that is named: 3 gives one name and
  // 2 more.
  expect(getChooseViewersText('Area 1', 3)).toBe('Area 1 + 2');
  expect(getChooseViewersText('Area 1', 1)).toBe('Area 1');
});

describe('the picker', () => {
  const brand = group(BRAND, 'QVR');
  const countries = ['Chad', 'Malta', 'Peru'].map((name) => group(COUNTRY, name));
  const area = group(AREA, 'Area 1');
  const viewers: TViewersByLevel = getViewersByGroupLevel([brand, ...countries, area]);
  const offered = getOfferedLevels(viewers);
  // Index 0 is the brand and index 1 the countries. There are three of those, so the entry for all
  // of them stands in front.
  const [all, chad, malta, peru] = offered[1]?.groups ?? [];

  const open = (chosen: TViewersByLevel = {}) => {
    let ticked: TTicked = getTicked(chosen);
    return {
      /** What is ticked then, and whose groups are loaded. */
      tap: (tapped: TViewerGroup | undefined) => {
        // The groups are picked out of a list by position and may be undefined. Throwing makes a
        // missing one fail here, not as a puzzling result later.
        if (!tapped) throw new Error('not on offer');
        ticked = tapGroup(offered, ticked, tapped);
        const result = Object.values(getChosen(offered, ticked)).flat();
        return [namesOf(result), getGroupToOpen(offered, ticked, tapped.level)];
      },
    };
  };

  it('ticks a whole level at once, and opens the groups of a single one', () => {
    // No group is opened while two or more are ticked. Once Chad is gone, Peru is the only one
    // left, and its id is returned as the one to open.
    const { tap } = open();
    expect(tap(all)).toEqual([['Chad', 'Malta', 'Peru'], undefined]);
    expect(tap(malta)).toEqual([['Chad', 'Peru'], undefined]);
    expect(tap(chad)).toEqual([['Peru'], peru?.id]);
    expect(tap(all)).toEqual([['Chad', 'Malta', 'Peru'], undefined]);
    expect(tap(all)).toEqual([[], undefined]);
  });

  it('drops what hung on a level, and goes back to the one above when nothing is left in it', () => {
    // The first tap makes it two countries, so the area below them goes. Unticking Malta then
    // opens Chad, and unticking Chad leaves the level empty, which leads back to the brand.
    const { tap } = open({ [BRAND]: [brand], [COUNTRY]: countries.slice(0, 1), [AREA]: [area] });
    expect(tap(malta)).toEqual([['QVR', 'Chad', 'Malta'], undefined]);
    expect(tap(malta)).toEqual([['QVR', 'Chad'], chad?.id]);
    expect(tap(chad)).toEqual([['QVR'], brand.id]);
    expect(tap(brand)).toEqual([[], undefined]);
  });

  it('has the user’s own restaurant beside the levels, once', () => {
    // This restaurant isn't among the offered groups at first, yet it has to be in the result once
    // it is ticked. When it is offered as well, it must not be there twice.
    const own = group(RESTAURANT, 'Delft');
    const ticked = new Set([own.id]);
    expect(getChosen(offered, ticked, own)).toEqual({ [RESTAURANT]: [own] });
    const withOwn = getOfferedLevels({ ...viewers, [RESTAURANT]: [own] });
    expect(getChosen(withOwn, ticked, own)).toEqual({ [RESTAURANT]: [own] });
    expect(getChosen(offered, new Set(), own)).toEqual({});
  });
});
