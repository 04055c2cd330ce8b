import { createNextState } from '@reduxjs/toolkit';
import { endUpload, forgetActions, forgetAnswer } from '../answers/uploads';
import { findItems } from '../lists/findItems';
import { hasAnswer, hasUploadMark } from '../questions/rules';
import type { TRoutineItemMeta } from '../questions/types';
import type { TStoredChecklists } from '../types';
import { findPending, isAwaited, isEmpty, recordsOf, setPending } from './filing';
import type { TPendingAddress } from './types';

const nameOf = ({ userId, storeId, checklistId }: TPendingAddress, part: number | string) =>
  [userId, storeId, checklistId, part].join('/');

const actionsOf = (itemId: number) => `${itemId}/actions`;
const withdrawnOf = (itemId: string) => `${itemId}/withdrawn`;

/**
 * What waits of a question is worth nothing once the back end has it, or something newer: sent again by the
 * next run, it would take the place of that.
 */
export const waitingAnswers = {
  namesOf: ({ pending = {} }: Partial<TStoredChecklists>) =>
    recordsOf(pending).flatMap(
      ({ address, record: { items, actions = {}, withdrawnActions = {} } }) => [
        ...items.map(({ id }) => nameOf(address, id)),
        ...Object.values(actions).map(({ itemId }) => nameOf(address, actionsOf(itemId))),
        ...Object.keys(withdrawnActions).map((itemId) => nameOf(address, withdrawnOf(itemId))),
      ],
    ),

  without(stored: Partial<TStoredChecklists>, names: ReadonlySet<string>) {
    const { pending = {} } = stored;
    const left = recordsOf(pending).reduce((all, { address, record }) => {
      const isLeft = (part: number | string) => !names.has(nameOf(address, part));
      const actions = Object.entries(record.actions ?? {}).filter(([, { itemId }]) =>
        isLeft(actionsOf(itemId)),
      );
      const withdrawn = Object.entries(record.withdrawnActions ?? {}).filter(([itemId]) =>
        isLeft(withdrawnOf(itemId)),
      );
      const rest = {
        ...record,
        items: record.items.filter(({ id }) => isLeft(id)),
        actions: actions.length > 0 ? Object.fromEntries(actions) : undefined,
        withdrawnActions: withdrawn.length > 0 ? Object.fromEntries(withdrawn) : undefined,
      };
      return setPending(all, address, isEmpty(rest) ? undefined : rest);
    }, pending);
    const all = {
      current: [],
      dataMandatoryRoutines: {},
      dataSuccessRoutines: {},
      ...stored,
      pending: left,
    };
    const userIds = Object.keys(pending);
    // The back end has these answers, or newer ones, or has refused them: nobody knows which. Left in the lists,
    // they would be filed once more with the routine's submission.
    const settled = findItems(all, (item, checklistId, storeId) => {
      const place = { storeId, checklistId };
      const isGone = isAwaited(pending, place, item.id) && !isAwaited(left, place, item.id);
      return isGone && (hasAnswer(item) || item.comment) && hasUploadMark(item);
    });
    /** Whether only the comment waited. */
    const isExplained = ({ storeId, checklistId, itemId }: TRoutineItemMeta) =>
      userIds.some((userId) =>
        findPending(pending, { userId, storeId, checklistId })?.items.some(
          ({ id, entered }) => id === itemId && entered?.includes('answer') === false,
        ),
      );
    // Corrective actions that have left the queue, while their answer still waits.
    const unsent = findItems(all, ({ id, areActionsUnsaved }, checklistId, storeId) => {
      const isGone = (userId: string) =>
        names.has(nameOf({ userId, storeId, checklistId }, actionsOf(id)));
      return areActionsUnsaved && userIds.some(isGone);
    });
    return createNextState(all, (state) => {
      for (const { address } of unsent) forgetActions(state, address);
      for (const { address } of settled) {
        if (isExplained(address)) endUpload(state, address, 'refused', ['comment']);
        else forgetAnswer(state, address);
      }
    });
  },
};
