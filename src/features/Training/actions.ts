/*
 * Defines the actions for loading a store's trainings. The request has no payload: saga and
 * reducer both take the storeId from meta.
 */
import type { TStoreMeta } from '@/features/stores/types';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TTeamMemberTraining } from './types';

export const trainingsFetch = makeApiActions<undefined, TTeamMemberTraining[], unknown, TStoreMeta>(
  'FETCH_TRAININGS',
  EReducerBasename.Trainings.toUpperCase(),
);
export const fetchTrainings = trainingsFetch.request;
