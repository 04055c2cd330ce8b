/*
 * Feeds the profile reducer one action after another, without a store, and compares the states
 * that come out. The tests share one signed-in user with a restaurant in either list, so they rely
 * on the reducer leaving its input untouched.
 */
import { cleanUserSessionData } from '@/auth/launch/actions';
import { cleanProfile } from '@/auth/session/actions';
import { assignShiftFail, assignShiftSuccess, joinShift } from '@/features/ShiftSelection/actions';
import type { TShift, TUserStore } from '@/features/stores/types';
import { setProfile, updateSelectedBrand, updateTemperatureMetric } from './actions';
import { profileInitialState, profileReducer } from './reducer';

const store = (id: number): TUserStore => ({ id, storeName: `Store ${id}`, corvelNumber: `${id}` });
const shift: TShift = {
  id: 70,
  storeId: 5,
  shiftType: 'DAY',
  startTimestamp: '2024-03-01T08:00:00+01:00',
  endTimestamp: '2024-03-01T16:00:00+01:00',
  store: store(5),
};
const signedIn = profileReducer(
  undefined,
  setProfile({ id: 1, firstName: 'Ann', stores: [store(5)], franchiseeStores: [store(6)] }),
);

it('keeps what a newly fetched profile does not tell', () => {
  // This payload has no store lists: they survive only because it is merged into the known profile
  // instead of replacing it.
  const state = profileReducer(signedIn, setProfile({ id: 1, firstName: 'Anna' }));
  expect(state).toEqual({ ...signedIn, firstName: 'Anna' });
});

it('forgets the store lists when the user leads a shift, not when they join one', () => {
  const leading = profileReducer(signedIn, assignShiftSuccess({ shift }));
  expect(leading).toMatchObject({ assignedShift: shift, assignedStore: store(5) });
  expect(leading.stores).toBeUndefined();

  // `removeUserStores: false` is what keeps the lists here; left out, as for the leading user
  // above, it makes them go.
  let joined = profileReducer(signedIn, joinShift(shift));
  joined = profileReducer(joined, assignShiftSuccess({ shift, removeUserStores: false }));
  expect(joined).toMatchObject({ isJoinedToShift: true, stores: signedIn.stores });
  expect(profileReducer(joined, assignShiftFail(new Error())).isJoinedToShift).toBe(false);
});

it("drops the shift and the brand at a session's end, and the user only at the login screens", () => {
  // The lists are kept so that the cleaned state can be compared with `signedIn` as a whole.
  let state = profileReducer(signedIn, assignShiftSuccess({ shift, removeUserStores: false }));
  state = profileReducer(state, updateSelectedBrand({ brand: 'QVR' }));
  state = profileReducer(state, updateTemperatureMetric('FAHRENHEIT'));

  // The unit of temperature outlasts this step, and goes with the user at `cleanProfile`.
  // `toEqual` passes over undefined keys, so shift and brand may be either absent or undefined.
  state = profileReducer(state, cleanUserSessionData({ softClean: true }));
  expect(state).toEqual({ ...signedIn, temperatureUnit: 'FAHRENHEIT', isJoinedToShift: false });
  expect(profileReducer(state, cleanProfile())).toEqual(profileInitialState);
});
