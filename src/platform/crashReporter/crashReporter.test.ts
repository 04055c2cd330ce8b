/*
 * Checks that reports keep what helps to find a fault and lose secrets, names and searches. Most
 * cases send breadcrumbs, errors or store actions through `crashReporter` and then search
 * `records` as one JSON text, so that a leak shows at any depth, in keys as well as in values. The
 * last one calls `maskRequest` directly.
 */
import { clearDevice } from '@play/platform';
import { configureStore } from '@reduxjs/toolkit';
import { crashReporter } from '@/platform/crashReporter';
import { records } from '@/platform/records';
import { maskRequest } from './masking';

/**
 * It stands in the middle of an error's text with no field name before it, so it has to be known
 * by its shape. The search for `eyJ` finds whatever is left of it.
 */
const ID_TOKEN = 'eyJhbGciOi.eyJzdWIiOjF9.c2lnbmF0dXJl';

beforeEach(clearDevice);

it('writes no secret down, wherever it stands', () => {
  crashReporter.addBreadcrumb({
    message: 'GET https://login.test/authorize?client_id=app&code=SECRET1&state=7',
    data: {
      headers: { Authorization: 'SECRET2', 'X-Trace-Id': 'trace-7' },
      body: 'grant_type=refresh_token&refresh_token=SECRET3',
      stored: '{"refresh_token":"SECRET4","exp":"2024"}',
      photo: 'https://files.test/a.jpg?sig=SECRET7&X-Amz-Signature=SECRET8&se=2025',
      credentials: [{ password: 'SECRET5' }],
    },
  });
  crashReporter.captureException(new Error(`refused: ${ID_TOKEN}`), { idToken: 'SECRET6' });

  const written = JSON.stringify(records);
  expect(written).not.toMatch(/SECRET|eyJ/);
  // What helps to find the fault stays.
  expect(written).toMatch(/client_id=app.*state=7.*trace-7.*2024.*refused/);
});

/**
 * The quote in the last name is escaped once more with each layer of JSON. Masking that ended at
 * the first quote would leave "Hara" behind.
 */
const mia = { firstName: 'Mia', lastName: 'O"Hara', email: 'mia@restaurant.test' };
const shift = { assignee: 'Mia O"Hara', shiftType: 'DAY' };

// In the last row 1994 characters come before the name, so a cut can fall inside it and leave a
// value without its closing quote.
it.each([
  ['fields', { user: mia, shifts: [shift], meta: { userName: 'Mia', storeId: 5 } }],
  ['JSON', JSON.stringify([mia, shift])],
  ['JSON inside JSON', JSON.stringify({ body: JSON.stringify({ text: JSON.stringify(mia) }) })],
  ['an address', 'GET /users?userName=Mia&email=mia@restaurant.test&page=1'],
  ['a text that is cut', `${'.'.repeat(1980)}{"firstName":"Mia Maria O’Hara"}`],
])('names nobody in %s', (_, content) => {
  crashReporter.addBreadcrumb({ message: 'changed', data: { content } });
  expect(JSON.stringify(records)).not.toMatch(/Mia|Hara|restaurant\.test/);
  // Shows that the entry was written with its content replaced; a lost entry would pass the check
  // above as well.
  expect(JSON.stringify(records)).toContain('masked');
});

it('follows the store without the user, the tokens and what is being written', () => {
  // The reducer ignores every action, so this state is what the error is reported with. Two of its
  // secrets are keys, under `bySearch` and `loading`, where masking values alone wouldn't reach
  // them.
  const store = configureStore({
    reducer: (
      state: object = {
        profile: { email: 'SECRET' },
        draft: { text: 'SECRET', bySearch: { SECRET: {} } },
        network: { isConnected: true },
        loading: { 'SEND_MESSAGE [["text","SECRET"]]': true },
      },
    ) => state,
    enhancers: (getDefault) => getDefault().concat(crashReporter.storeEnhancer),
  });
  store.dispatch({ type: 'FETCH_TOKEN_REQUEST@Auth', payload: 'SECRET' });
  store.dispatch({ type: 'FETCH_TOKEN_SUCCESS@Auth', payload: { idToken: 'SECRET' } });
  store.dispatch({ type: 'GET_VALID_TOKEN_SUCCESS@APPLAUNCHVALIDATION', payload: 'SECRET' });
  store.dispatch({ type: 'SET_PROFILE@Profile', payload: { firstName: 'SECRET' } });
  store.dispatch({ type: 'SEND_MESSAGE_REQUEST@DUDCHATBOT', meta: { text: 'SECRET' } });
  store.dispatch({ type: 'persist/REHYDRATE', key: 'profile', payload: { email: 'SECRET' } });
  // The two sides are treated differently: the comment in `payload` must go, while the id and the
  // flag in `meta` must stay.
  store.dispatch({
    type: 'KEEP_COMMENT@Feed',
    payload: { text: 'SECRET', mentions: [{ text: 'SECRET', id: 'v7' }] },
    meta: { postId: '12', isNew: true },
  });
  store.dispatch({ type: 'SEARCH@Feed', payload: 'SECRET' });
  // The state is read at the moment of the error, so the store has to exist by now.
  crashReporter.captureException(new Error('broken'));

  expect(JSON.stringify(records)).not.toContain('SECRET');
  expect(records.breadcrumbs.at(-1)).toMatchObject({
    message: 'SEARCH@Feed',
  });
  expect(records.breadcrumbs.at(-2)?.data).toMatchObject({ meta: { postId: '12', isNew: true } });
  expect(records.exceptions[0]?.state).toMatchObject({ network: { isConnected: true } });
});

it('says of requests neither what people search for nor which links they post', () => {
  const note = (url: string) => ({
    type: 'http',
    data: { method: 'GET', status_code: 200, url, 'http.query': 'query=SECRET' },
  });
  const described = [
    'https://api.test/v1/users/search?query=SECRET',
    'https://news.test/SECRET?id=SECRET#SECRET',
  ].map((url) => maskRequest(note(url), 'https://api.test/').data);
  // `toEqual` allows no further field with a value, so `http.query` has to be gone too. The own
  // address keeps its path without the query; of the other only the origin is left.
  expect(described).toEqual([
    { method: 'GET', status_code: 200, url: 'https://api.test/v1/users/search' },
    { method: 'GET', status_code: 200, url: 'https://news.test' },
  ]);
});
