/*
 * Runs the hook on fake timers, with a sheet of mocks that `mount` puts into the ref by hand.
 * `wait` moves the clock, and with it the retries.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useAppBottomSheet } from './useAppBottomSheet';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function start() {
  const { result } = await renderHook(useAppBottomSheet);
  const sheet = { present: jest.fn(), dismiss: jest.fn(), snapToIndex: jest.fn() };
  return {
    sheet,
    // Read afresh each time, since a render replaces `result.current`.
    hook: () => result.current,
    mount: () => {
      result.current.ref.current = sheet;
    },
    wait: (time: number) => act(async () => jest.advanceTimersByTime(time)),
  };
}

it('opens a sheet that is drawn a moment after the call', async () => {
  const { hook, sheet, mount, wait } = await start();
  hook().handleOpen();
  // Tries at 20, 40 and so on up to 140 ms find no sheet; the one at 160 ms does.
  await wait(150);
  mount();
  await wait(20);
  expect(sheet.present).toHaveBeenCalledTimes(1);
});

it('gives up on a sheet that never comes, and opens the next one all the same', async () => {
  const { hook, sheet, mount, wait } = await start();
  hook().handleOpen();
  // The last of the ten retries is at 200 ms, so a sheet mounted now is too late.
  await wait(1000);
  mount();
  await wait(1000);
  expect(sheet.present).not.toHaveBeenCalled();

  // Empties the ref and restores the ten retries that the first call used up.
  hook().resetRef();
  hook().handleOpen();
  mount();
  await wait(20);
  expect(sheet.present).toHaveBeenCalledTimes(1);
});

it('follows the last of several calls that wait for a sheet', async () => {
  const { hook, sheet, mount, wait } = await start();
  hook().handleClose();
  hook().handleOpen();
  mount();
  await wait(1000);
  expect(sheet.present).toHaveBeenCalledTimes(1);
  expect(sheet.dismiss).not.toHaveBeenCalled();
});
