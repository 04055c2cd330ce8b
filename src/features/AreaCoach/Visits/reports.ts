/*
 * Holds the fixed names used around visit and plan reports, and the colours of a status category;
 * CRITICAL is the single category with an entry, so another one finds undefined.
 */
import { colors } from '@/theme/colors';

export const EPdfActionType = {
  DOWNLOAD_PDF: 'DOWNLOAD_PDF',
  SEND_PDF: 'SEND_PDF',
  RESEND_PDF: 'RESEND_PDF',
} as const;
export const EInstanceType = { VISIT: 'VISIT', ACTION_PLAN: 'ACTION_PLAN' } as const;
/** For a report whose address names no file. */
export const AREA_COACH_VISIT_REPORT_NAME = '/report.pdf';

export const EStatusCategory = { CRITICAL: 'CRITICAL' } as const;
export const configCategoryStatus = {
  [EStatusCategory.CRITICAL]: { color: colors.primary700, background: colors.orange050 },
} as const;
export const EStatusMetric = { RECOGNITION: 'RECOGNITION', DEVIATION: 'DEVIATION' } as const;
