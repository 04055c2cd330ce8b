import { getDayDate } from '@/utils/dates';
import { EDataType, EScoring } from '../Visits/standards';
import { EActionPlanActionType, EActionPlanDeviationLevels } from './constants';
import type {
  TActionPlanDeviation,
  TActionTexts,
  TDeviationAction,
  TDeviations,
  TSavedAction,
} from './types';

/**
 * The deviated standards, by what was chosen for them: yellow where all of it is, else red. The choices
 * are entries of their own, which name their standard.
 */
export function splitDeviations(entries: readonly TActionPlanDeviation[]): TDeviations {
  const parentsOf = (scoring: string) =>
    new Set(entries.flatMap((entry) => (entry.scoring === scoring ? [entry.parentCode] : [])));
  const standards = entries.filter(({ dataType }) => dataType === EDataType.Standard);
  const red = parentsOf(EScoring.R);
  const yellow = parentsOf(EScoring.Y);
  if (yellow.size === 0) return { R: standards };
  if (red.size === 0) return { Y: standards };
  const isYellow = ({ itemCode }: TActionPlanDeviation) =>
    yellow.has(itemCode) && !red.has(itemCode);
  if ([...yellow].every((code) => red.has(code))) return { R: standards };
  return {
    R: standards.filter((standard) => !isYellow(standard)),
    Y: standards.filter(isYellow),
  };
}

function withAction(
  deviation: TActionPlanDeviation,
  { actionType, deviationId: _, ...saved }: TSavedAction,
): TActionPlanDeviation {
  const { actions } = deviation;
  // A plan that was opened again before the answer came has the new action already.
  const others = actions.filter(({ id }) => id !== saved.id);
  return {
    ...deviation,
    actions:
      actionType === EActionPlanActionType.CREATE
        ? [saved, ...others]
        : actions.map((action) => (action.id === saved.id ? { ...action, ...saved } : action)),
  };
}

/** Puts an action that was saved where it belongs; all other deviations stay the same objects. */
export function putSavedAction(deviations: TDeviations, saved: TSavedAction): TDeviations {
  for (const level of Object.values(EActionPlanDeviationLevels)) {
    const list = deviations[level];
    if (!list?.some(({ id }) => id === saved.deviationId)) continue;
    const changed = list.map((deviation) =>
      deviation.id === saved.deviationId ? withAction(deviation, saved) : deviation,
    );
    return { ...deviations, [level]: changed };
  }
  return deviations;
}

/** Whether an action says what was entered. */
export const isSaved = (saved?: TDeviationAction, entered?: TActionTexts) =>
  saved !== undefined &&
  entered?.action === saved.action &&
  entered.assignee === saved.assignee &&
  entered.deadline === getDayDate(saved.deadline);
