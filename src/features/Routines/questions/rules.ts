import { translate } from '@/i18n/translate';
import { isEmptyOrWhiteSpace, isNonEmptyQuestionValue } from '@/utils/texts';
import {
  CHECKLIST_ITEM_TYPE_TEMPERATURE,
  CHECKLIST_ITEM_TYPE_TEXT,
  CHECKLIST_ITEM_TYPE_YESNO,
  DPS_MARK,
  ECorrectiveActionsValues,
  EChecklistItemInputSources as ESources,
  EStatusDependency,
  ERadioButtonOptions as EYesNo,
} from './constants';
import type {
  TAttachment,
  TChecklistItem,
  TChecklistSection,
  TItemDependency,
  TLimits,
  TUploadMarks,
} from './types';

const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

// Limits

const breaks: Record<keyof TLimits, (value: number, bound: number) => boolean> = {
  lt: (value, bound) => value >= bound,
  lte: (value, bound) => value > bound,
  gt: (value, bound) => value <= bound,
  gte: (value, bound) => value < bound,
  eq: (value, bound) => value !== bound,
};
const limitKeys = ['lt', 'lte', 'gt', 'gte', 'eq'] as const;

const keepsWithin = (value: number, limits: TLimits | null | undefined, counts: TBoundTest) =>
  limitKeys.every((key) => {
    const bound = limits?.[key];
    return !counts(bound) || !breaks[key](value, Number(bound));
  });
type TBoundTest = (bound: unknown) => boolean;

/** Whether an answer is there and breaks no limit. One that isn't a number breaks only "eq". */
export const isWithinLimits = (
  value: string | number | null | undefined,
  limits?: TLimits | null,
) => value != null && keepsWithin(Number(value), limits, (bound) => bound != null);

/** The same for the answer that a follow-up question hangs on, where a bound of 0 counts for none. */
export const validateValueNumberDependency = (value: number, limits?: TLimits | null) =>
  keepsWithin(value, limits, Boolean);

const storedAnswers: Record<string, string> = {
  [ECorrectiveActionsValues.YES]: EYesNo.YES,
  [ECorrectiveActionsValues.NO]: EYesNo.NO,
  [ECorrectiveActionsValues.NA]: EYesNo.NA,
};
/** The answer that a code of the limits stands for. */
export const mapCAValuesToRadio = (code: string) => storedAnswers[code] ?? code;

const listedAnswers = (limits?: TLimits | null): readonly string[] =>
  Array.isArray(limits?.eq) ? limits.eq : [];

// Completion

/** Whether somebody has answered, be it that the question doesn't apply. */
export const hasAnswer = ({
  value,
  notAvailable,
}: Partial<Pick<TChecklistItem, 'value' | 'notAvailable'>>) =>
  Boolean(notAvailable) || isNonEmptyQuestionValue(value);

/** Says which photo or comment a question still needs; empty when none. */
export function validateImageAndComment(
  imageRequired?: boolean,
  commentRequired?: boolean,
  comment?: string | null,
  attachments?: readonly TAttachment[] | null,
  outOfRange?: boolean,
): string {
  // Then the corrective actions ask for them.
  if (outOfRange) return '';
  const lacksPhoto = imageRequired && !attachments?.length;
  const lacksComment = commentRequired && isEmptyOrWhiteSpace(comment);
  const message = (name: string) =>
    translate(`mobile.checklists.details.item.errorMessage.${name}`);
  if (lacksPhoto && lacksComment) return message('photoCommentRequired');
  if (lacksPhoto) return message('photoRequired');
  return lacksComment ? message('commentRequired') : '';
}

function areActionsDone({ correctiveActions }: TAnswerFields): boolean {
  if (!correctiveActions) return false;
  const { commentRequired, comment, imageRequired, imageUrl, actions } = correctiveActions;
  return (
    !(commentRequired && isEmptyOrWhiteSpace(comment)) &&
    !(imageRequired && !imageUrl) &&
    (actions?.some(({ selected }) => selected) ?? false)
  );
}

/** Whether something of a question is on its way, or couldn't be saved. */
export const hasUploadMark = (item: TUploadMarks) =>
  item.isUploading ||
  item.isUploadFailed ||
  item.isUploadingPhoto ||
  item.isUploadPhotoFailed ||
  item.areActionsUnsaved ||
  item.refused?.length;

type TAnswerFields = Partial<
  Pick<
    TChecklistItem,
    | 'value'
    | 'isUploading'
    | 'isUploadingPhoto'
    | 'refused'
    | 'notAvailable'
    | 'outOfRange'
    | 'correctiveActions'
    | 'type'
    | 'comment'
    | 'attachments'
  >
>;

/**
 * Whether a question has all that it needs. One whose upload failed does: its answer and corrective
 * actions wait in the queue, and go out before the submission at the latest. What was refused doesn't.
 */
export function isItemCompleted(item: TAnswerFields): boolean {
  const { value, type, comment, attachments, outOfRange } = item;
  if (item.isUploading || item.isUploadingPhoto || item.refused?.length) return false;
  const { imageRequired, commentRequired } = type ?? {};
  if (validateImageAndComment(imageRequired, commentRequired, comment, attachments, outOfRange)) {
    return false;
  }
  if (isEmpty(value)) return Boolean(item.notAvailable);
  return String(value).trim() !== '' && (!outOfRange || areActionsDone(item));
}

/** The item with the changes and its completion flag. A key among them is that of its section or group. */
export function getItemWithIsItemCompleted(
  item: TChecklistItem,
  changes: Partial<TChecklistItem> = {},
): TChecklistItem {
  const changed = { ...item, ...changes };
  if (changes.key) changed.key = `${changes.key}_${item.id}`;
  changed.isItemCompleted = isItemCompleted(changed);
  return changed;
}

export const getChecklistItemsWithIsItemCompleted = (
  items: readonly TChecklistItem[],
  extra?: Partial<TChecklistItem>,
) => items.map((item) => getItemWithIsItemCompleted(item, extra));

/** Whether the question is asked now: neither postponed nor a follow-up that no answer led to. */
export const isActive = ({ snooze, dependency }: TChecklistItem) =>
  !snooze && (!dependency || dependency.status === EStatusDependency.FULFILLED);

/** A section's own questions, then those of its groups. */
export function getAllItemsFromSection(
  { items = [], groups }: Pick<TChecklistSection, 'items' | 'groups'>,
  onlyActive = false,
): TChecklistItem[] {
  const all = [...items, ...(groups ?? []).flatMap((group) => group.items ?? [])];
  return onlyActive ? all.filter(isActive) : all;
}

// Answers out of range

export const isMFTInputTypes = (inputTypes?: readonly ESources[] | null) =>
  inputTypes?.some((source) => source === ESources.MFT || source === ESources.MFT_OIL) ?? false;

/** A temperature, or the quality of oil. */
const isMeasured = ({ type, inputTypes }: TChecklistItem) =>
  type?.name === CHECKLIST_ITEM_TYPE_TEMPERATURE ||
  (type?.name === CHECKLIST_ITEM_TYPE_TEXT && Boolean(inputTypes?.includes(ESources.MFT_OIL)));

/** Whether the app holds its answers against their limits. Those of other kinds the back end alone judges. */
export const isJudged = (item: TChecklistItem) =>
  item.type?.name === CHECKLIST_ITEM_TYPE_YESNO || isMeasured(item);

function isOutOfRange(item: TChecklistItem) {
  const { value, correctiveActions, outOfRange } = item;
  const limits = correctiveActions?.value;
  if (!isJudged(item)) return outOfRange;
  if (isMeasured(item)) {
    const measured = typeof value === 'string' ? value.replace(DPS_MARK, '') : value;
    return !isWithinLimits(measured, limits) || outOfRange;
  }
  const accepted = listedAnswers(limits).map((code) => mapCAValuesToRadio(code).toLowerCase());
  return !accepted.includes(String(value));
}

/** Marks the answers that ask for corrective actions. */
export const verifyValueWithCA = (items: readonly TChecklistItem[]): TChecklistItem[] =>
  items.map((item) => {
    if (isEmpty(item.value) || !item.correctiveActions) return item;
    const outOfRange = isOutOfRange(item);
    return outOfRange === item.outOfRange ? item : { ...item, outOfRange };
  });

// Follow-up questions

/** Whether a follow-up is asked, by the answer of the question that it hangs on. */
export function updateStatusDependency(
  parentType: string | undefined,
  parentValue: TChecklistItem['value'],
  expected: TItemDependency['expectedValue'],
): EStatusDependency {
  const { PENDING, FULFILLED, REJECTED } = EStatusDependency;
  if (parentValue === undefined || parentValue === null || parentValue === '') return PENDING;
  if (parentType === CHECKLIST_ITEM_TYPE_YESNO) {
    const answer = String(parentValue).toLowerCase();
    return listedAnswers(expected).some((one) => one.toLowerCase() === answer)
      ? FULFILLED
      : REJECTED;
  }
  if (parentType === CHECKLIST_ITEM_TYPE_TEMPERATURE) {
    return validateValueNumberDependency(Number(parentValue), expected) ? FULFILLED : REJECTED;
  }
  return PENDING;
}

/** The first question asked now that takes one of the sources; its group's id if it is in one. */
export function getItemIdInputTypeWithConditions(
  items: readonly TChecklistItem[],
  sources: readonly ESources[],
): number | undefined {
  const found = items.find(
    ({ inputTypes, dependency, snooze }) =>
      !snooze &&
      inputTypes?.some((source) => sources.includes(source)) &&
      (!dependency?.status || dependency.status === EStatusDependency.FULFILLED),
  );
  return found?.groupId || found?.id;
}
