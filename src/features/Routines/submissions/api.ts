/*
 * Closes a routine at the back end; without a body of its own, the call sends just the completed
 * status and no answers.
 */
import { answerOf, done } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { CHECKLIST_STATUS_COMPLETED } from '../questions/constants';
import type { TSubmissionBody } from './types';

export const patchSubmitChecklistV1 = (
  checklistId: number,
  body: TSubmissionBody = { status: CHECKLIST_STATUS_COMPLETED },
) => answerOf(done, networkManager.patch(pathOf`v2/checklists/${checklistId}`, body));
