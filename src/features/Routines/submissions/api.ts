import { answerOf, done } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import type { TItemAnswerBody } from '../answers/types';
import { CHECKLIST_STATUS_COMPLETED } from '../questions/constants';

export type TSubmissionBody = {
  status: string;
  location?: { latitude?: number; longitude?: number };
  items?: readonly TItemAnswerBody[];
  submitTimestamp?: string;
};

export const patchSubmitChecklistV1 = (
  checklistId: number,
  body: TSubmissionBody = { status: CHECKLIST_STATUS_COMPLETED },
) => answerOf(done, networkManager.patch(pathOf`v2/checklists/${checklistId}`, body));
