import { createAction } from '@reduxjs/toolkit';
import { runSaga, stdChannel } from 'redux-saga';
import { all, take } from 'redux-saga/effects';
import { onEvery, onLatestOfEach, start } from './tasks';

const save = createAction<string>('SAVE@Test');
const load = createAction('LOAD@Test');

it('keeps listening, and lets the other tasks live, after a handler has thrown', () => {
  const channel = stdChannel();
  const seen: string[] = [];
  const task = runSaga({ channel }, function* root() {
    yield all([
      start(() => {
        throw new Error('broken from the start');
      }),
      onEvery(save, function saveSaga({ payload }) {
        if (payload === 'bad') throw new Error('broken');
        seen.push(payload);
      }),
      onEvery([load], () => {
        seen.push('loaded');
      }),
    ]);
  });

  for (const action of [save('bad'), save('good'), load()]) channel.put(action);

  expect(seen).toEqual(['good', 'loaded']);
  expect(task.isRunning()).toBe(true);
});

it('drops an older run only for one that asks for the same', () => {
  const channel = stdChannel();
  const seen: string[] = [];
  const page = createAction('PAGE@Test', (payload: string, meta: { listId: number }) => ({
    payload,
    meta,
  }));
  runSaga({ channel }, function* root() {
    yield onLatestOfEach(page, function* load({ payload }: ReturnType<typeof page>) {
      yield take('ANSWER');
      seen.push(payload);
    });
  });
  channel.put(page('older', { listId: 1 }));
  channel.put(page('other list', { listId: 2 }));
  channel.put(page('newer', { listId: 1 }));
  channel.put({ type: 'ANSWER' });
  expect(seen).toEqual(['other list', 'newer']);
});
