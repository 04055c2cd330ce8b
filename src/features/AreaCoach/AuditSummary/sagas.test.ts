import { combineReducers } from '@reduxjs/toolkit';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { networkManager } from '@/network/networkManager';
import { startFakeServer } from '@/network/testing/fakeServer';
import { files } from '@/platform/files';
import { startStore } from '@/state/testing/startStore';
import { setVisitFinishedAt } from '../Audit/actions';
import { auditReducer } from '../Audit/reducer';
import { completeVisit, setRecognitionMessage, setRecognitionPhoto } from './actions';
import { auditSummaryReducer } from './reducer';
import { auditSummarySaga } from './sagas';

const VISIT = 7;
const COMPLETE = `PUT v1/visits/${VISIT}/complete`;
const PHOTO = { uri: 'documents/visitPhotos/7/team.jpg', fileName: 'team.jpg' };

async function complete(routes: Parameters<typeof startFakeServer>[0]) {
  const server = startFakeServer(routes);
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  const app = startStore(
    combineReducers({ audit: auditReducer, auditSummary: auditSummaryReducer }),
    auditSummarySaga,
  );
  app.dispatch(setVisitFinishedAt({ visitId: VISIT, finishedAt: '2026-03-04T12:00:00Z' }));
  app.dispatch(setRecognitionMessage({ visitId: VISIT, message: ' Well done ' }));
  app.dispatch(setRecognitionPhoto({ visitId: VISIT, photo: PHOTO }));
  const recognition = app.getState().auditSummary[VISIT] ?? {};
  const isDone = await new Promise((resolve) =>
    app.dispatch(
      completeVisit(
        { visitId: VISIT, recognition },
        { onSuccess: () => resolve(true), onFailure: () => resolve(false) },
      ),
    ),
  );
  return { isDone, body: server.requestsTo(COMPLETE)[0]?.body, left: app.getState().auditSummary };
}

it('completes a visit with what the coach has said, and keeps that until it has worked', async () => {
  await files.writeText(PHOTO.uri, 'a picture');
  const sent = await complete({ [COMPLETE]: () => ({ status: 204 }) });
  expect(sent).toMatchObject({ isDone: true, left: {} });
  expect(JSON.parse(String(sent.body))).toMatchObject({
    recognitionComment: 'Well done',
    recognitionPhotoFileName: 'team.jpg',
    recognitionPhotoBase64Data: expect.stringMatching(/./),
    feedback: [],
  });

  const refused = await complete({ [COMPLETE]: () => ({ status: 500 }) });
  expect(refused).toMatchObject({ isDone: false, left: { [VISIT]: { photo: PHOTO } } });
});

it.each([
  ['takes a visit for completed when only the answer got lost', 'Well done', true],
  ['doesn’t take another device’s report for its own', 'Was rude', false],
])('%s', async (_, recognitionComment, isOwn) => {
  await files.writeText(PHOTO.uri, 'a picture');
  const completedAt = '2026-03-04T12:00:05Z';
  const { isDone } = await complete({
    [`GET v1/visits/${VISIT}`]: () => ({ body: { id: VISIT, completedAt, standards: [] } }),
    [`GET v1/visits/${VISIT}/ratings`]: () => ({ body: { id: VISIT, recognitionComment } }),
  });
  expect(isDone).toBe(isOwn);
});
