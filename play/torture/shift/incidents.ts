import { EStatusDependency } from '@/features/Routines/questions/constants';
import { updateStatusDependency } from '@/features/Routines/questions/rules';
import type { TChecklistItem } from '@/features/Routines/questions/types';

type TQuestion = Pick<TChecklistItem, 'dependents' | 'dependency'>;
type TParent = { type: { name: string }; value?: TChecklistItem['value'] };

/** Whether an answer to the question can be an incident, or is about one. */
export const hasIncidents = ({ dependents, dependency }: TQuestion) =>
  Boolean(dependents?.length || dependency);

/** The questions at which everybody is, when something is up: those with incidents, and a few others. */
export const isBusyWith = (item: TQuestion & { id: number }) =>
  hasIncidents(item) || item.id % 30 === 0;

/** Whether a follow-up is asked after this answer to the question that it hangs on. */
export const isAskedAfter = ({ dependency }: TQuestion, { type, value }: TParent) =>
  updateStatusDependency(type.name, value, dependency?.expectedValue) ===
  EStatusDependency.FULFILLED;
