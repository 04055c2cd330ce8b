export const EActionPlanRoutes = {
  ActionPlan: 'ActionPlan',
  CreateAction: 'CreateAction',
  EditAction: 'EditAction',
  DeviationsYellow: 'DeviationsYellow',
  DeviationsRed: 'DeviationsRed',
} as const;

/** The deviations of a plan are grouped by how grave they are. */
export const EActionPlanDeviationLevels = { R: 'R', Y: 'Y' } as const;
export type EActionPlanDeviationLevels =
  (typeof EActionPlanDeviationLevels)[keyof typeof EActionPlanDeviationLevels];

export const EDeviationActionStatus = {
  IN_PROGRESS: 'IN_PROGRESS',
  OVERDUE: 'OVERDUE',
  DRAFT: 'DRAFT',
  RESOLVED: 'RESOLVED',
} as const;

export const EActionPlanActionType = { UPDATE: 'UPDATE', CREATE: 'CREATE' } as const;
export type EActionPlanActionType =
  (typeof EActionPlanActionType)[keyof typeof EActionPlanActionType];

/** What is shown of an action, in this order. */
export const EDeviationActionLabel = {
  ACTION: 'action',
  ASSIGNEE: 'assignee',
  DEADLINE: 'deadline',
} as const;

export const MAX_ACTIONS_NUMBER = 3;
export const MAX_ACTION_LENGTH = 500;
export const MAX_ASSIGNEE_LENGTH = 50;
/** Counted from the visit on. */
export const DAYS_TO_DEFAULT_DEADLINE = 7;
export const DAYS_TO_LAST_DEADLINE = 30;

/** What may exist only once: a second one would take a place of the three. */
export const NEW_ACTION = { kind: 'action' } as const;
/** What it is about: a deviation has one new action at a time. */
export const toPlace = ({ visitId, deviationId }: { visitId: number; deviationId: number }) =>
  `${visitId}/${deviationId}`;

const UNCLEAR = {
  title: 'mobile.common.unclear.title',
  subtitle: 'mobile.common.unclear.leave',
  button: 'mobile.common.unclear.leaveButton',
} as const;
const UNSAVED = {
  title: 'mobile.visit.actionPlan.create.goBack.confirm.title',
  subtitle: 'mobile.visit.actionPlan.create.goBack.confirm.subtitle',
  button: 'mobile.common.continue',
} as const;

/** What is asked before entered texts are given up. An action that may have arrived stays. */
export function toLeaveQuestion(isUnclear: boolean, leave: (close: () => void) => void) {
  const { button, ...question } = isUnclear ? UNCLEAR : UNSAVED;
  return {
    ...question,
    cancelButtonText: 'mobile.common.back',
    confirmButton: [{ title: button, event: leave }],
  };
}

/** Which action a text is for. */
export const toActionKey = (deviationId: number, actionId = 0) => `${deviationId}/${actionId}`;
