import { useCallback, useEffect, useRef, useState } from 'react';
import type { TSheet } from './useSheet';

const RETRIES = 10;
const RETRY_DELAY = 20;

/** Opens and closes the sheet that is given `ref`, also when that is only about to be drawn. */
export function useAppBottomSheet() {
  const ref = useRef<TSheet>(null);
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const retriesLeft = useRef(RETRIES);
  const retry = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(retry.current), []);

  const run = useCallback((operate: (sheet: TSheet) => void) => {
    // The last call counts: an earlier one that still waits must not undo it.
    clearTimeout(retry.current);
    if (ref.current) {
      operate(ref.current);
      retriesLeft.current = RETRIES;
      return;
    }
    retry.current = setTimeout(() => {
      if (retriesLeft.current <= 0) return;
      retriesLeft.current -= 1;
      run(operate);
    }, RETRY_DELAY);
  }, []);

  return {
    ref,
    isSheetOpen,
    handleOpen: useCallback(() => run((sheet) => sheet.present(setIsSheetOpen)), [run]),
    handleClose: useCallback(() => run((sheet) => sheet.dismiss()), [run]),
    /**
     * For what a sheet offers: does it once the sheet is gone. What opens before that loses the focus
     * to the closing sheet, or is closed with it.
     */
    closeThen: useCallback((next: () => void) => {
      if (ref.current) ref.current.dismiss(next);
      else next();
    }, []),
    snapToIndex: useCallback((index: number) => ref.current?.snapToIndex(index), []),
    /** Other content is coming: the next call waits for it. */
    resetRef: useCallback(() => {
      ref.current = null;
      retriesLeft.current = RETRIES;
    }, []),
  };
}
