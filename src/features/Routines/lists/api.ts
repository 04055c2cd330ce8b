/*
 * Fetches the open routines of a shift from either endpoint and reports whether some were lost in
 * parsing.
 */
import * as v from 'valibot';
import { answerOf, listOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { openChecklist } from '../questions/types';
import type { TFetchChecklistsV2 } from './types';

const routines = v.pipe(
  v.object({ checklists: v.array(v.unknown()) }),
  v.transform(({ checklists: all }) => {
    // With five entries received and four left after parsing, isPartial is true; the four are
    // still returned.
    const checklists = v.parse(listOf(openChecklist), all);
    return { checklists, isPartial: checklists.length < all.length };
  }),
);

export const getChecklists = (storeId: number, shiftId: number) =>
  answerOf(routines, networkManager.get('checklists', { storeId, shiftId }));

export const getChecklistsV2 = (query: Omit<TFetchChecklistsV2, 'stateKey'>) =>
  answerOf(routines, networkManager.get('v2/checklists', query));
