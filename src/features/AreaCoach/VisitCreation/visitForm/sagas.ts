import { translate } from '@/i18n/translate';
import { handleError } from '@/network/handleError';
import { requestTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
import { dayPartsFetch, franchiseeLookUp, franchiseesFetch } from './actions';
import { getFranchisees } from './api';
import { VISIT_DAY_PARTS } from './constants';

const loadDayParts = requestTask(dayPartsFetch, async () => VISIT_DAY_PARTS);

const tellFailure = (error: unknown) =>
  handleError(error, {
    subtitle: translate('mobile.coach.visit.form.errors.unableToFetchFranchiseeList'),
  });

const loadFranchisees = requestTask(
  franchiseesFetch,
  async ({ payload: { query, restaurantParams }, meta: params }) => {
    const { items, length } = await getFranchisees(query, params, restaurantParams);
    return { items, length, query, params };
  },
  tellFailure,
);

const lookUpFranchisee = requestTask(
  franchiseeLookUp,
  async ({ payload: { query, restaurantParams }, meta }) =>
    (await getFranchisees(query, meta, restaurantParams)).items,
  tellFailure,
);

export function* visitFormSaga() {
  yield onEvery(dayPartsFetch.request, loadDayParts);
  // Of the searches only the last one counts.
  yield onLatest(franchiseesFetch.request, loadFranchisees);
  yield onEvery(franchiseeLookUp.request, lookUpFranchisee);
}
