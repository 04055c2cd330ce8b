/*
 * Drives the feature from action to selector through an app opened with an empty screen. Most
 * tests load a store through openApp, dispatch the same actions that a screen would, and wait
 * until selectors or the open modal show the outcome. Failures of the back end are set up with
 * world.disturb just before the request that they should hit, and world.calls counts what was
 * really sent. Steps within a test build on each other, so their order matters. The last test
 * needs no app: it gives a hand-made state to a selector.
 */
import { openScreen } from '@play/openScreen';
import { waitFor } from '@testing-library/react-native';
import * as v from 'valibot';
import { selectAssignedShiftId } from '@/auth/profile/selectors';
import { closeModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectModalParams } from '@/components/modals/selectors';
import { makeSelectIsLoading } from '@/state/loading';
import {
  acceptHistoryOpportunityFilters,
  completeTask,
  detailsFetch,
  focusSubmission,
  historyFetch,
  observationSave,
  opportunitiesFetch,
  saveObservation,
  selectFocusOpportunity,
} from './actions';
import { EOpportunitiesStatus, EOpportunityObservationStatus } from './constants';
import { noHistoryFilters } from './filters';
import {
  selectActiveOpportunities,
  selectChosenOpportunities,
  selectHasFocusOpportunities,
  selectHistorySections,
  selectOpportunityDetails,
  selectOpportunityHistory,
} from './selectors';
import { historyPage } from './types';

const STORE = 1101;
const isSubmitting = makeSelectIsLoading(focusSubmission);
const own = { storeId: STORE };

/** The store and the tasks of somebody who leads a shift, without a screen. */
async function openApp() {
  // The screen renders nothing, because these tests look only at the state, the notices and the
  // requests.
  const app = await openScreen(() => null);
  await app.dispatch(opportunitiesFetch.request(undefined, own));
  const active = () => selectActiveOpportunities(app.getState(), STORE);
  // The ids below are read once, so the list has to be there first. Four opportunities leave one
  // more than the three that the tests name.
  await waitFor(() => expect(active()).toHaveLength(4));
  const [first = 0, second = 0, third = 0] = active()?.map(({ id }) => id) ?? [];
  return { ...app, active, ids: [first, second, third] as const };
}

it('takes two opportunities to work on, and no third', async () => {
  const { active, ids, ...app } = await openApp();
  const [first, second, third] = ids;
  const chosen = () => selectChosenOpportunities(app.getState(), STORE);
  // The second is chosen before the first to show that the order of choosing is kept. The third
  // finds two chosen that are both still on offer, so it is refused and the choice stays as it
  // was.
  for (const id of [second, first, third]) await app.dispatch(selectFocusOpportunity(id, own));
  expect(chosen()).toEqual([second, first]);
  expect(app.notice()).toMatchObject({
    name: EModals.CONFIRM,
    title: "You can't select more than 2 Opportunities to focus",
  });

  await app.dispatch(closeModal());

  // One that is no longer on offer makes room.
  const others = active()?.filter(({ id }) => id !== first) ?? [];
  // Putting a list without the first straight into the state leaves its id among the chosen ones.
  // Choosing the third then finds two chosen, drops the vanished one, counts one left and adds the
  // third behind the second.
  await app.dispatch(opportunitiesFetch.success(others, own));
  await app.dispatch(selectFocusOpportunity(third, own));
  expect(chosen()).toEqual([second, third]);

  await app.world.disturb({ method: 'PATCH', path: '**/selection', status: 500 });
  await app.dispatch(focusSubmission.request(chosen(), own));
  await waitFor(() => expect(app.notice().title).toBe('Not saved yet'));
  // The notice may come before the request counts as finished, so the next submission waits for
  // the loading flag too.
  await waitFor(() => expect(isSubmitting(app.getState())).toBe(false));
  // Only a successful submission clears the choice, so after a failure the user can send the same
  // two again.
  expect(chosen()).toEqual([second, third]);
  expect(selectHasFocusOpportunities(app.getState(), STORE)).toBe(false);

  await app.dispatch(focusSubmission.request(chosen(), own));
  // The reducer cuts the list down to the two that were submitted, and the reload that follows has
  // to agree with it.
  await waitFor(() => expect(active()).toHaveLength(2));
  expect(chosen()).toEqual([]);

  // The choice of another device, which still shows all four, comes too late.
  await app.dispatch(closeModal());
  // The back end now has the second and the third in focus. Neither is in this payload, so the
  // saga refuses before it sends the selection.
  await app.dispatch(focusSubmission.request([first], own));
  await waitFor(() => expect(app.notice().subtitle).toMatch(/has chosen its opportunities/));
  // One call is the failed submission and one the successful repetition. The late choice adds
  // none.
  expect(await app.world.calls('PATCH', '**/selection')).toHaveLength(2);
});

it('records an observation once, though its answer got lost or another device was faster', async () => {
  const { ids, ...app } = await openApp();
  const about = { storeId: STORE, id: ids[0] };
  const task = () => selectOpportunityDetails(app.getState(), STORE, about.id)?.tasks[0];
  await app.dispatch(detailsFetch.request(undefined, about));
  await waitFor(() => expect(task()?.taskObservations).toEqual([]));

  const taskId = task()?.id ?? 0;
  const isSaving = makeSelectIsLoading(observationSave);
  // Without an observationId the saga records a new observation, and with one it corrects that
  // one. The result is the subtitle of the open notice, which is empty as long as nothing was
  // refused.
  const observe = async (comment: string, observationId?: number) => {
    await app.dispatch(
      saveObservation(
        {
          shiftInstanceId: selectAssignedShiftId(app.getState()),
          status: EOpportunityObservationStatus.QUALIFIED,
          comment,
        },
        { ...about, taskId, observationId },
      ),
    );
    await waitFor(() => expect(isSaving(app.getState())).toBe(false));
    return app.notice().subtitle;
  };
  // The observation reaches the back end but its answer doesn't. The saga has to find it among the
  // recorded ones instead of reporting a failure or posting again.
  await app.world.disturb({ method: 'POST', path: '**/tasks/*', lose: 'answer' });
  expect(await observe('Fine')).toBeFalsy();
  expect(task()?.taskObservations).toMatchObject([{ comment: 'Fine' }]);

  // The same for a correction: after the lost answer the task is looked up, and the comment
  // “Better” found there counts as success.
  await app.world.disturb({ method: 'PATCH', path: '**/observations/*', lose: 'answer' });
  expect(await observe('Better', task()?.taskObservations[0]?.id)).toBeFalsy();
  expect(task()?.taskObservations).toMatchObject([{ comment: 'Better' }]);

  // No id is given although an observation exists, as on a device that hasn't seen it yet. The
  // flag s lets the pattern reach over the line break between the message and the comment that the
  // user had written.
  expect(await observe('Of another device')).toMatch(
    /recorded in the meantime.*“Of another device”/s,
  );
  // Three observations were entered, but only the first was posted: the second went out as a
  // PATCH, and the third was refused beforehand.
  expect(await app.world.calls('POST', '**/tasks/*')).toHaveLength(1);
});

it('praises who finishes a task, and not again for a correction', async () => {
  const { ids, ...app } = await openApp();
  const about = { storeId: STORE, id: ids[0] };
  const check = () => selectOpportunityDetails(app.getState(), STORE, about.id)?.tasks[1];
  await app.dispatch(detailsFetch.request(undefined, about));
  await waitFor(() => expect(check()?.completed).toBe(false));
  // The ids are read at each call. The first call finds no observation and records one, the second
  // finds that one and corrects it.
  const observe = (comment: string) =>
    app.dispatch(
      saveObservation(
        {
          shiftInstanceId: selectAssignedShiftId(app.getState()),
          status: EOpportunityObservationStatus.QUALIFIED,
          comment,
        },
        { ...about, taskId: check()?.id ?? 0, observationId: check()?.taskObservations[0]?.id },
      ),
    );
  await observe('Fine');
  await waitFor(() => expect(app.notice().name).toBe(EModals.COMPLETE_TASK));
  expect(selectModalParams(app.getState())).toEqual({ isShowPoint: true });

  // The praise has to be closed first, or the last expectation would see the old modal and not the
  // absence of a new one.
  await app.dispatch(closeModal());
  await observe('Very fine');
  // The new comment shows that the details have arrived after the correction. The task was
  // complete before it, so no modal may follow.
  await waitFor(() => expect(check()?.taskObservations).toMatchObject([{ comment: 'Very fine' }]));
  expect(app.notice().name).toBeFalsy();
});

it('ticks a task off, and brings what is shown up to date when somebody else was faster', async () => {
  const { ids, ...app } = await openApp();
  const about = { storeId: STORE, id: ids[0] };
  const tasks = () => selectOpportunityDetails(app.getState(), STORE, about.id)?.tasks ?? [];
  const done = () => tasks().map(({ completed }) => completed);
  await app.dispatch(detailsFetch.request(undefined, about));
  await waitFor(() => expect(done()).toEqual([false, false, false]));

  const [first = 0, second = 0, third = 0] = tasks().map(({ id }) => id);
  await app.dispatch(completeTask(undefined, { ...about, taskId: first }));
  await waitFor(() => expect(app.notice().name).toBe(EModals.COMPLETE_TASK));
  await app.dispatch(closeModal());

  // The path names the second task alone, so that the disturbance can't hit the completion of
  // another one.
  const path = `/stores/${STORE}/opportunities/${about.id}/tasks/${second}`;
  await app.world.disturb({ method: 'PATCH', path, lose: 'answer' });
  // The first attempt is recorded but its answer is lost, and the second is refused because the
  // task is complete by then. Both tell the user that nothing was saved, and the reload after the
  // refusal shows the truth.
  for (const _ of ['lost', 'refused']) {
    await app.dispatch(completeTask(undefined, { ...about, taskId: second }));
    await waitFor(() => expect(app.notice().title).toBe('Not saved yet'));
    await app.dispatch(closeModal());
  }
  await waitFor(() => expect(done()).toEqual([true, true, false]));

  // With the other two complete, this one finishes the whole opportunity, so the other modal is
  // expected.
  await app.dispatch(completeTask(undefined, { ...about, taskId: third }));
  await waitFor(() => expect(app.notice().name).toBe(EModals.COMPLETE_OPPORTUNITY));
});

it('shows a history for the filters that are set, whichever answer comes last', async () => {
  const { ...app } = await openApp();
  const load = (filters: typeof noHistoryFilters, offset = 0) =>
    app.dispatch(historyFetch.request(undefined, { ...own, filters, offset }));
  const history = () => selectOpportunityHistory(app.getState(), STORE);
  await load(noHistoryFilters);
  await waitFor(() => expect(history()?.items).toHaveLength(20));
  // The page at offset 20 is added to the 20 items that are there, and brings the last 8.
  await load(noHistoryFilters, 20);
  await waitFor(() => expect(history()?.items).toHaveLength(28));
  // "Done" without another choice.
  await app.dispatch(acceptHistoryOpportunityFilters({ ...noHistoryFilters }, own));
  // The copy is another object with equal values. The filters are compared by content, so the
  // loaded list stays.
  expect(history()?.items).toHaveLength(28);

  const missed = { ...noHistoryFilters, statuses: [EOpportunitiesStatus.MISSED] };
  await app.dispatch(acceptHistoryOpportunityFilters(missed, own));
  expect(history()).toBeUndefined();
  const page = { items: [], length: 0, totalElements: 0 };
  // A late answer to the earlier filters: its meta no longer matches the accepted ones, so it
  // mustn't fill the history.
  await app.dispatch(historyFetch.success(page, { ...own, filters: noHistoryFilters, offset: 0 }));
  expect(history()).toBeUndefined();
  await load(missed);
  await waitFor(() => expect(history()?.items.length).toBeGreaterThan(0));
  expect(new Set(history()?.items.map(({ status }) => status))).toEqual(new Set(['MISSED']));
});

// The expiry is the midnight that ends the week, so the last day named is the one before it, March
// 2. The two offsets put that midnight at 10:00 UTC on March 2 and at 11:00 UTC on March 3, and
// still both must give the same title.
it.each(['+14:00', '-11:00'])('names a past week by the days of a restaurant at %s', (offset) => {
  const expiredDate = `2025-03-03T00:00:00${offset}`;
  const past = { id: 1, title: '', category: 'SAFEST', status: 'MISSED', expiredDate };
  const page = v.parse(historyPage, { items: [past], totalElements: 1 });
  const opportunityHistory = { ...page, nextOffset: 1 };
  const sections = selectHistorySections({ stores: { [STORE]: { opportunityHistory } } }, STORE);
  expect(sections?.map(({ title }) => title)).toEqual(['Feb 24 - Mar 02']);
});
