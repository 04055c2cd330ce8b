/*
 * Answers each request for trainings with a call for the store in its meta.
 */
import { loadTask } from '@/network/requestTask';
import { onEvery } from '@/state/tasks';
import { trainingsFetch } from './actions';
import { getStoreTrainings } from './api';

export function* trainingsSaga() {
  yield onEvery(
    trainingsFetch.request,
    loadTask(trainingsFetch, ({ meta }) => getStoreTrainings(meta.storeId)),
  );
}
