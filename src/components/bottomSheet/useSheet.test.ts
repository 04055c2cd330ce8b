/*
 * Drives `useSheet` without drawing anything. `present` and `dismiss` are the app's calls through
 * the ref, while `setOut`, `rise` and `go` report what the sheet itself does: it heads for a snap
 * point, arrives at the first one, and is gone. The tests compare the commands that reach the
 * drawn sheet, in order, with what `isOpen` says.
 */
import type { BottomSheetModal } from '@gorhom/bottom-sheet';
import { act, renderHook } from '@testing-library/react-native';
import type { RefObject } from 'react';
import { type TSheet, useSheet } from './useSheet';

/** A sheet of the kit that only notes what it is told. */
async function start() {
  const calls: string[] = [];
  const ref: RefObject<TSheet | null> = { current: null };
  const { result } = await renderHook(() => useSheet(ref));
  // Has only the two methods that the tests record, hence the cast.
  const drawn = {
    present: () => calls.push('present'),
    dismiss: () => calls.push('dismiss'),
  } as unknown as BottomSheetModal;
  return {
    calls,
    isOpen: () => result.current.isOpen,
    present: async () => {
      await act(async () => ref.current?.present());
      // A separate step, so that the render caused by `present` is done and `drawing` is the
      // current number.
      await act(async () => result.current.attach(drawn, result.current.drawing));
    },
    dismiss: (next?: () => void) => act(async () => ref.current?.dismiss(next)),
    /** It has set out for a snap point, or for its end. */
    setOut: (toIndex: number) => act(async () => result.current.followCourse(toIndex)),
    rise: () => act(async () => result.current.followChange(0)),
    go: (onDismiss?: () => void) => act(async () => result.current.followDismissal(onDismiss)),
    ref,
  };
}

it('keeps a call to close until the sheet is there, and drops it when it is to open after all', async () => {
  const sheet = await start();
  await sheet.dismiss();
  await sheet.present();
  await sheet.dismiss();
  // The second `dismiss` came while the sheet was rising, so it is held back. Arriving at index 0
  // lets it through.
  expect(sheet.calls).toEqual(['present']);
  await sheet.rise();
  expect(sheet.calls).toEqual(['present', 'dismiss']);
  await sheet.go();

  await sheet.present();
  await sheet.dismiss();
  await sheet.present();
  await sheet.rise();
  // The later `present` cancels the `dismiss` that was waiting, so arriving brings no second
  // 'dismiss'. Asking twice during one rise gives one 'present'.
  expect(sheet.calls).toEqual(['present', 'dismiss', 'present']);
  expect(sheet.isOpen()).toBe(true);
});

it('opens again after a call that came while it was closing, whatever its user does at the end', async () => {
  const sheet = await start();
  await sheet.present();
  await sheet.rise();
  await sheet.setOut(-1);
  // Setting out for -1 already counts as closed, before the sheet is gone.
  expect(sheet.isOpen()).toBe(false);
  await sheet.present();
  // The callback at the end calls `dismiss`, which must neither reach the sheet nor cancel the
  // opening that was asked for.
  await sheet.go(() => sheet.ref.current?.dismiss());
  expect(sheet.calls).toEqual(['present', 'present']);
  expect(sheet.isOpen()).toBe(true);
});

it.each([
  ['open', true],
  ['still rising', false],
])(
  'stays closed when the user has closed it, although it was asked for again while %s',
  async (_, isUp) => {
    const sheet = await start();
    await sheet.present();
    await sheet.setOut(0);
    if (isUp) await sheet.rise();
    // Unlike in the test above, this call comes before the sheet sets out for its end. The user's
    // closing is the later wish, so no second 'present' follows.
    await sheet.present();
    await sheet.setOut(-1);
    expect(sheet.isOpen()).toBe(false);
    await sheet.go();
    expect(sheet.calls).toEqual(['present']);
    expect(sheet.isOpen()).toBe(false);
  },
);

it('can be closed after the user has caught it on its way down', async () => {
  const sheet = await start();
  await sheet.present();
  await sheet.rise();
  await sheet.setOut(-1);
  // Turning back to index 0 makes it open again without a new `rise`, and the next `dismiss` goes
  // through directly.
  await sheet.setOut(0);
  expect(sheet.isOpen()).toBe(true);
  await sheet.dismiss();
  expect(sheet.calls).toEqual(['present', 'dismiss']);
});

it('does what was chosen in it once it is gone', async () => {
  const sheet = await start();
  // Notes itself in `calls` too, so its place after 'dismiss' is checked along with the number of
  // runs.
  const next = jest.fn(() => sheet.calls.push('next'));
  await sheet.present();
  await sheet.rise();
  await sheet.dismiss(next);
  // The second tap of a double one meets another row of what slides away.
  await sheet.dismiss(() => sheet.calls.push('other row'));
  expect(next).not.toHaveBeenCalled();
  await sheet.go();
  // A repeated report of the end must not run `next` again.
  await sheet.go();
  // 'other row' is missing: the first choice is kept, and the callback of a later `dismiss` is
  // dropped.
  expect(sheet.calls).toEqual(['present', 'dismiss', 'next']);
});

it('is drawn anew when it is to open again while what was drawn last is still going', async () => {
  // Two separate sheets, so that it shows which of them was told to open.
  const make = () => ({ present: jest.fn(), dismiss: jest.fn() }) as unknown as BottomSheetModal;
  const [last, next] = [make(), make()];
  const ref: RefObject<TSheet | null> = { current: null };
  const sheet = await renderHook(() => useSheet(ref));
  await act(async () => ref.current?.present());
  // The first drawing has the number 1.
  await act(async () => sheet.result.current.attach(last, 1));
  await act(async () => sheet.result.current.followChange(0));
  await act(async () => ref.current?.dismiss());
  await act(async () => sheet.result.current.followDismissal());
  await act(async () => ref.current?.present());
  // The last one is told of itself once more before it goes.
  await act(async () => sheet.result.current.attach(last, 1));
  // `last` came with the old number and gets no second `present`. `next` comes with the number the
  // hook holds now, and is the one that opens.
  await act(async () => sheet.result.current.attach(next, sheet.result.current.drawing));
  expect(last.present).toHaveBeenCalledTimes(1);
  expect(next.present).toHaveBeenCalledTimes(1);
});
