import { EShiftType } from '@/features/ShiftSelection/constants';
import { keep, rebase } from '@/utils/records';
import { EStoreScheduleType, EWeekDays } from './constants';
import type { TDaySchedule, TShiftHours, TStoreSchedule, TTimeOfDay } from './types';

/** A day's shifts while they are edited: a shift just switched on lacks its times. */
export type TDayForm = Partial<Record<EShiftType, Partial<TShiftHours>>>;
export type TEnabledShifts = Record<EShiftType, boolean>;
type TShiftField = 'startTime' | 'endTime';

export type TShiftErrors = {
  shift?: Partial<Record<EShiftType, Partial<Record<TShiftField, true>>>>;
  /** The day can't be saved yet, though no field is wrong. */
  button?: true;
};

/** A shift on the day's line. Its times are minutes from the midnight before the day. */
type TPlacedShift = {
  startTime?: number;
  endTime?: number;
  startNextDay: boolean;
  endNextDay: boolean;
};
type TPlacedShifts = Partial<Record<EShiftType, TPlacedShift>>;

export const SHIFT_TYPES = Object.values(EShiftType);
const DAY_IN_MINUTES = 24 * 60;

function toMinutes(time: TTimeOfDay): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

const toTimeOfDay = (minutes: number): TTimeOfDay =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

const isBefore = (a?: number, b?: number) => a !== undefined && b !== undefined && a < b;

function moveToNextDay(placed: TPlacedShift) {
  if (placed.startTime !== undefined) {
    placed.startTime += DAY_IN_MINUTES;
    placed.startNextDay = true;
  }
  if (placed.endTime !== undefined) {
    placed.endTime += DAY_IN_MINUTES;
    placed.endNextDay = true;
  }
}

/** Finds out which times of a day's shifts lie after midnight. */
export function shiftToMoment(shift: TDayForm, enabled: TEnabledShifts): TPlacedShifts {
  const result: TPlacedShifts = {};
  const earlier: TPlacedShift[] = [];

  for (const type of SHIFT_TYPES) {
    const hours = shift[type];
    if (!enabled[type] || !hours) continue;
    const placed: TPlacedShift = {
      startTime: hours.startTime ? toMinutes(hours.startTime) : undefined,
      endTime: hours.endTime ? toMinutes(hours.endTime) : undefined,
      startNextDay: false,
      endNextDay: false,
    };

    const { startTime, endTime } = placed;
    if (earlier.some(({ endNextDay }) => endNextDay)) {
      moveToNextDay(placed);
    } else if (startTime !== undefined && endTime !== undefined && endTime <= startTime) {
      placed.endTime = endTime + DAY_IN_MINUTES;
      placed.endNextDay = true;
    }

    const previous = earlier.at(-1);
    if (
      previous &&
      !previous.endNextDay &&
      !placed.startNextDay &&
      isBefore(placed.startTime, previous.endTime)
    ) {
      moveToNextDay(placed);
    }

    earlier.push(placed);
    result[type] = placed;
  }
  return result;
}

/** All of a day's shifts lie within 24 hours from its first start. */
function getDayTimeLimit(placed: TPlacedShifts): number | undefined {
  const start = SHIFT_TYPES.map((type) => placed[type]?.startTime).find(
    (time) => time !== undefined,
  );
  return start === undefined ? undefined : start + DAY_IN_MINUTES;
}

const isInvalid = (from?: number, to?: number, limit?: number) =>
  from !== undefined && (isBefore(to, from) || isBefore(limit, to));

const isButtonInvalid = (shift: TDayForm, type: EShiftType) =>
  !shift[type]?.startTime || !shift[type]?.endTime;

/**
 * Checks that the shifts that are on follow each other within a day. Without faults the result
 * is empty.
 */
export function dayShiftValidate({
  shift,
  enabled,
}: {
  shift: TDayForm;
  enabled: TEnabledShifts;
}): TShiftErrors {
  const placed = shiftToMoment(shift, enabled);
  const limit = getDayTimeLimit(placed);
  const errors: TShiftErrors = {};
  const mark = (type: EShiftType, field: TShiftField) => {
    errors.shift = { ...errors.shift, [type]: { ...errors.shift?.[type], [field]: true } };
  };

  let previousType: EShiftType | undefined;
  for (const type of SHIFT_TYPES) {
    if (!enabled[type]) continue;
    const current = placed[type];
    const previous = previousType && placed[previousType];
    if (isInvalid(current?.startTime, current?.endTime, limit)) mark(type, 'endTime');
    if (isInvalid(previous?.endTime, current?.startTime, limit)) mark(type, 'startTime');
    if (isButtonInvalid(shift, type)) errors.button = true;
    previousType = type;
  }
  return errors;
}

/** Which times to show as those of the next day. */
export const getNextDayValues = (
  shift: TDayForm,
  enabled: TEnabledShifts,
): Partial<Record<EShiftType, Pick<TPlacedShift, 'startNextDay' | 'endNextDay'>>> =>
  shiftToMoment(shift, enabled);

const MIN_TIME_BEFORE_DUE = 2 * 60;

/** The day's routines are due two hours after its start at the earliest, and before its end. */
export function isDueTimeInShift(dueTime: TTimeOfDay, hours: Partial<TShiftHours> = {}): boolean {
  if (!hours.startTime) return true;
  const start = toMinutes(hours.startTime);
  const since = (time: TTimeOfDay) => (toMinutes(time) - start + DAY_IN_MINUTES) % DAY_IN_MINUTES;
  const length = hours.endTime ? since(hours.endTime) || DAY_IN_MINUTES : DAY_IN_MINUTES;
  return since(dueTime) >= MIN_TIME_BEFORE_DUE && since(dueTime) <= length;
}

/** The first and the last time at which a day's routines can be due; none without its start. */
export function getDueTimeRange({ startTime, endTime }: Partial<TShiftHours> = {}) {
  if (!startTime) return undefined;
  const earliest = (toMinutes(startTime) + MIN_TIME_BEFORE_DUE) % DAY_IN_MINUTES;
  return { earliest: toTimeOfDay(earliest), latest: endTime ?? startTime };
}

/** A due time that the shift's hours have left behind is dropped: the default holds again. */
export const dropLostDueTime = (shift: TDayForm): TDayForm =>
  shift.DAY?.checklistDueTime && !isDueTimeInShift(shift.DAY.checklistDueTime, shift.DAY)
    ? { ...shift, DAY: { ...shift.DAY, checklistDueTime: undefined } }
    : shift;

const pickEnabled = (shift: TDayForm, enabled: TEnabledShifts) =>
  Object.fromEntries(
    SHIFT_TYPES.filter((type) => enabled[type] && shift[type]).map((type) => [
      type,
      { ...shift[type] },
    ]),
  ) as TDaySchedule;

/** True when there is nothing to save. */
export function isEqualShifts(
  stored: TDaySchedule,
  shift: TDayForm,
  enabled: TEnabledShifts,
  types: readonly EShiftType[] = SHIFT_TYPES,
): boolean {
  const edited = pickEnabled(shift, enabled);
  return types.every((type) => {
    const [before, after] = [stored[type], edited[type]];
    return (
      Boolean(before) === Boolean(after) &&
      before?.startTime === after?.startTime &&
      before?.endTime === after?.endTime &&
      (before?.checklistDueTime || null) === (after?.checklistDueTime || null)
    );
  });
}

const { SATURDAY, SUNDAY } = EWeekDays;
const WEEK = Object.values(EWeekDays);
export const isWeekend = (day: EWeekDays) => day === SATURDAY || day === SUNDAY;

function daysOf(scope: EStoreScheduleType, edited: EWeekDays) {
  if (scope === EStoreScheduleType.FULL_WEEK) return WEEK;
  if (scope === EStoreScheduleType.WEEKDAYS_OR_WEEKENDS) {
    return WEEK.filter((day) => isWeekend(day) === isWeekend(edited));
  }
  return [edited];
}

/** What a save sends: the edited day's shifts for each day that they apply to. */
export const getNewStoreObject = (
  edited: EWeekDays,
  scope: EStoreScheduleType,
  shift: TDayForm,
  enabled: TEnabledShifts,
): TStoreSchedule =>
  Object.fromEntries(daysOf(scope, edited).map((day) => [day, pickEnabled(shift, enabled)]));

/** A shift whose start one has changed, and whose end another, has both, as long as its due time fits them. */
export function rebaseDay<Day extends TDayForm>(now: Day, known: Day, changed: Day): Day {
  const merged = rebase(now, known, changed);
  const rebaseShift = (type: EShiftType) => {
    const [theirs, before, own] = [now[type], known[type], changed[type]];
    if (!theirs || !before || !own) return merged[type];
    const both = rebase(theirs, before, own);
    const { checklistDueTime: due } = both;
    return both === theirs || !due || isDueTimeInShift(due, both) ? both : own;
  };
  const rebased = SHIFT_TYPES.map((type) => [type, rebaseShift(type)]);
  return keep(now, Object.fromEntries(rebased));
}

/** The changed days, with what has been changed elsewhere since this device knew them. */
export const rebaseSchedule = (
  now: TStoreSchedule,
  known: TStoreSchedule = {},
  changed: TStoreSchedule,
): TStoreSchedule =>
  Object.fromEntries(
    WEEK.flatMap((day) =>
      changed[day] ? [[day, rebaseDay(now[day] ?? {}, known[day] ?? {}, changed[day])]] : [],
    ),
  );
