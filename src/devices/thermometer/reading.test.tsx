import { answerField, press, question, startRoutine } from '@play/startRoutine';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { ModalHost } from '@/components/modals/ModalHost';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { fetchEquipmentSuccess } from '@/features/StoreProfile/actions';
import { showAlert } from '@/platform/alert';
import { bluetoothSimulator } from '@/platform/bluetoothSimulator';
import { registerDeviceModals } from '../modals';
import { BleConnect } from './BleConnect';
import { BleConnectContainer } from './BleConnectContainer';

registerDeviceModals();

const CAPTURE = 'Capture temperature';
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  bluetoothSimulator.clear();
  jest.useRealTimers();
});

const temperature = (id: number, name: string, fields: Partial<TChecklistItem> = {}) =>
  question({ id, name, type: { name: 'TEMPERATURE' }, inputTypes: ['USER', 'MFT'], ...fields });
const oil = question({ id: 9, name: 'Fryer', inputTypes: ['USER', 'MFT_OIL'] });

async function pressOne(button: ReturnType<typeof screen.getByText> | undefined) {
  if (!button) throw new Error('no such button');
  await fireEvent.press(button);
}

/** A routine in a restaurant that owns a thermometer, and has it connected. */
async function start(fridge: Partial<TChecklistItem> = {}, beside?: ReactNode) {
  const items = [temperature(1, 'Fridge', fridge), temperature(2, 'Freezer'), oil];
  const app = await startRoutine(items, {
    beside: (
      <>
        <BleConnectContainer />
        <ModalHost />
        {beside}
      </>
    ),
  });
  const thermometer = { item: 'MULTI_FUNCTION_THERMOMETER', name: 'Thermometer', quantity: 1 };
  const equipments = { 0: thermometer };
  await app.dispatch(fetchEquipmentSuccess({ equipments }, { storeId: 5 }));

  await press('Connect');
  await pass(3000);
  await pressOne(screen.getAllByText('Connect').at(-1));
  await pass(100);
  await press('Done');
  return app;
}

/** Presses the Bluetooth button of one of the fields. */
async function measure(index: number) {
  await pressOne(screen.getAllByLabelText(new RegExp(`^${CAPTURE}`)).at(index));
  await pass(0);
}

it('fills the field that asked, in its unit, and nothing once that is cancelled', async () => {
  const handle = bluetoothSimulator.addHandle({ unit: 'F' });
  const { answers } = await start();
  expect(screen.getByText('MF-Handle 1204')).toBeOnTheScreen();

  await measure(0);
  await press('Cancel');
  // The thermometer stays in use.
  await pass(5000);
  await measure(1);
  handle.measure('5');
  await pass(100);
  expect(answers()).toMatchObject([{ value: '-15.00', inputSource: 'MFT', notAvailable: false }]);
  expect(screen.getByLabelText('Freezer')).toHaveProp('value', '-15');
  expect(screen.getByLabelText('Fridge')).toHaveProp('value', '');
  expect(screen.queryByText(CAPTURE)).toBeNull();

  await measure(2);
  handle.measureOil('12.5');
  await pass(100);
  expect(answers()[1]).toMatchObject({ value: '12.5000', inputSource: 'MFT' });
  expect(bluetoothSimulator.openEnds).toBe(1);
});

it('goes on waiting when the thermometer was lost for a moment', async () => {
  const handle = bluetoothSimulator.addHandle();
  const { answers } = await start();
  await measure(0);
  await act(() => handle.breakOff());
  expect(screen.getByText(/out of reach/)).toBeOnTheScreen();
  await pass(1000);
  expect(screen.queryByText(/out of reach/)).toBeNull();
  handle.measure('3.5');
  await pass(100);
  expect(answers()).toMatchObject([{ value: '3.50' }]);

  await measure(0);
  await act(() => handle.leave());
  await pass(40_000);
  expect(screen.queryByText(CAPTURE)).toBeNull();
  expect(screen.getByText('Connect')).toBeOnTheScreen();
});

it('takes no field from whoever types by hand when it is back: half a number would be saved', async () => {
  const handle = bluetoothSimulator.addHandle();
  const { answers } = await start();
  const fridge = () => screen.getByLabelText('Fridge');
  await act(() => handle.breakOff());
  await fireEvent.changeText(fridge(), '6');
  await pass(1000);
  expect(screen.getByLabelText('Freezer')).toHaveProp('editable', false);
  expect(fridge()).toHaveProp('editable', true);
  await answerField('Fridge', '65');
  expect(fridge()).toHaveProp('editable', false);
  expect(answers()).toMatchObject([{ value: 65 }]);
});

it('asks for no reading once its field has gone', async () => {
  bluetoothSimulator.addHandle();
  const { show } = await start();
  await measure(0);
  expect(screen.getByText(CAPTURE)).toBeOnTheScreen();
  await show(null);
  expect(screen.queryByText(CAPTURE)).toBeNull();
});

it('tells whoever asked when there will be no value', async () => {
  const handle = bluetoothSimulator.addHandle();
  const { dispatch } = await start();
  const params = { onValue: jest.fn(), onError: jest.fn(), onCancel: jest.fn() };
  await dispatch(openModal({ name: EModals.CAPTURE_TEMP, params }));
  await press('Cancel');
  expect([params.onCancel.mock.calls.length, params.onError.mock.calls]).toEqual([1, []]);

  await dispatch(openModal({ name: EModals.CAPTURE_TEMP, params }));
  await act(() => handle.leave());
  await pass(40_000);
  expect(params.onError.mock.calls).toEqual([[new Error('Failed to get data from device')]]);
  expect([params.onCancel.mock.calls.length, params.onValue.mock.calls]).toEqual([1, []]);
});

it('says so when a probe can’t be read any more', async () => {
  const probe = bluetoothSimulator.addProbe();
  const onError = jest.fn();
  const onValue = jest.fn();
  await start({}, <BleConnect onValue={onValue} onError={onError} />);
  probe.answer = undefined;
  await measure(-1);
  await pass(3600);
  expect([onError.mock.calls, onValue.mock.calls]).toEqual([
    [[new Error('Failed to get data from device')]],
    [],
  ]);
  expect(screen.getAllByLabelText(new RegExp(`^${CAPTURE}`)).at(-1)).toBeEnabled();
});

it('has no answer where the thermometer has none', async () => {
  const handle = bluetoothSimulator.addHandle();
  const { answers } = await start();
  await measure(0);
  handle.measure('UNDERRANGE');
  await pass(100);
  expect(answers()).toEqual([]);
  expect(jest.mocked(showAlert)).toHaveBeenLastCalledWith(
    'Please make sure that the temperature has been properly measured and is displayed on the device',
  );
});

it('reads a probe at once, and never takes its temperature for the quality of oil', async () => {
  const probe = bluetoothSimulator.addProbe({ celsius: 4.25 });
  const { answers } = await start({ value: '4.25', inputSource: 'USER' });
  expect(screen.getAllByLabelText(new RegExp(`^${CAPTURE}`))).toHaveLength(2);
  // What somebody has typed is measured now, even if it comes to the same.
  await measure(0);
  expect(answers()).toMatchObject([{ value: '4.25', inputSource: 'MFT' }]);

  probe.answer = new Uint8Array(4);
  await measure(1);
  await answerField('Fryer', '14');
  expect(answers().slice(1)).toMatchObject([{ value: 14, inputSource: 'USER' }]);
});
