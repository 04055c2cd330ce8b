import { profileLoadingFamilies } from '@/auth/profile/actions';
import { authLoadingFamilies } from '@/auth/session/actions';
import { routineHistoryLoadingFamilies } from '@/features/RoutineHistory/actions';
import { routinesLoadingFamilies } from '@/features/Routines/actions';
import { shiftSelectionLoadingFamilies } from '@/features/ShiftSelection/actions';
import { storeProfileLoadingFamilies } from '@/features/StoreProfile/actions';
import { storesLoadingFamilies } from '@/features/stores/actions';
import type { TApiActionFamily } from '@/state/actions';

/** The requests whose running sets a loading flag: one line for each feature. */
export const loadingFamilies: readonly TApiActionFamily[] = [
  ...authLoadingFamilies,
  ...profileLoadingFamilies,
  ...shiftSelectionLoadingFamilies,
  ...storesLoadingFamilies,
  ...storeProfileLoadingFamilies,
  ...routinesLoadingFamilies,
  ...routineHistoryLoadingFamilies,
];
