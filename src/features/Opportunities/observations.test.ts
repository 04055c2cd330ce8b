/*
 * Tests which observation is due for a shift, how long it can be changed, and when a task may be
 * opened. The answers depend on the current time, so each test sets the clock before it asks.
 */
import { setClock } from '@/utils/clock';
import { EOpportunityObservationStatus, EOpportunityTaskType } from './constants';
import { canBeExpanded, getCheckPoint } from './observations';
import type { TOpportunityTask } from './types';

/**
 * All times fall on one day with a fixed offset, so the machine's time zone doesn't matter.
 */
const at = (time: string) => `2026-06-01T${time}+02:00`;
const setTime = (time: string) => setClock(() => Date.parse(at(time)));
// Keeps one test's time from leaking into the next.
afterEach(() => setClock());

const shift = { shiftType: 'DAY', dayOfWeek: 'MONDAY' };
const observe = (time: string, id: number, shiftInstance = shift) => ({
  id,
  status: EOpportunityObservationStatus.QUALIFIED,
  comment: '',
  completedAt: at(time),
  shiftInstance,
});
const createTask = (task: Partial<TOpportunityTask> = {}): TOpportunityTask => ({
  id: 1,
  description: '',
  taskType: EOpportunityTaskType.OBSERVATION_CHECK,
  completed: false,
  taskObservations: [],
  ...task,
});

const early = { shiftType: 'OVERNIGHT', dayOfWeek: 'SUNDAY' };
const [first, second, third, fourth] = ['10:00:00', '10:40:00', '11:20:00', '12:00:00'].map(
  (time, index) => observe(time, index + 1),
);
/**
 * Out of order on purpose: the result must not depend on the order of the list.
 */
const all = [fourth, second, third, first].flatMap((one) => one ?? []);

// With one observation at 10:00:00, the first check point holds until 10:29:59 and the second is
// due at 10:30:00. The fourth, made at 12:00:00, has no successor, so it stays and locks at
// 12:31:00.
it.each([
  ['nothing yet', '10:00:00', [], { number: 1 }],
  ['only another shift has', '10:00:00', [observe('05:00:00', 9, early)], { number: 1 }],
  ['29:59 after the first', '10:29:59', [observe('10:00:00', 1)], { number: 1, id: 1 }],
  ['30 minutes after the first', '10:30:00', [observe('10:00:00', 1)], { number: 2 }],
  ['30:59 after the fourth', '12:30:59', all, { number: 4, id: 4 }],
  ['31 minutes after the fourth', '12:31:00', all, { number: 4, id: 4, isLocked: true }],
])('what there is to observe: %s', (_, time, taskObservations, expected) => {
  // The shift is asked for in another case than the one recorded, so matching has to ignore case.
  setTime(time);
  const { number, observation, isLocked } = getCheckPoint(createTask({ taskObservations }), {
    shiftType: 'day',
    dayOfWeek: 'Monday',
  });
  // Fills in the defaults, so a case names only what differs.
  expect({ number, id: observation?.id, isLocked }).toEqual({
    id: undefined,
    isLocked: false,
    ...expected,
  });
});

it('leaves a completed task as it is once it can’t be changed any more', () => {
  setTime('10:20:00');
  const task = createTask({ completed: true, taskObservations: [observe('09:50:00', 1)] });
  expect(getCheckPoint(task, shift)).toMatchObject({ observation: { id: 1 }, isLocked: false });
  // 31 minutes after 09:50:00.
  setTime('10:21:00');
  expect(getCheckPoint(task, shift)).toMatchObject({ observation: { id: 1 }, isLocked: true });
  expect(getCheckPoint(createTask({ completed: true }), shift).isLocked).toBe(true);
});

it('opens a task once the one before it is done, or over', () => {
  setTime('10:00:00');
  const before = createTask({ orderNum: 1, expiredDate: at('11:00:00') });
  const task = createTask({ orderNum: 2, dependent: 1, expiredDate: at('12:00:00') });
  expect(canBeExpanded(task, [before, task])).toBe(false);
  expect(canBeExpanded(task, [{ ...before, completed: true }, task])).toBe(true);
  // A predecessor that isn't in the list keeps the task closed.
  expect(canBeExpanded(task, [task])).toBe(false);
  // Past the first deadline, 11:00, but before the second, 12:00.
  setTime('11:30:00');
  expect(canBeExpanded(task, [before, task])).toBe(true);
  expect(canBeExpanded(before, [before, task])).toBe(false);
});
