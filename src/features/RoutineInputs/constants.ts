import { EOilTypeMetric } from '@/auth/profile/constants';

export const CORRECTIVE_ACTION_BOTTOM_SHEET_CONTENT_HEIGHT = 620;

/** How many questions of a matrix stand side by side. */
export const TOTAL_MATRIX_QUESTION_ITEM_EACH_LINE = 2;

export const CHECKLIST_COMMENT_MAX_LENGTH = 512;

export const oilUnitToLabelMap: Readonly<Record<EOilTypeMetric, string>> = {
  [EOilTypeMetric.TPM]: '%TPM',
  [EOilTypeMetric.DPS]: 'DPS',
};

/** What the sheet of corrective actions reports of its use. */
export const ECorrectiveActionsEventLogger = {
  BOTTOM_SHEET_EXIT: 'corrective_action_bottom_sheet_exit',
  CHECKBOX_TAP: 'corrective_action_checkbox',
  ADD_COMMENT: 'corrective_action_comment',
  TAKE_PHOTO: 'corrective_action_take_photo',
  SAVE_TAP: 'corrective_action_save',
  CANCEL_TAP: 'corrective_action_cancel',
} as const;
