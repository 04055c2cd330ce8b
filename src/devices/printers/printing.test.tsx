/*
 * Tests the label modal as a user sees it, with a real store, the modal host and simulated
 * printers. A test opens the modal as a web page would, presses buttons by their text, moves the
 * faked clock, and then looks at what the printers received and which modal is open. The times add
 * up from about 100 ms for a connection and 500 ms for each label. A chosen printer outlives its
 * modal and even its test, so the tests use different ids.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { ModalHost } from '@/components/modals/ModalHost';
import { modalReducer } from '@/components/modals/reducer';
import { registerCommonModals } from '@/components/modals/register';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { bluetoothSimulator } from '@/platform/bluetoothSimulator';
import { createLoadingReducer } from '@/state/loading';
import { registerDeviceModals } from '../modals';
import { bluetoothReducer } from '../reducer';

registerCommonModals();
registerDeviceModals();

const reducer = combineReducers({
  modal: modalReducer,
  loading: createLoadingReducer(),
  featureToggles: featureToggleReducer,
  bluetoothConnection: bluetoothReducer,
});

/**
 * The clock moves inside `act`, so that state changes made by timers are rendered before the next
 * check.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
async function press(name: string, index = 0) {
  const button = screen.getAllByText(name).at(index);
  if (!button) throw new Error(`no ${name}`);
  await fireEvent.press(button);
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  bluetoothSimulator.clear();
  jest.useRealTimers();
});

/**
 * Eight dots in one row are a single byte, so a label can be known by its letter: 65 arrives as A.
 */
const label = (dots: number) => ({ imageData: { width: 8, height: 1, data: [dots] } });

async function start() {
  const { dispatch, getState, store } = startStore(reducer);
  await render(
    <Provider store={store}>
      <ModalHost />
    </Provider>,
  );
  return {
    dispatch,
    /** As a web page does. */
    async print(labelData: unknown) {
      await act(() => void dispatch(openModal({ name: EModals.MAPP_MRD, params: { labelData } })));
      // The printer of an earlier test is found to be gone.
      await pass(400);
    },
    modal: () => getState().modal.name,
  };
}

const findPrinter = async () => {
  await press('Find Printer');
  await pass(3000);
};

/** The pictures that a printer got, in their order. */
const printed = ({ received }: { received: readonly number[] }) =>
  [...String.fromCharCode(...received).matchAll(/BITMAP 0,8,1,1,1,\n(.)/g)].map(([, dots]) => dots);

it('prints the labels one by one, and the next ones at once', async () => {
  const printer = bluetoothSimulator.addLabelPrinter({ id: 'printer1' });
  const { print, modal } = await start();
  // Z has no copies and is skipped, so three labels count: after two of them the progress is 2 /
  // 3, or 67 percent.
  await print([label(65), { ...label(90), quantity: 0 }, label(66), label(67)]);
  expect(screen.getByText('No Devices Found')).toBeOnTheScreen();
  await findPrinter();
  await press('Connect');
  await pass(100);
  expect(screen.getByText('Your labels are being printed')).toBeOnTheScreen();
  expect(screen.getByRole('progressbar')).toHaveProp('aria-valuenow', 0);
  await pass(1000);
  expect(screen.getByRole('progressbar')).toHaveProp('aria-valuenow', 67);
  await pass(500);
  expect([printed(printer), modal()]).toEqual([['A', 'B', 'C'], undefined]);

  // Nothing is pressed here: the printer of the last labels is used again.
  await print([label(68)]);
  await pass(500);
  expect([printed(printer), modal()]).toEqual([['A', 'B', 'C', 'D'], undefined]);

  await act(() => printer.leave());
  await print([label(69)]);
  // While the known printer is being tried there is no search button. It comes back when that
  // attempt is given up.
  expect(screen.queryByText('Find Printer')).toBeNull();
  await pass(15_000);
  expect(screen.getByText('Find Printer')).toBeOnTheScreen();
});

it('keeps the labels for another printer when one fails, also with the last of them', async () => {
  const printer = bluetoothSimulator.addLabelPrinter({ id: 'printer2' });
  const other = bluetoothSimulator.addSerialPrinter({
    id: 'seiko',
    name: 'SLP721RT',
    isBonded: true,
  });
  const { print, modal } = await start();
  await print([label(65), label(66)]);
  await press('Find Printer');
  await pass(0);
  // Those that are known can be chosen while others are looked for.
  expect(screen.getByText('Finding...')).toBeOnTheScreen();
  await press('Connect');
  await pass(600);
  // A is printed and B is still in its pause, so the failure hits the last label. The modal has to
  // stay open.
  await act(() => printer.leave());
  await pass(1000);
  expect([printed(printer), modal()]).toEqual([['A'], 'MAPP_MRD']);

  expect(screen.getByText('SLP721RT')).toBeOnTheScreen();
  await press('Connect', 1);
  await pass(1100);
  // The second printer gets both labels, from the first one on. It prints inverted, so A is 255 -
  // 65 = 190 and B is 189; its commands here have no byte above 127, so the filter leaves just the
  // pictures.
  expect([other.received.filter((byte) => byte > 127), modal()]).toEqual([[190, 189], undefined]);
});

it('keeps a printer that is too small for a label, and says so', async () => {
  const small = bluetoothSimulator.addSerialPrinter({ id: 'small', name: 'SLP-DX220' });
  const large = bluetoothSimulator.addLabelPrinter({ id: 'large' });
  const { print, modal, dispatch } = await start();
  dispatch(toggleFeatures({ dev_BixolonPrinter: { name: 'dev_BixolonPrinter', isEnabled: true } }));
  // The SLP-DX220 has one byte for the height, so 256 rows are one too many. It throws before
  // anything is written, and the connection stays.
  await print([{ imageData: { width: 8, height: 256, data: Array(256).fill(65) } }]);
  await press('Find Printer');
  await pass(12_000);
  await press('Connect', 1);
  await pass(600);
  expect(screen.getByRole('alert')).toHaveTextContent(/too large for this printer/);
  expect([small.received, await small.isConnected(), modal()]).toEqual([[], true, 'MAPP_MRD']);

  await press('Disconnect');
  await press('Connect');
  await pass(700);
  expect([large.received.length > 256, modal()]).toEqual([true, undefined]);
});

it('stops after the label that is being printed when the user disconnects or cancels', async () => {
  const printer = bluetoothSimulator.addLabelPrinter({ id: 'printer3' });
  const { print } = await start();
  await print([label(65), label(66), label(67)]);
  await findPrinter();
  await press('Connect');
  // 100 ms to connect and 500 ms for A, so B is in its pause when the user disconnects.
  await pass(600);
  await press('Disconnect');
  await pass(5000);
  expect([printed(printer), printer.isConnected]).toEqual([['A'], false]);

  await press('Connect');
  await pass(100);
  // Pressed during the pause of A, which is still printed, but B and C aren't. Unlike Disconnect,
  // Cancel leaves the printer connected.
  await press('Cancel');
  await pass(5000);
  expect([printed(printer), printer.isConnected]).toEqual([['A', 'A'], true]);
});

it('refuses labels that would do something else to the printer', async () => {
  const { print, modal } = await start();
  // The first label is fine, but one bad count refuses both, and the error modal must outlast the
  // closing of this one.
  await print([label(65), { ...label(66), quantity: '1\nSELFTEST' }]);
  expect(modal()).toBe('HANDLE_ERROR');
});
