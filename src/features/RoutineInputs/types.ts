import type { TCorrectiveActionsChange } from '@/features/Routines/answers/types';
import type { TAnswer, TCorrectiveActions } from '@/features/Routines/questions/types';

/** The corrective actions of one question while the user works on them. */
export type TCorrectiveActionsCopy = TCorrectiveActions &
  Required<Pick<TCorrectiveActions, 'actions'>> & {
    /** False once the question's own record is complete. */
    canEdit: boolean;
  };

/** Whose work on which question's corrective actions it is. */
export type TDraftPlace = { userId?: number | string; question: string };

/** Corrective actions that somebody has chosen, or a comment, and not saved yet. */
export type TActionsDraft = TDraftPlace & {
  /** The answer that they are about, or the comment that stood there. */
  value: TAnswer['value'];
  entered: TCorrectiveActionsChange;
};
