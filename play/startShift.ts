/*
 * Runs the routine tasks of one signed-in user against a fake server and a clock that moves only
 * when told to. The clock and mocks have to be prepared before a shift is started. A start then
 * sets the routes, the token and the store, and loads one routine with two questions. Answering
 * and submitting dispatch the real actions and let some time pass, after which a test compares the
 * state with the requests the server got.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { updateProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import { modalReducer } from '@/components/modals/reducer';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import type { TItemChange } from '@/features/Routines/answers/types';
import { fetchChecklistsSuccess } from '@/features/Routines/lists/actions';
import { selectChecklistSectionItemById } from '@/features/Routines/lists/selectors';
import type { TChecklist } from '@/features/Routines/questions/types';
import { checklistsReducer } from '@/features/Routines/reducer';
import { checklistDetailsSaga, checklistsSaga } from '@/features/Routines/sagas';
import { submitChecklist } from '@/features/Routines/submissions/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { dropTurns } from '@/network/turns';
import { checkConnection } from '@/platform/connectivity';
import { createLoadingReducer } from '@/state/loading';
import { onStoreNow } from '@/state/storedState';
import { startFakeServer } from './fakeServer';
import { startStore } from './startStore';
import { makeIdToken } from './tokens';

const reducer = combineReducers({
  appLaunchValidation: appLaunchValidationReducer,
  checklists: checklistsReducer,
  featureToggles: featureToggleReducer,
  loading: createLoadingReducer(),
  modal: modalReducer,
  network: networkReducer,
  profile: profileReducer,
});

const actions = [
  { actionId: 1, action: 'Move the food', selected: false },
  { actionId: 2, action: 'Call the service company', selected: false },
];
export const routine: TChecklist = {
  id: 12,
  name: 'Line check',
  status: 'NOT_STARTED',
  dueDate: '2026-03-04T14:00:00+00:00',
  sections: [
    {
      id: 3,
      name: 'Cold',
      items: [
        {
          id: 5,
          name: 'Drinks fridge',
          type: { name: 'TEMPERATURE' },
          correctiveActions: { id: 50, value: { lte: 5 }, actions },
        },
        { id: 6, name: 'Bottles past their date', type: { name: 'INTEGER' }, comment: '' },
      ],
    },
  ],
};
/**
 * The ids of the routine above and of its only section; the store is the one of the profile's
 * shift.
 */
export const place = { storeId: 6, checklistId: 12, sectionId: 3 };
/**
 * Throws for a request without a body, since "undefined" isn't JSON.
 */
export const bodyOf = (value: unknown) => JSON.parse(String(value));

/** Somebody signs in, in place of whoever was there. */
export async function signIn(userId: number) {
  await networkManager.cleanTokens();
  // The claim is JSON within JSON, so the user has to be made a string first: 70 gives {"id":70}
  // as text, the same as at the start of a shift. The profile in the store stays that of the
  // earlier user.
  networkManager.addAuthHeader(makeIdToken({ drovbot_user: JSON.stringify({ id: userId }) }));
}

/** The routine's tasks of a signed-in shift leader, on the test's clock. */
export function startShift(routes: Parameters<typeof startFakeServer>[0] = {}) {
  // The given routes come last, so a test can make a single one fail, such as 'PUT
  // checklists/12/items/5', and keep the rest.
  const server = startFakeServer({
    'GET checklists/12': () => ({ body: routine }),
    'PUT checklists/12/items/5': () => ({ status: 204 }),
    'PUT checklists/12/items/6': () => ({ status: 204 }),
    'PUT checklists/12/items': () => ({ status: 204 }),
    'PATCH v2/checklists/12': () => ({ status: 204 }),
    ...routes,
  });
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  networkManager.addAuthHeader(makeIdToken({ drovbot_user: '{"id":70}' }));
  const store = startStore(reducer, checklistsSaga, checklistDetailsSaga);
  // Only the fields these tests need are there, hence the cast.
  store.dispatch(
    updateProfile({
      id: 70,
      firstName: 'Mia',
      lastName: 'Hartley',
      assignedShift: { id: 1, storeId: 6 },
    } as never),
  );
  // Store 6 and shift 1 are those of the profile just set, so the routine belongs to the user's
  // current shift.
  store.dispatch(fetchChecklistsSuccess([routine], { storeId: 6, shiftId: 1 }));
  // Moves the fake clock and lets promises go on between the timers. It needs the fake timers from
  // prepareShift.
  const pass = (milliseconds = 50) => jest.advanceTimersByTimeAsync(milliseconds);
  return {
    ...store,
    server,
    pass,
    async answer(itemId: number, change: Partial<TItemChange>) {
      // The change is spread last and may bring its own content type. For example, answer(6, {
      // value: '2' }) sends a VALUE change for question 6 of section 3.
      store.dispatch(
        setChecklistItemProperty({ contentType: ['VALUE'], ...change }, { ...place, itemId }),
      );
      // Only 50 milliseconds pass, so anything the tasks put off for longer is still waiting; a
      // test calls pass to reach it.
      await pass();
    },
    async submit() {
      const submission = {
        submitTimestamp: '2026-03-04T12:00:00.000Z',
        isOverdue: false,
        isSuccessRoutine: false,
      };
      store.dispatch(submitChecklist({ checklistId: 12, ...submission }, 6));
      // Allows 300 milliseconds, six times as much as after an answer.
      await pass(300);
    },
    // Looks the question up in the state of this moment, so call it again after each step.
    question: (itemId: number) => selectChecklistSectionItemById(store.getState(), 12, 3, itemId),
    notice: () => store.getState().modal,
    sent: () => server.requests.map(({ route }) => route),
  };
}

/** The clock, the network and the storage of a test. */
export function prepareShift() {
  // Noon is two hours before the routine is due and equals the time in submit, which agrees with
  // its isOverdue being false.
  jest.useFakeTimers({ now: Date.parse('2026-03-04T12:00:00Z') });
  dropTurns();
  jest.mocked(checkConnection).mockResolvedValue(true);
  onStoreNow(async () => true);
}
