import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import type { TTrainingsState } from './types';

type TState = { trainings: TTrainingsState; profile: TUserProfile };

/** The team of the assigned restaurant. Undefined as long as there is no answer, also after a failure. */
export const selectTrainings = (state: TState) =>
  state.trainings[selectAssignedStoreId(state) ?? ''];
export const selectTeamMemberTraining = (state: TState, velmoraId: string) =>
  selectTrainings(state)?.find((member) => member.velmoraId === velmoraId);
