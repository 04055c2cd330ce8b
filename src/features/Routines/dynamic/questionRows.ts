import { createSelector } from '@reduxjs/toolkit';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { isUnasked } from '@/features/RoutineInputs/rules';
import { emptyArray } from '@/state/slices';
import { setKeyWithIds } from '../questions/keys';
import type { TChecklistItem, TChecklistSection } from '../questions/types';
import { selectSnoozeByCheckListId } from '../snoozes/selectors';
import {
  selectCheckListItemById,
  selectInProgressItemsByChecklistId,
  selectItemsByChecklistId,
} from './selectors';

/** What a routine is drawn of: the titles of its sections, its questions and its groups of questions. */
export type TQuestionRow = {
  key: string;
  kind: 'section' | 'question' | 'group';
  /** Of the section, the question or the group. */
  id: number;
  sectionId: number;
  sectionIndex: number;
};

const toRows = (sections: readonly TChecklistSection[], checklistId: number): TQuestionRow[] =>
  sections.flatMap(({ id: sectionId, items = [], groups }, sectionIndex) => {
    const row = (kind: TQuestionRow['kind'], id: number, ...ids: number[]): TQuestionRow => ({
      key: setKeyWithIds(kind, checklistId, sectionId, ...ids),
      kind,
      id,
      sectionId,
      sectionIndex,
    });
    return [
      row('section', sectionId),
      ...items.map(({ id }) => row('question', id, id)),
      ...(groups ?? []).map(({ id }) => row('group', id, id)),
    ];
  });

/** A group shows all its questions, or itself knows which. */
const isHidden = (item: TChecklistItem) => !item.groupId && (item.snooze || isUnasked(item));

type TState = Parameters<typeof selectCheckListItemById>[0];
const selectId = (_state: unknown, checklistId: number) => checklistId;

const selectAllRows = createSelector(
  [(state: TState, id: number) => selectCheckListItemById(state, id)?.sections, selectId],
  (sections = emptyArray, id) => toRows(sections, id),
);

/** Of all rows, those that are asked now. The rows themselves stay the same while answers come in. */
export const selectQuestionRows = createSelector(
  [selectAllRows, selectItemsByChecklistId],
  (rows, items = emptyArray) => {
    const hidden = new Set(items.filter(isHidden).map(({ key }) => `question_${key}`));
    return rows.filter(({ key }) => !hidden.has(key));
  },
);

/** The questions that are put off. Of those in a group the state can't tell which one is meant. */
export const selectSnoozedQuestions = createSelector(
  [selectSnoozeByCheckListId],
  (items = emptyArray) => items.filter(({ snooze, groupId }) => snooze && !groupId),
);

type TKeys = { has: (key: string) => boolean };

/**
 * The questions without a complete answer, and those that are being answered; a group of questions
 * stands once for all of them.
 */
export const selectOpenRows = createSelector(
  [
    selectAllRows,
    selectItemsByChecklistId,
    selectInProgressItemsByChecklistId,
    selectId,
    selectAssignedStoreId,
    (_state: unknown, _id: number, typed: TKeys) => typed,
  ],
  (rows, items = emptyArray, unanswered, checklistId, storeId, typed) => {
    const isTyped = ({ key }: TChecklistItem) => typed.has(setKeyWithIds(storeId, key));
    const open = new Set(
      [...unanswered, ...items.filter(isTyped)].map(({ id, groupId, sectionId }) =>
        setKeyWithIds(groupId ? 'group' : 'question', checklistId, sectionId, groupId ?? id),
      ),
    );
    return rows.filter(({ key }) => open.has(key));
  },
);
