/*
 * Builds the loading flags of the two submission kinds, one for each and one that takes both
 * together.
 */
import { dynamicSubmission, submission } from '@/features/Routines/submissions/actions';
import { makeSelectIsLoading } from '@/state/loading';

export const selectIsSubmitChecklistLoading = makeSelectIsLoading(submission);
export const selectIsSubmitChecklistV2Loading = makeSelectIsLoading(dynamicSubmission);
export const selectIsSubmitting = makeSelectIsLoading(submission, dynamicSubmission);
