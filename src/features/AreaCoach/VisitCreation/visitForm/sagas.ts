import type { Action } from '@reduxjs/toolkit';
import { call, race, take } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import { handleError } from '@/network/handleError';
import { requestTask } from '@/network/requestTask';
import { onEvery } from '@/state/tasks';
import { dayPartsFetch, franchiseesFetch } from './actions';
import { getFranchisees } from './api';
import { VISIT_DAY_PARTS } from './constants';

const loadDayParts = requestTask(dayPartsFetch, async () => VISIT_DAY_PARTS);

const loadFranchisees = requestTask(
  franchiseesFetch,
  async ({ payload, meta }) => {
    const { query, restaurantParams, isFetchWithVelmoraId = false } = payload;
    const items = await getFranchisees(query, meta, restaurantParams);
    return { items, query, params: meta, isFetchWithVelmoraId };
  },
  (error) =>
    handleError(error, {
      subtitle: translate('mobile.coach.visit.form.errors.unableToFetchFranchiseeList'),
    }),
);

const isSearch = (action: Action) =>
  franchiseesFetch.request.match(action) && !action.payload.isFetchWithVelmoraId;

/** Of the searches only the last one counts; a look-up of one person goes its own way. */
function* fetchFranchiseesSaga(action: ReturnType<typeof franchiseesFetch.request>) {
  if (isSearch(action)) yield* race([call(loadFranchisees, action), take(isSearch)]);
  else yield* call(loadFranchisees, action);
}

export function* visitFormSaga() {
  yield onEvery(dayPartsFetch.request, loadDayParts);
  yield onEvery(franchiseesFetch.request, fetchFranchiseesSaga);
}
