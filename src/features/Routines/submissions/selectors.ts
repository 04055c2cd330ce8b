import { selectLoadingStatus, type TLoadingState } from '@/state/loading';

type TState = { loading: TLoadingState };

export const selectIsSubmitChecklistLoading = ({ loading }: TState) =>
  selectLoadingStatus(loading, ['SUBMIT_CHECKLIST']);
export const selectIsSubmitChecklistV2Loading = ({ loading }: TState) =>
  selectLoadingStatus(loading, ['SUBMIT_CHECKLIST_V2']);
