import { getDayDate } from '@/utils/dates';
import { type TManagerOption, toDutyOption } from '../../VisitCreation/forms/options';
import { ECalendarRepeatValue } from '../constants';
import { getPlannedDay } from '../days';
import type { TEditPlanParams } from './navigation';

/** What a plan's form holds by itself. */
export type TPlanValues = {
  testVisit: boolean;
  /** The nature of the visit. */
  type?: string;
  mod: TManagerOption | null;
  updateCalendar: boolean;
};

/** Where the form begins: of a new plan, or of the one that is changed. */
export function toBeginning(plan?: TEditPlanParams) {
  const start = plan && ((plan.isEditSeries && plan.seriesCreatedAt) || plan.date);
  const repeat = plan?.isCustom ? ECalendarRepeatValue.CUSTOM : plan?.recurrentPatternType;
  const values: TPlanValues = {
    testVisit: plan?.testVisit ?? false,
    type: plan?.type || undefined,
    mod: toDutyOption(plan),
    updateCalendar: false,
  };
  return {
    start,
    values,
    day: start ? getPlannedDay(start, plan.timeZone) : getDayDate(),
    repeat:
      Object.values(ECalendarRepeatValue).find((one) => one === repeat) ??
      ECalendarRepeatValue.DOES_NOT_REPEAT,
  };
}
