/*
 * Runs the real saga and reducers against a fake server, with only navigation mocked, to check how
 * sending a visit's report ends. `openSummary` fills the server and the store, and its `upload`
 * dispatches `completeVisit` and resolves to one word for the outcome. Tests swap the server's
 * routes between uploads, or from inside a route, to lose answers, fail loads or change the visit.
 * What was requested and what the store still holds then show whether a report went out once and
 * whether the coach's words were kept.
 */
import { startFakeServer } from '@play/fakeServer';
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { waitFor } from '@testing-library/react-native';
import { modalReducer } from '@/components/modals/reducer';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { resetAppStack } from '@/navigation/service';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { NobodyKnows } from '@/network/once/errors';
import { oneTimeStepsReducer } from '@/network/once/reducer';
import { begin } from '@/network/turns';
import { files } from '@/platform/files';
import {
  fetchActiveVisitSuccess,
  setActiveVisitId,
  setAuditPhotos,
  setVisitFinishedAt,
} from '../Audit/actions';
import { generatePhotoInfo } from '../Audit/keys';
import { auditReducer } from '../Audit/reducer';
import { completeVisit, setRecognitionMessage, setRecognitionPhoto } from './actions';
import { auditSummaryReducer } from './reducer';
import { auditSummarySaga } from './sagas';

// Without this no test could notice that a coach is led away from a closed visit: `upload` hears
// of it through `resetAppStack`.
jest.mock('@/navigation/service');

const VISIT = 7;
const LOAD = `GET v1/visits/${VISIT}`;
const COMPLETE = `PUT v1/visits/${VISIT}/complete`;
const PHOTO = { uri: 'documents/visitPhotos/7/team.jpg', fileName: 'team.jpg' };
const OPEN = { id: VISIT, visitTypeName: 'Smart Visit', store: { storeName: 'Harbour Street' } };
const FINISHED = '2026-03-04T12:00:00Z';

/** A visit with one standard, of which this answer is chosen. */
const visit = (chosen: number) => {
  // The store starts with 100 chosen, so a server that holds `visit(101)` has a visit that was
  // changed elsewhere.
  const answers = [100, 101].map((id) => ({ id, picklistAndSelected: id === chosen }));
  const standards = [
    { id: 1, standards: [{ id: 10, standards: [{ id: 50, standards: answers }] }] },
  ];
  return { ...OPEN, standards };
};

/** A coach at the summary of a visit that the back end has like this. */
async function openSummary(held: object, { message = ' Well done ' } = {}) {
  // The picture has to exist, because the saga reads it as base64 when it sends the report.
  await files.writeText(PHOTO.uri, 'a picture');
  const server = startFakeServer({
    // The object itself is handed out at each request, so a test that alters `held` later changes
    // what the next load says.
    [LOAD]: () => ({ body: held }),
    'GET v1/visits/active-visits': () => ({ body: [{ id: VISIT }] }),
    [COMPLETE]: () => ({ status: 204 }),
  });
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  const app = startStore(
    combineReducers({
      audit: auditReducer,
      auditSummary: auditSummaryReducer,
      modal: modalReducer,
      network: networkReducer,
      oneTimeSteps: oneTimeStepsReducer,
    }),
    auditSummarySaga,
  );
  app.dispatch(fetchActiveVisitSuccess(visit(100), { visitId: VISIT }));
  app.dispatch(setActiveVisitId(VISIT));
  // A report without words is recognised by this time alone.
  app.dispatch(setVisitFinishedAt({ visitId: VISIT, finishedAt: FINISHED }));
  app.dispatch(setRecognitionMessage({ visitId: VISIT, message }));
  app.dispatch(setRecognitionPhoto({ visitId: VISIT, photo: PHOTO }));
  return {
    ...app,
    server,
    // A promise settles once, so the first outcome to be called is the one that counts.
    upload: () =>
      new Promise((resolve) => {
        const recognition = app.getState().auditSummary[VISIT] ?? {};
        const outcome = (text: string) => () => resolve(text);
        // Set anew at each upload, so that the mock resolves the latest promise and not one of an
        // earlier try.
        jest.mocked(resetAppStack).mockImplementation(outcome('led on'));
        const meta = {
          onSuccess: outcome('done'),
          onFailure: outcome('failed'),
          onChanged: outcome('changed'),
        };
        app.dispatch(completeVisit({ visitId: VISIT, recognition }, meta));
      }),
  };
}

it('completes a visit with what the coach has said, and keeps that until it has worked', async () => {
  const app = await openSummary(visit(100));
  // Also when it says that there is no such visit, which it has just given.
  for (const status of [404, 409, 500]) {
    // The visit itself still loads as open after each of these, so the report surely didn't arrive
    // and the try counts as failed.
    app.server.routes[COMPLETE] = () => ({ status });
    expect(await app.upload()).toBe('failed');
    expect(app.getState().auditSummary).toMatchObject({ [VISIT]: { photo: PHOTO } });
  }

  app.server.routes[COMPLETE] = () => ({ status: 204 });
  const { [LOAD]: load = () => ({}) } = app.server.routes;
  // Puts the usual route back at its first call: one load says 404 while the list of active visits
  // still names the visit. That must not pass for a closed visit, and the next try works.
  app.server.routes[LOAD] = () => {
    app.server.routes[LOAD] = load;
    return { status: 404 };
  };
  expect(await app.upload()).toBe('failed');
  expect(app.getState().auditSummary).toMatchObject({ [VISIT]: { photo: PHOTO } });
  expect(await app.upload()).toBe('done');
  // The last request is the one that worked; the failed ones before it are in the list too. The
  // spaces around the message are trimmed only for sending.
  expect(JSON.parse(String(app.server.requestsTo(COMPLETE).at(-1)?.body))).toMatchObject({
    recognitionComment: 'Well done',
    recognitionPhotoFileName: 'team.jpg',
    recognitionPhotoBase64Data: expect.stringMatching(/./),
    feedback: [],
  });
  expect(app.getState().auditSummary).toEqual({});
});

// With words, the words decide: the second row has the same time and still isn't its own. Without
// words the instants are compared, so "12:00:00Z" equals "12:00:00.000Z", while 11:00 belongs to
// another device.
it.each([
  ['its own, of which only the answer got lost', ' Well done ', 'Well done', FINISHED, 'done'],
  ['another device’s with other words', 'Well done', 'Was rude', FINISHED, 'led on'],
  ['its own without a word', '', undefined, '2026-03-04T12:00:00.000Z', 'done'],
  ['another device’s without a word', '', undefined, '2026-03-04T11:00:00Z', 'led on'],
])(
  'knows a report that is in already: %s',
  async (_, message, recognitionComment, finishedAt, how) => {
    const held = visit(100);
    const app = await openSummary(held, { message });
    app.server.routes[`GET v1/visits/${VISIT}/ratings`] = () => ({
      body: { id: VISIT, recognitionComment },
    });
    // The first try arrives, and its answer gets lost.
    app.server.routes[COMPLETE] = () => {
      // Changes the object that the load route returns, so when the saga asks after the 502, it
      // finds the visit completed.
      Object.assign(held, { completedAt: '2026-03-04T12:00:05Z', finishedAt });
      return { status: 502 };
    };
    expect(await app.upload()).toBe(how);
    const title = 'Smart Visit, Harbour Street: this visit is closed';
    // Being led on resolves the upload before the modal is sure to be in the store, hence the
    // wait.
    await waitFor(() =>
      expect(app.getState().modal.params).toEqual(
        how === 'done' ? {} : expect.objectContaining({ title }),
      ),
    );
  },
);

it('doesn’t call a report failed that may be in, though not even its visit can be asked for', async () => {
  const app = await openSummary(visit(100));
  const upload = () =>
    new Promise((onFailure) => {
      app.dispatch(completeVisit({ visitId: VISIT, recognition: {} }, { onFailure }));
    });
  app.server.routes[COMPLETE] = () => {
    // The load breaks only once the report has arrived. The first try thus gets as far as sending;
    // the second fails at its load, before it could send again.
    app.server.routes[LOAD] = () => ({ status: 503 });
    return { status: 502 };
  };
  for (const _ of ['first', 'second']) expect(await upload()).toBeInstanceOf(NobodyKnows);
  expect(app.server.requestsTo(COMPLETE)).toHaveLength(1);
});

it('sends no report of a visit that has changed elsewhere before its coach has seen that', async () => {
  const app = await openSummary(visit(101));
  // The refresh puts the server's answers into the store and stops. The second upload starts from
  // those, finds no difference and sends.
  expect(await app.upload()).toBe('changed');
  expect(app.server.requestsTo(COMPLETE)).toEqual([]);
  const [answers] = Object.values(app.getState().audit.visits[VISIT]?.pickLists ?? {});
  expect(answers?.map(({ selected }) => selected)).toEqual([false, true]);
  expect(app.getState().auditSummary[VISIT]?.message).toBe(' Well done ');
  expect(await app.upload()).toBe('done');
});

it('leaves out no photo that is still being made smaller', async () => {
  const app = await openSummary(visit(100));
  const uploadDuring = (takePhoto: () => void) => {
    // The same key as the folder that the saga waits for, so the upload stands still until `end`
    // is called.
    const end = begin({ key: `documents/visitPhotos/${VISIT}` });
    // The upload has to start before the photo is taken: the saga notes what the coach has seen
    // first and waits afterwards. The other way round, the photo would count as seen.
    const outcome = app.upload();
    takePhoto();
    end();
    return outcome;
  };
  const [standardId, fileName] = [50, 'smile.jpg'];
  const taken = generatePhotoInfo(PHOTO.uri, { fileName }, VISIT, standardId);
  // The coach looks at the visit once more, which is sent with its photo meanwhile.
  const place = { visitId: VISIT, categoryId: 1, standardId };
  const takeOfStandard = () => app.dispatch(setAuditPhotos([taken], place));
  // A standard's photo is part of the visit, so it differs from what was seen. The team's photo
  // below isn't compared; it is read after the wait and goes out with the report.
  expect(await uploadDuring(takeOfStandard)).toBe('changed');
  expect(app.server.requestsTo(COMPLETE)).toEqual([]);

  const photo = { ...PHOTO, fileName };
  const takeOfTeam = () => app.dispatch(setRecognitionPhoto({ visitId: VISIT, photo }));
  expect(await uploadDuring(takeOfTeam)).toBe('done');
  expect(JSON.parse(String(app.server.requestsTo(COMPLETE)[0]?.body))).toMatchObject({
    recognitionPhotoFileName: fileName,
  });
});

it('sends a visit’s report once, and doesn’t wait for that of another', async () => {
  const app = await openSummary(visit(100));
  const other = VISIT + 1;
  const held = { ...visit(100), id: other };
  app.dispatch(fetchActiveVisitSuccess(held, { visitId: other }));
  app.server.routes[`GET v1/visits/${other}`] = () => ({ body: held });
  app.server.routes[`PUT v1/visits/${other}/complete`] = () => ({ status: 204 });
  // Holds back the first visit's report, so that the second request for it meets one under way,
  // and the other visit has to finish in the meantime.
  const end = begin({ key: `documents/visitPhotos/${VISIT}` });
  const outcome = app.upload();
  app.dispatch(completeVisit({ visitId: VISIT, recognition: {} }));
  await new Promise<void>((onSuccess, onFailure) => {
    // Any outcome but success rejects, which fails the test at once.
    const meta = { onSuccess, onFailure, onChanged: onFailure };
    app.dispatch(completeVisit({ visitId: other, recognition: {} }, meta));
  });
  end();
  expect(await outcome).toBe('done');
  // Gives the second request time to send a report of its own, if it were going to, before the
  // requests are counted.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(app.server.requestsTo(COMPLETE)).toHaveLength(1);
});

it('tries a report that was sent again once the first try has failed', async () => {
  const app = await openSummary(visit(100));
  app.server.routes[COMPLETE] = () => {
    app.server.routes[COMPLETE] = () => ({ status: 204 });
    return { status: 500 };
  };
  // Both are dispatched at once, and the second waits for its turn. As the first ends without
  // closing the visit, the second goes on and meets the route that now works.
  expect(await Promise.all([app.upload(), app.upload()])).toEqual(['failed', 'done']);
});
