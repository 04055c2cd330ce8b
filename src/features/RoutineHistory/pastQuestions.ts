/*
 * Turns the sections of a past routine into one flat array of rows: the section's name, then its
 * asked questions, then its groups. Questions are filtered and numbered per section before they
 * become rows, so both the numbering and isFirst begin anew with each section.
 */
import { EStatusDependency } from '@/features/Routines/questions/constants';
import type {
  TChecklistGroup,
  TChecklistItem,
  TChecklistSection,
} from '@/features/Routines/questions/types';

/** What a past routine is drawn of: its sections' names, and their questions and groups. */
export type TPastRow = { key: string; sectionIndex: number } & (
  | { kind: 'section'; name: string }
  | { kind: 'question'; item: TChecklistItem; title: string; isFirst: boolean }
  | { kind: 'group'; group: TChecklistGroup }
);

/**
 * A follow-up without a status counts as asked; with one, it has to be FULFILLED. A snooze rules
 * out either kind.
 */
export const wasAsked = ({ snooze, dependency }: TChecklistItem) =>
  !snooze && (!dependency?.status || dependency.status === EStatusDependency.FULFILLED);

/** A section's questions that were asked. Those that an answer has led to are numbered below it. */
function getAsked(items: readonly TChecklistItem[]) {
  // Grows with each asked follow-up that has a status. A question without a dependency sets it
  // back to 0, even when that question itself is left out.
  let number = 0;
  return items.flatMap((item) => {
    const { name, dependency } = item;
    const isAsked = wasAsked(item);
    if (!dependency) number = 0;
    else if (dependency.status && isAsked) number += 1;
    return isAsked ? [{ item, title: dependency && number ? `${number}. ${name}` : name }] : [];
  });
}

/**
 * The sectionIndex is the place in the given array, so it doesn't shift when an earlier section
 * gives no rows.
 */
export const getPastRows = (sections: readonly TChecklistSection[]): TPastRow[] =>
  sections.flatMap(({ id, name, items = [], groups }, sectionIndex) => {
    const questions = getAsked(items).map(
      ({ item, title }, index): TPastRow => ({
        kind: 'question',
        key: `question${item.id}`,
        sectionIndex,
        item,
        title,
        isFirst: index === 0,
      }),
    );
    const matrices = (groups ?? []).map(
      (group): TPastRow => ({ kind: 'group', key: `group${group.id}`, sectionIndex, group }),
    );
    // Counts all the items, not just the asked ones: a section whose questions were all left out
    // still shows its name.
    if (items.length + matrices.length === 0) return [];
    return [
      { kind: 'section', key: `section${id}`, sectionIndex, name },
      ...questions,
      ...matrices,
    ];
  });
