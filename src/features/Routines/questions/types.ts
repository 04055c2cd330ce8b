import * as v from 'valibot';
import { detail, detailOr, listOf, record } from '@/network/answers';
import { isRecord } from '@/utils/records';
import { snooze, snoozeOption, type TChecklistSnooze } from '../snoozes/types';
import { EChecklistItemInputSources, EStatusDependency } from './constants';

/** The app itself writes null where an answer, a comment or a photo was taken away. */
const text = detail(v.nullable(v.string()));
const number = detail(v.number());
const flag = detail(v.boolean());
const textOrEmpty = detailOr(v.string(), '');

/** Also as a text: without its bound, any answer would be in range. */
const bound = v.union([v.number(), v.pipe(v.string(), v.decimal(), v.transform(Number))]);

/** Bounds of an acceptable answer; "eq" lists the answers of a yes/no question. */
const limits = v.object({
  lt: detail(bound),
  lte: detail(bound),
  gt: detail(bound),
  gte: detail(bound),
  eq: detail(v.union([bound, v.array(v.string())])),
});
export type TLimits = v.InferOutput<typeof limits>;

const correctiveAction = v.object({
  actionId: v.number(),
  action: v.string(),
  selected: detailOr(v.boolean(), false),
});
export type TCorrectiveAction = v.InferOutput<typeof correctiveAction>;

/** What must be done when an answer is out of range. */
const correctiveActions = v.object({
  id: v.number(),
  value: detail(v.nullable(limits)),
  unitType: text,
  actions: detail(listOf(correctiveAction)),
  commentRequired: flag,
  imageRequired: flag,
  comment: text,
  imageUrl: text,
  outOfRange: flag,
});
export type TCorrectiveActions = v.InferOutput<typeof correctiveActions>;

const dependency = v.object({
  parentItemId: v.number(),
  expectedValue: detail(limits),
  status: detail(v.enum(EStatusDependency)),
});
export type TItemDependency = v.InferOutput<typeof dependency>;

const attachment = v.object({
  id: v.number(),
  imageUrl: detail(v.string()),
  imageThumbnail: detail(v.string()),
});
export type TAttachment = v.InferOutput<typeof attachment> & {
  url?: string;
  fileName?: string;
  width?: number;
  height?: number;
};

const itemType = v.object({
  name: textOrEmpty,
  values: detail(listOf(v.object({ key: v.string(), description: textOrEmpty }))),
  imageSupported: flag,
  commentSupported: flag,
  imageRequired: flag,
  commentRequired: flag,
});

/** One question as the back end gives it. One of no known kind is shown without an input. */
const checklistItem = v.object({
  id: v.number(),
  name: textOrEmpty,
  type: detailOr(itemType, { name: '' }),
  value: detail(v.nullable(v.union([v.string(), v.number()]))),
  comment: text,
  details: text,
  matrixQuestionTitle: text,
  imageId: detail(v.nullable(v.number())),
  imageUrl: text,
  imageThumbnail: text,
  notAvailable: flag,
  inputTypes: detail(listOf(v.enum(EChecklistItemInputSources))),
  inputSource: detail(v.enum(EChecklistItemInputSources)),
  correctiveActions: detail(correctiveActions),
  outOfRange: flag,
  attachments: detail(listOf(attachment)),
  equipment: text,
  order: number,
  tagName: text,
  dependency: detail(dependency),
  dependents: detail(listOf(v.number())),
  snooze: detail(snooze),
  snoozeOptions: detail(listOf(snoozeOption)),
});

/** What somebody enters of a question. */
export type TPart = 'answer' | 'comment';

/** How the last change of an item stands with the back end. */
export type TUploadMarks = {
  isUploading?: boolean;
  isUploadFailed?: boolean;
  isUploadingPhoto?: boolean;
  isUploadPhotoFailed?: boolean;
  /** What the back end won't have as it stands, now or later: it has to be entered anew. */
  refused?: TPart[];
  /** The device couldn't keep it either: it is gone with the app. */
  isUnkept?: boolean;
  /** The chosen corrective actions haven't reached the back end. */
  areActionsUnsaved?: boolean;
};

/** What somebody has said to a question. */
export type TAnswer = Pick<
  v.InferOutput<typeof checklistItem>,
  'value' | 'notAvailable' | 'comment'
>;

/** One question. */
export type TChecklistItem = TUploadMarks &
  Omit<v.InferOutput<typeof checklistItem>, 'attachments' | 'snooze'> & {
    attachments?: TAttachment[];
    snooze?: TChecklistSnooze;
    key?: string;
    checklistId?: number;
    sectionId?: number;
    groupId?: number;
    isItemCompleted?: boolean;
    /** What the back end had when the user last changed it. */
    before?: TAnswer;
    /** What was chosen about its answer before the user last did so, see `choiceOf`. */
    choiceBefore?: string;
  };

const questions = detailOr(listOf(checklistItem), []);

const group = v.object({
  id: v.number(),
  name: textOrEmpty,
  description: text,
  detail: text,
  items: questions,
});

/** Like questions, shown as one grid. */
export type TChecklistGroup = Omit<v.InferOutput<typeof group>, 'items'> & {
  items: TChecklistItem[];
  key?: string;
  checklistId?: number;
  sectionId?: number;
};

export const section = v.object({
  id: v.number(),
  name: textOrEmpty,
  description: text,
  details: text,
  items: questions,
  groups: detail(listOf(group)),
});
export type TChecklistSection = Omit<v.InferOutput<typeof section>, 'items' | 'groups'> & {
  items?: TChecklistItem[];
  groups?: TChecklistGroup[];
  key?: string;
  checklistId?: number;
};

/** One routine as the back end gives it. Timestamps carry the restaurant's own offset. */
export const checklist = v.object({
  id: v.number(),
  name: textOrEmpty,
  status: textOrEmpty,
  dueDate: text,
  submitTimestamp: text,
  category: text,
  qualifier: text,
  checklistGroup: text,
  recurring: flag,
  lastSubmittedDate: text,
  description: text,
  details: text,
  sections: detail(listOf(section)),
});
export type TChecklist = Omit<v.InferOutput<typeof checklist>, 'sections'> & {
  sections?: TChecklistSection[];
  /** Something of its form couldn't be read: without that, it mustn't be submitted. */
  isPartial?: true;
  isAllowedMft?: boolean;
  isAllowedIOT?: boolean;
  /** Submitted on this device: it leaves the list when the user has seen the notice. */
  isSubmitted?: boolean;
};

const sum = (values: unknown, count: (value: unknown) => number) =>
  Array.isArray(values)
    ? values.reduce<number>((total, value) => total + 1 + count(value), 0)
    : Number(values != null);

/** A question without its limits would take any answer. */
function countLimits(question: unknown) {
  const actions = isRecord(question) ? question.correctiveActions : undefined;
  const value = isRecord(actions) ? actions.value : undefined;
  const bounds = isRecord(value) ? Object.keys(limits.entries).map((key) => value[key]) : [value];
  return [actions, ...bounds].filter((part) => part != null).length;
}

const countQuestions = (holder: unknown): number =>
  isRecord(holder) ? sum(holder.items, countLimits) + sum(holder.groups, countQuestions) : 0;

/** A routine that is to be filled in. It says so when something of its form had to be left out. */
export const openChecklist = v.pipe(
  record,
  v.transform((routine) => ({ ...routine, formSize: sum(routine.sections, countQuestions) })),
  v.object({ ...checklist.entries, formSize: v.number() }),
  v.transform(
    ({ formSize, ...routine }): TChecklist =>
      sum(routine.sections, countQuestions) < formSize ? { ...routine, isPartial: true } : routine,
  ),
);

/** The two storages of the dynamic routines, one for each kind. */
export type TRoutineStateKey = 'dataMandatoryRoutines' | 'dataSuccessRoutines';

/** The address of one question. */
export type TRoutineItemMeta = {
  storeId: number;
  checklistId: number;
  sectionId: number;
  groupId?: number;
  itemId: number;
  name?: string;
  stateKey?: TRoutineStateKey;
  isPhoto?: boolean;
  /** The question isn't asked any more, and its answer goes with it: nobody has entered that. */
  isUnasked?: boolean;
  /** The answer is accepted, but the back end doesn't have it yet. */
  isWaiting?: boolean;
  /** Nor could the device store it. */
  isUnkept?: boolean;
};
