/*
 * Finds standards by text, ignoring case, and hands back copies that carry the answers that led to
 * them. Matching answers are gathered first, by standard and then by answer; matching second
 * choices are added to these. The last pass goes through the standards in their given order and
 * falls back on a standard's own fields only if none of its answers matched.
 */
import type { TPicklist, TStandard, TSubPicklist } from './types';

export type TFoundPicklist = TPicklist & { subpicklists?: TSubPicklist[] };
/** With its answers that match, if some do. */
export type TFoundStandard = TStandard & { picklists?: TFoundPicklist[]; picklistIds?: number[] };

/** The standards in which a text occurs: in their name, their safety code, or an answer's name. */
export function auditSearch(
  standards: readonly TStandard[],
  picklists: readonly TPicklist[],
  subPicklists: readonly TSubPicklist[],
  text: string,
): TFoundStandard[] {
  const wanted = text.toLowerCase();
  const found = new Map<number, Map<number, TFoundPicklist>>();
  const add = (picklist: TFoundPicklist) => {
    const own = found.get(picklist.standardId) ?? new Map<number, TFoundPicklist>();
    found.set(picklist.standardId, own.set(picklist.id, picklist));
  };

  for (const picklist of picklists) if (picklist.searchField.includes(wanted)) add(picklist);
  const byId = new Map(picklists.map((picklist) => [picklist.id, picklist]));
  for (const item of subPicklists) {
    const picklist = byId.get(item.picklistId);
    if (!picklist || !item.name?.toLowerCase().includes(wanted)) continue;
    // Second choices found earlier are carried over, because `add` replaces the answer's entry. A
    // replaced entry keeps its position in the map, so answers that matched by themselves stay
    // ahead.
    const earlier = found.get(picklist.standardId)?.get(picklist.id)?.subpicklists ?? [];
    add({ ...picklist, subpicklists: [item, ...earlier] });
  }

  return standards.flatMap((standard): TFoundStandard[] => {
    const own = found.get(standard.id);
    if (own) return [{ ...standard, picklists: [...own.values()], picklistIds: [...own.keys()] }];
    const isFound =
      standard.searchField.includes(wanted) ||
      standard.safetyCode?.toLocaleLowerCase().includes(wanted);
    return isFound ? [{ ...standard }] : [];
  });
}
