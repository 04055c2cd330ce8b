/*
 * Two loading selectors, built from separate actions, so the two generations of routines report
 * independently.
 */
import { answer, dynamicAnswer } from '@/features/Routines/answers/actions';
import { makeSelectIsLoading } from '@/state/loading';

export const selectIsSetChecklistItemPropertyLoading = makeSelectIsLoading(answer);
export const selectIsSetChecklistItemPropertyV2Loading = makeSelectIsLoading(dynamicAnswer);
