import { atOnce, press, question, startRoutine } from '@play/startRoutine';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { receiveItems } from '@/features/Routines/lists/actions';
import { EChecklistItemInputSources } from '@/features/Routines/questions/constants';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { fetchIoTDataFail, fetchIoTDataSuccess } from '@/features/Routines/sensors/actions';
import type { TSensorReading } from '@/features/Routines/sensors/types';
import { ESnoozeStatus } from '@/features/Routines/snoozes/constants';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { setClock } from '@/utils/clock';
import { DAY_IN_MS, HOUR_IN_MS, MIN_IN_MS } from '@/utils/time';
import { IoTSyncContainer } from './IoTSyncContainer';
import { formatSensorTimestamp } from './readings';

jest.mock('@/navigation/service');

const NOW = Date.parse('2026-03-02T12:00:00Z');
beforeEach(() => {
  jest.useFakeTimers();
  setClock(() => NOW);
});
afterEach(() => {
  jest.useRealTimers();
  setClock();
});
/** A sheet whose content has changed needs a moment to open. */
const pressAndWait = async (name: string) => {
  await press(name);
  await act(() => jest.advanceTimersByTimeAsync(100));
};

const sensed = (id: number, equipment: string, fields: Partial<TChecklistItem> = {}) =>
  question({
    id,
    name: `${equipment} ${id}`,
    type: { name: 'TEMPERATURE' },
    equipment,
    order: 1,
    ...fields,
  });

const reading = (equipmentItem: string, value: string, age = 0): TSensorReading => ({
  deviceId: equipmentItem,
  equipmentItem,
  order: 1,
  value,
  timestamp: (NOW - age) / 1000,
});

it.each([
  [-HOUR_IN_MS, '0 minutes ago'],
  [MIN_IN_MS - 1, '0 minutes ago'],
  [HOUR_IN_MS - 1, '59 minutes ago'],
  [DAY_IN_MS - 1, '23 hours ago'],
  [DAY_IN_MS, 'Yesterday'],
  [2 * DAY_IN_MS - 1, 'Yesterday'],
  [2 * DAY_IN_MS, 'February 28, 2026'],
])('a reading %d ms old says "%s"', (age, text) => {
  expect(formatSensorTimestamp(reading('FRIDGE', '4', age))).toBe(text);
});

/** Opens the sheet with the given readings. */
async function sync(items: TChecklistItem[], readings: TSensorReading[], profile = {}) {
  const app = await startRoutine(items, {
    content: <IoTSyncContainer checklistId={12} />,
    profile,
  });
  await press('Sync');
  await app.dispatch(fetchIoTDataSuccess(readings, undefined));
  return app;
}

const isTicked = (name: string) =>
  screen.getByRole('checkbox', { name }).props.accessibilityState?.checked;

it('answers every question asked about the equipment of a chosen reading, drawn or not', async () => {
  const limits = { id: 1, value: { lte: 5 }, actions: [] };
  const { answers } = await sync(
    [
      sensed(1, 'FRIDGE'),
      sensed(2, 'FRIDGE', { correctiveActions: limits }),
      sensed(3, 'OVEN'),
      sensed(4, 'FRYER'),
      sensed(5, 'FRYER', { type: { name: 'INTEGER' } }),
      sensed(6, 'FRYER', { dependency: { parentItemId: 1, status: 'PENDING' } }),
      sensed(7, 'FRYER', { snooze: { id: 1, expiredAt: '', status: ESnoozeStatus.SNOOZED } }),
      sensed(8, 'FRYER', { order: 2 }),
    ],
    [reading('FRIDGE', '7'), reading('OVEN', '180'), reading('FRYER', '170.456')],
  );
  await fireEvent.press(screen.getByRole('checkbox', { name: 'OVEN 1' }));
  await press('Apply');
  expect(answers()).toMatchObject([
    { value: 7, inputSource: 'IOT' },
    { value: '7.0000', outOfRange: true },
    { value: 170.46 },
  ]);
});

it('asks what is done about each reading out of range, one after the other', async () => {
  const limited = (id: number, equipment: string) =>
    sensed(id, equipment, {
      correctiveActions: {
        id: 10 * id,
        value: { lte: 5 },
        actions: [{ actionId: id, action: `Repair the ${equipment}`, selected: false }],
      },
    });
  const questions = [limited(1, 'FRIDGE'), limited(2, 'CHILLER'), limited(3, 'FREEZER')];
  const readings = [reading('FRIDGE', '7'), reading('CHILLER', '4'), reading('FREEZER', '9')];
  const app = await sync(questions, readings);
  await pressAndWait('Apply');
  expect(screen.getByText('FRIDGE 1')).toBeOnTheScreen();
  await pressAndWait('Cancel');
  expect(screen.getByText('FREEZER 3')).toBeOnTheScreen();
  await pressAndWait('Repair the FREEZER');
  await pressAndWait('Save');
  expect(app.answers().slice(3)).toMatchObject([
    { correctiveActions: { actions: [{ actionId: 3, selected: true }] } },
  ]);
});

it('offers what is fresh and was measured', async () => {
  await sync(
    [],
    [
      reading('FRIDGE', '0', 3 * HOUR_IN_MS - 1),
      reading('OVEN', '180', 3 * HOUR_IN_MS),
      reading('FREEZER', ''),
      reading('GRILL', ' '),
      reading('FRYER', '-999', 59 * MIN_IN_MS),
    ],
    { temperatureUnit: 'FAHRENHEIT' },
  );
  const names = ['FRIDGE 1', 'OVEN 1', 'FREEZER 1', 'GRILL 1', 'FRYER 1'];
  expect(names.map(isTicked)).toEqual([true, false, false, false, false]);
  expect(screen.getByText('Temperature: 32.00 °F')).toBeOnTheScreen();
  expect(screen.getByText('2 hours ago')).toBeOnTheScreen();
  expect(screen.getByText('59 minutes ago')).toBeOnTheScreen();
  expect(screen.getByText('Missing Data')).toBeOnTheScreen();

  await fireEvent.press(screen.getByRole('checkbox', { name: 'FRYER 1' }));
  await fireEvent.press(screen.getByRole('checkbox', { name: 'FRIDGE 1' }));
  expect(screen.getByRole('button', { name: 'Apply' })).toBeDisabled();
});

it('takes over no reading that was left out, however busy the phone is', async () => {
  const items = ['FRIDGE', 'OVEN', 'FRYER'].map((name, index) => sensed(index + 1, name));
  const readings = items.map(({ equipment }) => reading(equipment ?? '', '7'));
  const { answers } = await sync(items, readings);
  const leaveOut = (name: string) => () => fireEvent.press(screen.getByRole('checkbox', { name }));
  await atOnce(leaveOut('FRIDGE 1'), leaveOut('OVEN 1'), () => press('Apply'));
  expect(answers()).toHaveLength(1);
});

it('replaces what was measured otherwise only if the user says so, and nothing by what is old', async () => {
  const { answers, dispatch } = await sync(
    [
      sensed(1, 'FRIDGE', { value: '9.00', inputSource: 'MFT' }),
      sensed(2, 'OVEN'),
      sensed(3, 'FRYER'),
    ],
    [
      reading('FRIDGE', '4'),
      reading('OVEN', '180'),
      reading('FRYER', '170'),
      { ...reading('OVEN', '20', HOUR_IN_MS), deviceId: 'second' },
    ],
  );
  expect(isTicked('FRIDGE 1')).toBe(false);
  const ovens = screen.getAllByRole('checkbox', { name: 'OVEN 1' });
  expect(ovens.map(({ props }) => props.accessibilityState.checked)).toEqual([true, false]);
  await fireEvent.press(screen.getByRole('checkbox', { name: 'FRYER 1' }));
  setClock(() => NOW + 3 * HOUR_IN_MS);
  await press('Apply');
  expect(answers()).toEqual([]);

  const later = ['FRIDGE', 'OVEN', 'FRYER'].map((name) => reading(name, '175', -3 * HOUR_IN_MS));
  await dispatch(fetchIoTDataSuccess(later, undefined));
  await press('Apply');
  expect(answers()).toMatchObject([{ value: 175 }]);
});

it('leaves what a colleague has measured since the sheet was opened', async () => {
  const items = [sensed(1, 'FRIDGE'), sensed(2, 'OVEN')];
  const { answers, dispatch } = await sync(items, [reading('FRIDGE', '4'), reading('OVEN', '180')]);
  const measured = sensed(1, 'FRIDGE', {
    value: '9.00',
    inputSource: EChecklistItemInputSources.MFT,
  });
  await dispatch(receiveItems([measured], { storeId: 5, checklistId: 12 }));
  await press('Apply');
  expect(answers()).toMatchObject([{ value: 180 }]);
});

it('leads to the restaurant profile when nobody has said what equipment there is', async () => {
  const app = await startRoutine([], { content: <IoTSyncContainer checklistId={12} /> });
  await press('Sync');
  await app.dispatch(fetchIoTDataFail(422, undefined));
  expect(screen.queryByText('Apply')).toBeNull();
  await press('Set up now');
  expect(jest.mocked(navigateWithinAppNavigator)).toHaveBeenCalledWith(
    'SHIFT_SELECTION_NAVIGATOR',
    {
      screen: 'SETUP_STORE_PROFILE',
      params: { storeId: 5, screen: 'STORE_ASSETS' },
    },
    // Who joined a shift has its choice further down, and would lose the routine.
    { pop: false },
  );
});

it('takes no failure for a restaurant without sensors', async () => {
  const app = await sync([], []);
  expect(screen.getByText('No device found')).toBeOnTheScreen();
  await app.dispatch(connectionChange(true));
  await press('Sync');
  await app.dispatch(fetchIoTDataFail(500, undefined));
  expect(screen.queryByText('No device found')).toBeNull();
  await press('Try again');
  await app.dispatch(fetchIoTDataSuccess([reading('FRIDGE', '4')]));
  expect(isTicked('FRIDGE 1')).toBe(true);
});
