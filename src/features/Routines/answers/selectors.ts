import { selectLoadingStatus, type TLoadingState } from '@/state/loading';

type TState = { loading: TLoadingState };

export const selectIsSetChecklistItemPropertyLoading = ({ loading }: TState) =>
  selectLoadingStatus(loading, ['SET_CHECKLIST_ITEM_PROPERTY']);
export const selectIsSetChecklistItemPropertyV2Loading = ({ loading }: TState) =>
  selectLoadingStatus(loading, ['SET_CHECKLIST_ITEM_PROPERTY_ADAPTER']);
