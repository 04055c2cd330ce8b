/*
 * Turns the status of a past routine into a label and a picture, each in two variants. Both label
 * functions share one lookup and differ only in the table they hand to it. The second picture
 * function settles two statuses itself and passes the rest on to the first. A missing or unlisted
 * status gives the blank text, or no picture.
 */
import { AppIcons } from '@/components/icons/AssetsManager';
import {
  CHECKLIST_STATUS_COMPLETED,
  CHECKLIST_STATUS_NOT_SUBMITTED,
  CHECKLIST_STATUS_OVERDUE,
} from '@/features/Routines/questions/constants';
import { translate } from '@/i18n/translate';
import { DEFAULT_BLANK } from '@/utils/constants';

const statusLabels: Readonly<Partial<Record<string, TTextKey>>> = {
  [CHECKLIST_STATUS_OVERDUE]: 'mobile.checklists.historyTab.statusLabels.overdue',
  [CHECKLIST_STATUS_NOT_SUBMITTED]: 'mobile.checklists.historyTab.statusLabels.notSubmitted',
  [CHECKLIST_STATUS_COMPLETED]: 'mobile.checklists.historyTab.statusLabels.completed',
};

/**
 * Later keys win over the spread ones, so a completed routine keeps its label from the first
 * table.
 */
const dynamicStatusLabels: typeof statusLabels = {
  ...statusLabels,
  [CHECKLIST_STATUS_OVERDUE]: 'mobile.checklists.status.overdue',
  [CHECKLIST_STATUS_NOT_SUBMITTED]: 'mobile.checklists.status.notSubmitted',
};

const labelFrom = (labels: typeof statusLabels, status = '') => {
  const key = labels[status];
  return key ? translate(key) : DEFAULT_BLANK;
};

/** How a past routine ended, in words. */
export const statusToLabelMapping = (status?: string) => labelFrom(statusLabels, status);
export const statusToLabelMappingV2 = (status?: string) => labelFrom(dynamicStatusLabels, status);

/** The same as a picture; none for a routine that hasn't ended. */
export function statusToIconMapping(status?: string) {
  switch (status) {
    case CHECKLIST_STATUS_OVERDUE:
      return AppIcons.ChecklistStatusLate;
    case CHECKLIST_STATUS_NOT_SUBMITTED:
      return AppIcons.ChecklistStatusNotSubmitted;
    case CHECKLIST_STATUS_COMPLETED:
      return AppIcons.ChecklistStatusOnTime;
  }
}

/** The pictures of the dynamic routines. */
export function statusToIconMappingV2(status?: string) {
  switch (status) {
    case CHECKLIST_STATUS_OVERDUE:
      return AppIcons.WarningClock;
    case CHECKLIST_STATUS_COMPLETED:
      return AppIcons.GreenCheckedClock;
    // A routine that wasn't submitted lands here and shares the picture of the first function; an
    // unknown status comes back as undefined.
    default:
      return statusToIconMapping(status);
  }
}
