import type { BottomSheetModal } from '@gorhom/bottom-sheet';
import { act, renderHook } from '@testing-library/react-native';
import type { RefObject } from 'react';
import { type TSheet, useSheet } from './useSheet';

/** A sheet of the kit that only notes what it is told. */
async function start() {
  const calls: string[] = [];
  const ref: RefObject<TSheet | null> = { current: null };
  const { result } = await renderHook(() => useSheet(ref));
  result.current.sheet.current = {
    present: () => calls.push('present'),
    dismiss: () => calls.push('dismiss'),
  } as unknown as BottomSheetModal;
  return {
    calls,
    isOpen: () => result.current.isOpen,
    present: () => act(async () => ref.current?.present()),
    dismiss: () => act(async () => ref.current?.dismiss()),
    rise: () => act(async () => result.current.followChange(0)),
    sink: () => act(async () => result.current.followAnimation(-1)),
    go: (onDismiss?: () => void) => act(async () => result.current.followDismissal(onDismiss)),
    ref,
  };
}

it('keeps a call to close until the sheet is there, and drops it when it is to open after all', async () => {
  const sheet = await start();
  await sheet.dismiss();
  await sheet.present();
  await sheet.dismiss();
  expect(sheet.calls).toEqual(['present']);
  await sheet.rise();
  expect(sheet.calls).toEqual(['present', 'dismiss']);
  await sheet.go();

  await sheet.present();
  await sheet.dismiss();
  await sheet.present();
  await sheet.rise();
  expect(sheet.calls).toEqual(['present', 'dismiss', 'present']);
  expect(sheet.isOpen()).toBe(true);
});

it('opens again after a call that came while it was closing, whatever its user does at the end', async () => {
  const sheet = await start();
  await sheet.present();
  await sheet.rise();
  await sheet.sink();
  expect(sheet.isOpen()).toBe(false);
  await sheet.present();
  await sheet.go(() => sheet.ref.current?.dismiss());
  expect(sheet.calls).toEqual(['present', 'present']);
  expect(sheet.isOpen()).toBe(true);
});

it('stays closed when the user has closed it, also when only its end is told', async () => {
  const sheet = await start();
  await sheet.present();
  await sheet.go();
  expect(sheet.calls).toEqual(['present']);
  expect(sheet.isOpen()).toBe(false);
});
