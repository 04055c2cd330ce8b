import { now } from '@/utils/clock';
import {
  NUMBER_OF_CHECK_POINT,
  TIME_TO_CHANGE_OBSERVATION,
  TIME_TO_NEXT_OBSERVATION,
} from './constants';
import type { TOpportunityTask, TTaskObservation } from './types';

/** When a task can be opened, and when something can be observed. All of it holds at this moment only. */

const isOver = ({ expiredDate }: TOpportunityTask) =>
  expiredDate !== undefined && Date.parse(expiredDate) < now();

/** A task waits for the one that it depends on. */
export function canBeExpanded(task: TOpportunityTask, tasks: readonly TOpportunityTask[]) {
  if (task.completed) return true;
  if (isOver(task)) return false;
  if (task.dependent === undefined) return true;
  const first = tasks.find(({ orderNum }) => orderNum === task.dependent);
  return first !== undefined && (first.completed || isOver(first));
}

/** Tasks may be numbered anew in each opportunity. */
export const keyOfTask = ({ id, taskId }: { id: number; taskId: number }) => `${id}/${taskId}`;

/** What is observed for a task is recorded under this. */
export const keyOfObservation = ({
  storeId,
  ...task
}: {
  storeId: number;
  id: number;
  taskId: number;
}) => `${storeId}/${keyOfTask(task)}`;

export type TShiftName = { shiftType?: string; dayOfWeek?: string };

const inOrder = (observations: readonly TTaskObservation[]) =>
  [...observations].sort(
    (one, other) => Date.parse(one.completedAt) - Date.parse(other.completedAt),
  );

const isSameName = (one = '', other = '') => one.toLowerCase() === other.toLowerCase();

export const isSameShift = (one: TShiftName, other: TShiftName) =>
  isSameName(one.shiftType, other.shiftType) && isSameName(one.dayOfWeek, other.dayOfWeek);

/** What was observed in a shift of this type on this weekday, in that order. */
export const getObservationsOf = (observations: readonly TTaskObservation[], shift: TShiftName) =>
  inOrder(observations.filter(({ shiftInstance }) => isSameShift(shiftInstance, shift)));

const ageOf = ({ completedAt }: TTaskObservation) => now() - Date.parse(completedAt);

/** What a task's form is about. */
export type TCheckPoint = {
  /** Which of the shift's observations it is. */
  number: number;
  shift: TShiftName;
  /** What has been observed; undefined as long as nothing has. */
  observation?: TTaskObservation;
  /** Too late to change anything, or too early for the next one. */
  isLocked: boolean;
};

/** The check point that is due in the shift, or else the last one. */
export function getCheckPoint(
  task: TOpportunityTask,
  { shiftType, dayOfWeek }: TShiftName,
): TCheckPoint {
  const { taskObservations, completed } = task;
  const shift = { shiftType, dayOfWeek };
  const ofShift = getObservationsOf(taskObservations, shift);
  const last = ofShift.at(-1);
  const isDue =
    !completed &&
    ofShift.length < NUMBER_OF_CHECK_POINT &&
    (!last || ageOf(last) >= TIME_TO_NEXT_OBSERVATION);
  if (isDue) return { number: ofShift.length + 1, shift, isLocked: false };

  const observation = inOrder(taskObservations).at(-1);
  if (!observation) return { number: 0, shift, isLocked: true };
  const { shiftInstance } = observation;
  return {
    number: getObservationsOf(taskObservations, shiftInstance).length,
    shift: shiftInstance,
    observation,
    isLocked: ageOf(observation) >= TIME_TO_CHANGE_OBSERVATION,
  };
}

/** Tells it from every other one. */
export const nameOf = ({ number, shift, observation }: TCheckPoint) =>
  [number, shift.dayOfWeek, shift.shiftType, observation?.id].join(' ');
