import {
  CHECKLIST_ITEM_TYPE_TEXT,
  EChecklistItemInputSources as ESources,
  EStatusDependency,
} from '@/features/Routines/questions/constants';
import { isJudged, verifyValueWithCA } from '@/features/Routines/questions/rules';
import type { TChecklistItem } from '@/features/Routines/questions/types';

/**
 * A measured number as it is saved: with four decimals where limits are set, or when the keyboard's
 * "done" confirms it. A confirmed 0 stays a number.
 */
export const toMeasuredAnswer = (value: number | null, hasLimits: boolean, isDone = false) =>
  value !== null && (hasLimits || (isDone && value !== 0)) ? value.toFixed(4) : value;

export const hasLimits = ({ correctiveActions }: Pick<TChecklistItem, 'correctiveActions'>) =>
  correctiveActions?.value != null;

export type TAnswer = {
  value: string | number | null;
  notAvailable: boolean;
  inputSource: ESources;
  outOfRange?: boolean;
};

/** Whether an answer asks for corrective actions: the question's own mark counts before their record's. */
export const isMarkedOutOfRange = ({
  outOfRange,
  correctiveActions,
}: Pick<TChecklistItem, 'outOfRange' | 'correctiveActions'>) =>
  outOfRange ?? correctiveActions?.outOfRange ?? false;

/** Holds an answer against the question's limits. */
export function judgeAnswer(item: TChecklistItem, value: TChecklistItem['value']) {
  if (!isJudged(item)) return {};
  const [judged] = verifyValueWithCA([{ ...item, value, outOfRange: false }]);
  return { outOfRange: judged?.outOfRange };
}

/** Whether two answers say the same: "7.0000" is 7, but "0" isn't nothing. */
export function isSameValue(one: TChecklistItem['value'], other: TChecklistItem['value']) {
  const [before, after] = [String(one ?? ''), String(other ?? '')];
  return before === after || (before !== '' && after !== '' && Number(before) === Number(after));
}

/** Whether there is anything to save: an answer that stands already isn't sent again, unless that failed. */
export function isNewAnswer(item: TChecklistItem, { value, notAvailable, inputSource }: TAnswer) {
  const isWording = item.type.name === CHECKLIST_ITEM_TYPE_TEXT && !isJudged(item);
  const isSame = isWording
    ? String(item.value ?? '') === String(value ?? '')
    : isSameValue(item.value, value);
  // What was typed is worth more once a thermometer says so too.
  const isConfirmed = inputSource === ESources.MFT && item.inputSource !== ESources.MFT;
  // Corrective actions can fail too, but their answer is saved then.
  const hasFailed = Boolean(
    item.refused?.length || (item.isUploadFailed && !item.areActionsUnsaved),
  );
  return !isSame || notAvailable !== Boolean(item.notAvailable) || isConfirmed || hasFailed;
}

/** Whether the answer that a follow-up hangs on is still missing, or is another one. */
export const isUnasked = ({ dependency }: Pick<TChecklistItem, 'dependency'>) =>
  dependency?.status === EStatusDependency.PENDING ||
  dependency?.status === EStatusDependency.REJECTED;
