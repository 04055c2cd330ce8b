/*
 * Maps the raw values of statuses, categories, verdicts, shifts, task types and weekdays to icons,
 * colours and translated names. Most lookups go through a table whose text is the last part of a
 * translation key, while categories and weekdays build that part from the value itself. Names are
 * translated when a function is called, not when the module loads. Nothing here keeps state.
 */
import { AppIcons } from '@/components/icons/AssetsManager';
import { EShiftType } from '@/features/ShiftSelection/constants';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import {
  EOpportunitiesStatus,
  EOpportunityCategory,
  EOpportunityObservationStatus,
  EOpportunityTaskType,
} from './constants';

/** How opportunities are drawn and named. What the app doesn't know has no drawing and no name. */

const STATUS_LOOKS = {
  [EOpportunitiesStatus.NOT_STARTED]: {
    text: 'notStarted',
    icon: AppIcons.OpportunityStatusNotStarted,
    color: colors.gray300,
  },
  [EOpportunitiesStatus.IN_PROGRESS]: {
    text: 'inProgress',
    icon: AppIcons.OpportunityStatusInProgress,
    color: colors.gray500,
  },
  [EOpportunitiesStatus.PARTIAL]: {
    text: 'partial',
    icon: AppIcons.OpportunityStatusPartial,
    color: colors.gold,
  },
  [EOpportunitiesStatus.COMPLETED]: {
    text: 'completed',
    icon: AppIcons.OpportunityStatusCompleted,
    color: colors.green,
  },
  [EOpportunitiesStatus.MISSED]: {
    text: 'missed',
    icon: AppIcons.OpportunityStatusMissed,
    color: colors.primary500,
  },
} as const;

/**
 * The status has to be one of the table's keys; OpportunityStatus deals with a missing one before
 * it calls this.
 */
export const getStatusLook = (status: EOpportunitiesStatus) => STATUS_LOOKS[status];
/**
 * IN_PROGRESS, for example, has the text inProgress and so reads
 * mobile.opportunities.status.inProgress.
 */
export const getStatusLabel = (status: EOpportunitiesStatus) =>
  translate(`mobile.opportunities.status.${STATUS_LOOKS[status].text}`);

/** Read when it is drawn: each brand has icons of its own. */
export const getCategoryIcon = (category: EOpportunityCategory) =>
  ({
    [EOpportunityCategory.FASTEST]: AppIcons.CategoryFastest,
    [EOpportunityCategory.EASIEST]: AppIcons.CategoryEasiest,
    [EOpportunityCategory.TASTIEST]: AppIcons.CategoryTastiest,
    [EOpportunityCategory.SAFEST]: AppIcons.CategorySafest,
  })[category];
/**
 * The key is the value in lower case, so FASTEST ends in fastest. A missing category gives an
 * empty string, which lets OpportunityTitle call this unconditionally.
 */
export const getCategoryLabel = (category?: EOpportunityCategory) =>
  category
    ? translate(`mobile.opportunities.historyTab.filterCategory.${category.toLowerCase()}`)
    : '';

/** A face for each verdict. */
export const getObservationIcon = (status: EOpportunityObservationStatus) =>
  ({
    [EOpportunityObservationStatus.QUALIFIED]: AppIcons.SmileFace,
    [EOpportunityObservationStatus.NOT_QUALIFIED]: AppIcons.SadFace,
    [EOpportunityObservationStatus.NON]: undefined,
  })[status];

/**
 * NON has no text here, just as it has no face above. The parameter type below is taken from these
 * keys, so a caller has to rule NON out first.
 */
const VERDICT_TEXTS = {
  [EOpportunityObservationStatus.QUALIFIED]: 'qualified',
  [EOpportunityObservationStatus.NOT_QUALIFIED]: 'notQualified',
} as const;
/** What a face says, for those who can't see it. */
export const getVerdictLabel = (verdict: keyof typeof VERDICT_TEXTS) =>
  translate(`mobile.opportunities.details.${VERDICT_TEXTS[verdict]}`);

/**
 * Partial, so that the type admits a shift without a text and the check below is required.
 */
const SHIFT_TEXTS: Partial<Record<string, string>> = {
  [EShiftType.DAY]: 'day',
  [EShiftType.EVENING]: 'evening',
  [EShiftType.OVERNIGHT]: 'overnight',
};
/** "AM", "PM" … */
export function shiftTypeToShortLabel(shiftType: string) {
  // Matched exactly as written, with no change of case; a shift that isn't in the table gives an
  // empty string.
  const text = SHIFT_TEXTS[shiftType];
  return text ? translate(`mobile.opportunities.shift.short.${text}`) : '';
}

const TASK_TEXTS = {
  [EOpportunityTaskType.STANDARD_CHECK]: 'standardCheck',
  [EOpportunityTaskType.OBSERVATION_CHECK]: 'observationCheck',
} as const;
/**
 * A task without a type gets an empty name instead of a lookup with undefined.
 */
export const getTaskTypeLabel = (taskType?: keyof typeof TASK_TEXTS) =>
  taskType ? translate(`mobile.opportunities.details.taskType.${TASK_TEXTS[taskType]}`) : '';

/** A weekday in full, by the back end's name for it. */
export const getDayLabel = (dayOfWeek: string) =>
  translate(`mobile.opportunities.details.observation.${dayOfWeek.toLowerCase()}`);
/** The same in three letters. */
export const getShortDayLabel = (dayOfWeek: string) =>
  translate(`mobile.opportunities.details.observation.${dayOfWeek.slice(0, 3).toLowerCase()}`);
