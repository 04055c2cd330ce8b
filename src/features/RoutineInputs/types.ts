import type { TCorrectiveActions } from '@/features/Routines/questions/types';

/** The corrective actions of one question while the user works on them. */
export type TCorrectiveActionsCopy = TCorrectiveActions &
  Required<Pick<TCorrectiveActions, 'actions'>> & {
    /** False once the question's own record is complete. */
    canEdit: boolean;
  };
