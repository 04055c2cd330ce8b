/*
 * Runs `requestTask` against a store with the loading and modal reducers, from the request action
 * to its outcome. The helper `ask` dispatches one request whose answer the test chooses,
 * `answerOf` checks that answer against the `menu` schema, and the tests then read the recorded
 * actions, the loading flag and the notice. Each call of `ask` starts a store of its own.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import * as v from 'valibot';
import { modalReducer } from '@/components/modals/reducer';
import { selectModalParams } from '@/components/modals/selectors';
import { records } from '@/platform/records';
import { makeApiActions } from '@/state/actions';
import { createLoadingReducer, makeSelectIsLoading } from '@/state/loading';
import { onEvery } from '@/state/tasks';
import { answerOf, listOf, maybe } from './answers';
import { networkManager } from './networkManager';
import { requestTask } from './requestTask';

const dish = v.object({ id: v.number(), name: maybe(v.string()) });
const menu = v.object({ dishes: listOf(dish) });
type TMenu = v.InferOutput<typeof menu>;

const menuFetch = makeApiActions<undefined, TMenu, unknown, { storeId: number }>('FETCH_MENU', 'T');

/** Asks for restaurant 5's menu, and answers as told. */
async function ask(answer: () => unknown) {
  const fetchMenu = requestTask(menuFetch, () => answerOf(menu, Promise.resolve().then(answer)));
  const app = startStore(
    combineReducers({ loading: createLoadingReducer(), modal: modalReducer }),
    function* menuSaga() {
      yield onEvery(menuFetch.request, fetchMenu);
    },
  );
  app.dispatch(menuFetch.request(undefined, { storeId: 5 }));
  expect(makeSelectIsLoading(menuFetch)(app.getState())).toBe(true);
  await new Promise((resolve) => setTimeout(resolve, 700));
  return { ...app, notice: selectModalParams(app.getState()) };
}

it('gives an answer without its odd entries, and with what is absent or null undefined', async () => {
  // `price` isn't in the schema and is dropped; `'2'` isn't a number and `null` isn't an object,
  // so two of the four entries go.
  const dishes = [{ id: 1, name: null, price: 3 }, { id: '2' }, null, { id: 3, name: 'Soup' }];
  const app = await ask(() => ({ dishes }));
  expect(app.payloadsOf(menuFetch.success)).toEqual([
    {
      dishes: [
        { id: 1, name: undefined },
        { id: 3, name: 'Soup' },
      ],
    },
  ]);
  expect(makeSelectIsLoading(menuFetch)(app.getState())).toBe(false);
  expect(JSON.stringify(records)).toContain('Odd entry left out');
});

it.each([undefined, '', [], {}, { dishes: null }, '<html>', 'text'])(
  'takes %j for a failure, and tells it',
  async (answer) => {
    const app = await ask(() => answer);
    expect(app.payloadsOf(menuFetch.success)).toEqual([]);
    expect(app.actions).toContainEqual(expect.objectContaining({ meta: { storeId: 5 } }));
    expect(app.notice).toMatchObject({ subtitle: 'Unexpected Error' });
    expect(makeSelectIsLoading(menuFetch)(app.getState())).toBe(false);
  },
);

it('says nothing to the next user', async () => {
  // One valid and one odd answer, so that both the success path and the catch branch of the task
  // are tried after the log-out.
  for (const answer of [{ dishes: [] }, 'odd']) {
    networkManager.addAuthHeader('token');
    const app = await ask(async () => {
      // The session ends while the answer is pending, after `requestSaga` has called
      // `followSession`.
      await networkManager.cleanTokens();
      return answer;
    });
    // The one action is the request itself: neither success nor fail follows it, as `isOver()`
    // holds by then.
    expect(app.actions).toHaveLength(1);
    expect(app.notice).toEqual({});
  }
});
