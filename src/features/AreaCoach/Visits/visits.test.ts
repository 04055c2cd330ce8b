/*
 * Runs the visits reducers, saga and selectors together against a fake server: a test dispatches
 * actions, lets the answers come in and reads the state back. The tests get their store from
 * start, whose run sends actions and waits for them to settle. Routes are functions, so an answer
 * can depend on the query, be held back, or be added and removed midway. Effects on other features
 * are checked through the payloads of the actions sent to them.
 */
import { startFakeServer } from '@play/fakeServer';
import { startStore } from '@play/startStore';
import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';
import { setProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import { modalReducer } from '@/components/modals/reducer';
import { selectModalParams } from '@/components/modals/selectors';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { createLoadingReducer } from '@/state/loading';
import { checkAndCleanUnUseFolder } from '../Audit/actions';
import { deleteEventByVisitId } from '../Calendar/actions';
import {
  deleteActiveVisit,
  deleteVisit,
  fetchActiveVisits,
  fetchAllVisits,
  fetchVisitRatings,
  fetchVisitTypes,
} from './actions';
import { groupVisitTypeByParent } from './families';
import { allVisitsReducer, visitsHomeReducer } from './reducer';
import { visitsSaga } from './sagas';
import {
  selectActiveVisits,
  selectAllVisits,
  selectAllVisitTypes,
  selectIsAllVisitsLoaded,
  selectIsFailedVisit,
  selectQAVisitTypeByNameCreation,
  selectVisitRatings,
  selectVisitTypeByName,
} from './selectors';
import type { TVisitsFilters } from './types';

/**
 * Some tests read visitsHome and allVisits straight from the state, so these keys matter to them
 * as well as to the selectors.
 */
const reducer = combineReducers({
  allVisits: allVisitsReducer,
  loading: createLoadingReducer(),
  modal: modalReducer,
  network: networkReducer,
  profile: profileReducer,
  visitsHome: visitsHomeReducer,
});

/**
 * Gives a store that is online and knows its coach, so a test about being offline has to send
 * connectionChange(false) itself.
 */
function start(routes: Parameters<typeof startFakeServer>[0]) {
  const server = startFakeServer(routes);
  // The network manager is imported, not made for each store, so its config is set before any
  // action can cause a request.
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  const app = startStore(reducer, visitsSaga);
  app.dispatch(connectionChange(true));
  // A visit whose visitorVelmoraId is also V1 counts as the coach's own in the paging test.
  app.dispatch(setProfile({ velmoraId: 'V1' }));
  return {
    ...app,
    server,
    // The actions go out one after another with no wait between them, and there is one wait at the
    // end. An action that depends on the connection must therefore come after connectionChange in
    // the same call.
    async run(...actions: UnknownAction[]) {
      for (const action of actions) app.dispatch(action);
      await settled();
    },
  };
}
/**
 * A fixed wait of 20 ms, which doesn't follow the saga: an answer held back for longer is still
 * open when run returns.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 20));
/**
 * Undefined stays undefined, so an expectation can tell a missing list from an empty one.
 */
const idsOf = (items?: readonly { id: number }[]) => items?.map(({ id }) => id);

/**
 * The rest is spread last, so it can replace the STORE level as well as add fields.
 */
const type = (id: number, name: string, rest = {}) => ({ id, name, visitLevel: 'STORE', ...rest });

describe('visit types', () => {
  it('keeps those of each permission, the level asked for last, and all that it has met', async () => {
    // Does nothing until the route below puts in the function that releases the held answer.
    let answerFirst = () => {};
    const app = start({
      'GET v1/visits/types': async ({ query }) => {
        // The COUNTRY answer hangs until answerFirst is called, so the STORE answer, though asked
        // for later, arrives before it.
        if (query.get('visitLevel') === 'COUNTRY') {
          await new Promise<void>((resolve) => {
            answerFirst = resolve;
          });
          return { body: [type(9, 'Market Review', { visitLevel: 'COUNTRY' })] };
        }
        // Type 1 has a different name for each permission, which shows whose version is kept where
        // the lists meet.
        const isView = query.get('permission') === 'view';
        return { body: isView ? [type(1, 'New name')] : [type(1, 'Old name'), type(2, 'Wings')] };
      },
    });
    await app.run(fetchVisitTypes());
    // Returns with its request still open; the next one, for the same permission, overtakes it.
    await app.run(fetchVisitTypes({ permission: 'view', visitLevel: 'COUNTRY' }));
    await app.run(fetchVisitTypes({ permission: 'view', visitLevel: 'STORE' }));
    answerFirst();
    await settled();

    // Asked for without a permission, the types are found under creation.
    expect(idsOf(selectAllVisitTypes(app.getState(), 'creation'))).toEqual([1, 2]);
    // Type 9 arrived last but belongs to the level that was asked for first, so it must not
    // replace the STORE list.
    expect(idsOf(selectAllVisitTypes(app.getState(), 'view'))).toEqual([1]);
    // Merged by id: 1 is in both lists and appears once, 2 comes from creation alone, and the
    // outdated 9 isn't added here either.
    expect(idsOf(selectAllVisitTypes(app.getState(), 'all'))).toEqual([1, 2]);
    // The later answer renamed type 1, so the old name no longer finds anything.
    expect(selectVisitTypeByName(app.getState(), 'New name')?.id).toBe(1);
    expect(selectVisitTypeByName(app.getState(), 'Old name')).toBeNull();
  });

  it('fills in what a type leaves out, and drops what can’t be read', async () => {
    const parent = { id: 7, name: 'OXA', backgroundColor: '#123456' };
    const app = start({
      'GET v1/visits/types': () => ({
        body: [
          type(1, 'OXA 3rd-P', { parent, miniIconUrl: '' }),
          type(2, 'Safety', { scoreMatrix: 'QA', includeCountries: 'GBR' }),
          { id: 'x' },
          type(3, 'Self OXA', { parent, scoreMatrix: 'QA' }),
        ],
      }),
    });
    await app.run(fetchVisitTypes());
    const types = selectAllVisitTypes(app.getState(), 'creation');
    // The first type sends no colour and gets the default rather than its parent's #123456. Its
    // empty miniIconUrl counts as left out, and isThirdParty, which the answer doesn't contain, is
    // worked out for type and parent separately.
    expect(types?.[0]).toMatchObject({
      isThirdParty: true,
      backgroundColor: '#E32A33',
      iconUrl: expect.stringMatching(/^<svg/),
      miniIconUrl: expect.stringMatching(/^<svg/),
      parent: { backgroundColor: '#123456', isThirdParty: false },
    });
    // Types 2 and 3 have the QA matrix; their names are joined by a comma without a space, in the
    // order of the answer.
    expect(selectQAVisitTypeByNameCreation(app.getState())).toBe('Safety,Self OXA');
    // Types 1 and 3 share parent 7 and end up in one group, although 2 stands between them. Type 2
    // has no parent, so it stands for itself, without children.
    expect(
      groupVisitTypeByParent(types).map(({ name, children }) => [name, idsOf(children)]),
    ).toEqual([
      ['OXA', [1, 3]],
      ['Safety', undefined],
    ]);
  });
});

it('keeps types and visits as they are when an answer says the same: nobody draws them again', async () => {
  const app = start({
    'GET v1/visits/types': () => ({ body: [type(1, 'Safety')] }),
    'GET v1/visits/active-visits': () => ({ body: [{ id: 1, name: 'Safety' }] }),
  });
  // The routes build new objects for each request, so the second answer is equal to the first but
  // not identical.
  const ask = () => app.run(fetchVisitTypes(), fetchActiveVisits());
  await ask();
  const { visitsHome } = app.getState();
  await ask();
  // toBe compares references: an equal copy of the slice would fail here, as it would make
  // selectors hand out new values.
  expect(app.getState().visitsHome).toBe(visitsHome);
});

describe('the coach’s open visits', () => {
  // An empty completedAt must read as not completed, and a visit with nothing but an id must be
  // kept.
  const answer = { body: [{ id: 1, name: 'Safety', completedAt: '' }, { id: 2 }] };

  it('are known without a network, and none isn’t said before there was an answer', async () => {
    const app = start({});
    await app.run(connectionChange(false), fetchActiveVisits());
    // Undefined means not known yet. An empty list would say that there are no open visits, and
    // the cleaning of folders, which is given the list, must not start from that.
    expect(selectActiveVisits(app.getState())).toBeUndefined();
    expect(app.payloadsOf(checkAndCleanUnUseFolder)).toEqual([]);

    app.server.routes['GET v1/visits/active-visits'] = () => answer;
    await app.run(connectionChange(true), fetchActiveVisits());
    // With the route gone, the visits read next can only be those kept from the earlier answer.
    delete app.server.routes['GET v1/visits/active-visits'];
    await app.run(connectionChange(false), fetchActiveVisits());
    const visits = selectActiveVisits(app.getState());
    expect(visits).toMatchObject([
      { id: 1, visitType: 'Safety', isCompleted: false, isCurrentUserVisit: true },
      { id: 2 },
    ]);
    // Sent twice with the same visits: once after the answer, once for the fetch made offline.
    expect(app.payloadsOf(checkAndCleanUnUseFolder)).toEqual([visits, visits]);

    // Back already, though the app hasn't noticed yet.
    app.server.routes['GET v1/visits/active-visits'] = () => ({ body: [{ id: 3 }] });
    // The state still says offline, yet the request is made and its answer replaces visits 1 and
    // 2.
    await app.run(fetchActiveVisits());
    expect(idsOf(selectActiveVisits(app.getState()))).toEqual([3]);
  });

  it.each([
    [204, [2], [{ visitId: 1 }], undefined],
    // Somebody else has deleted it.
    [404, [2], [{ visitId: 1 }], undefined],
    [409, [1, 2], [], 'Unable to delete visit.'],
    [undefined, [1, 2], [], 'Unable to delete visit.'],
  ])('lose one only when the back end has deleted it: %s', async (status, left, planned, title) => {
    // In the row without a status nothing is spread, so the DELETE has no route to answer it.
    const app = start({
      'GET v1/visits/active-visits': () => answer,
      ...(status && { 'DELETE v1/visits/active-visits/1': () => ({ status, body: '' }) }),
    });
    await app.run(fetchActiveVisits());
    await app.run(deleteActiveVisit({ id: 1, isCompleted: false }));
    // 204 and 404 both remove visit 1 and its calendar event. After 409 or no answer both visits
    // stay, no event is deleted, and the modal has a title.
    expect(idsOf(selectActiveVisits(app.getState()))).toEqual(left);
    expect(app.payloadsOf(deleteEventByVisitId)).toEqual(planned);
    expect(selectModalParams<{ title?: string }>(app.getState()).title).toBe(title);
  });
});

describe('all visits', () => {
  const filters: TVisitsFilters = {
    query: '',
    status: 'ALL_STATUS',
    visitLevel: 'STORE',
    visitEntityType: 'ALL',
  };

  it('come in pages, with the coach’s own marked, and go on after a deletion', async () => {
    // Keyed by offset. The first page has three items, one of them unreadable, and the next is
    // found under 3, so the offset has to count what was received, not what was kept.
    const pages: Record<string, object> = {
      0: { items: [{ id: 1, visitorVelmoraId: 'V1' }, { id: 2 }, { id: null }], totalElements: 7 },
      3: { items: [{ id: 2 }, { id: 3 }] },
    };
    const app = start({
      'GET v2/visits': ({ query }) => ({ body: pages[query.get('offset') ?? ''] }),
      'DELETE v1/visits/active-visits/1': () => ({ body: '' }),
    });
    await app.run(fetchAllVisits({ filters, offset: 0 }));
    await app.run(fetchAllVisits({ filters, offset: app.getState().allVisits.visitsOffset }));
    // Visit 2 is on both pages but is listed once.
    expect(selectAllVisits(app.getState())).toMatchObject([
      { id: 1, isCurrentUserVisit: true },
      { id: 2, isCurrentUserVisit: false },
      { id: 3 },
    ]);
    // Five items of seven have been received, so there is more to load.
    expect(selectIsAllVisitsLoaded(app.getState())).toBe(false);
    expect(String(app.server.requests[0]?.query)).toBe(
      'pageSize=20&offset=0&query=&status=ALL_STATUS&visitLevel=STORE&visitEntityType=ALL',
    );

    // The offset after two pages was 3 + 2 = 5; the deletion takes one off it and one off the
    // total.
    await app.run(deleteVisit({ id: 1, isCompleted: false }));
    expect(idsOf(selectAllVisits(app.getState()))).toEqual([2, 3]);
    expect(app.payloadsOf(deleteEventByVisitId)).toEqual([{ visitId: 1 }]);
    // Of seven there are six now, and the next page begins one earlier.
    expect(app.getState().allVisits).toMatchObject({ visitsTotalElements: 6, visitsOffset: 4 });

    // An answer without items at offset 0 empties the list instead of leaving the old visits in
    // it.
    pages[0] = {};
    await app.run(fetchAllVisits({ filters, offset: 0 }));
    expect(selectAllVisits(app.getState())).toEqual([]);
  });

  it('have ratings, of one visit at a time; the calendar also learns when and by whom', async () => {
    const app = start({
      'GET v1/visits/5/ratings': () => ({ body: { id: 5, status: 'FAILED', redCount: 'many' } }),
      'GET v1/visits/5': () => ({
        body: { finishedAt: '2027-01-01', visitor: { lastName: 'Lee' } },
      }),
    });
    await app.run(fetchVisitRatings({ visitId: 5, isCalendar: false }));
    expect(selectVisitRatings(app.getState(), 5)?.visitor).toBeUndefined();
    // A redCount that isn't a number doesn't cost the visit its ratings: the status is still read.
    expect(selectIsFailedVisit(app.getState(), 5)).toBe(true);
    expect(selectVisitRatings(app.getState(), 6)).toBeUndefined();

    // For the calendar the visit itself is asked for too, and its finishing date and visitor join
    // the ratings.
    await app.run(fetchVisitRatings({ visitId: 5, isCalendar: true }));
    expect(selectVisitRatings(app.getState(), 5)).toMatchObject({
      finishedAt: '2027-01-01',
      visitor: { lastName: 'Lee' },
    });
  });
});
