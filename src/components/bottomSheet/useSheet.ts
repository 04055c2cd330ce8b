import type { BottomSheetModal } from '@gorhom/bottom-sheet';
import { type Ref, useCallback, useImperativeHandle, useRef, useState } from 'react';

export type TSheet = {
  /** From then on `follow` is told whether the sheet is open, whatever opens or closes it. */
  present: (follow?: (isOpen: boolean) => void) => void;
  /**
   * `next` runs once the sheet is gone. Of several, the first one counts: the second tap of a hurried
   * finger can meet another row of the sheet that slides away.
   */
  dismiss: (next?: () => void) => void;
  snapToIndex: (index: number) => void;
};

const CLOSED = -1;

/**
 * Opens and closes the kit's sheet. The kit loses a call that comes while the sheet still moves, and
 * a sheet that was told to close before it was there never opens again. So a call that comes too
 * early is kept here until the sheet can follow it.
 */
export function useSheet(ref?: Ref<TSheet>) {
  const sheet = useRef<BottomSheetModal>(null);
  const phase = useRef<'closed' | 'opening' | 'open' | 'closing'>('closed');
  const mustPresentOnceDrawn = useRef(false);
  const mustCloseOnceOpen = useRef(false);
  const mustOpenOnceClosed = useRef(false);
  const onceClosed = useRef<() => void>(undefined);
  const tell = useRef<(isOpen: boolean) => void>(undefined);
  const [isOpen, setIsOpen] = useState(false);
  const [isNeeded, setIsNeeded] = useState(false);
  // One that was opened again while the last drawing goes is drawn anew.
  const drawing = useRef(1);

  const announce = (isNowOpen: boolean) => {
    setIsOpen(isNowOpen);
    tell.current?.(isNowOpen);
  };

  const present = () => {
    announce(true);
    mustCloseOnceOpen.current = false;
    mustOpenOnceClosed.current = phase.current === 'closing';
    if (phase.current !== 'closed') return;
    phase.current = 'opening';
    setIsNeeded(true);
    mustPresentOnceDrawn.current = !sheet.current;
    sheet.current?.present();
  };

  const dismiss = (next?: () => void) => {
    announce(false);
    mustOpenOnceClosed.current = false;
    mustCloseOnceOpen.current = phase.current === 'opening';
    if (next && phase.current === 'closed') next();
    else if (next && !(phase.current === 'closing' && onceClosed.current))
      onceClosed.current = next;
    if (phase.current !== 'open') return;
    phase.current = 'closing';
    sheet.current?.dismiss();
  };

  // Without a list of dependencies: a provider that empties its reference gets it back with the
  // next content.
  useImperativeHandle(ref, () => ({
    present: (follow) => {
      tell.current = follow;
      present();
    },
    dismiss,
    snapToIndex: (index) => sheet.current?.snapToIndex(index),
  }));

  return {
    isOpen,
    /** Whether there is anything to draw. */
    isNeeded,
    /** Which drawing of it that is. */
    drawing: drawing.current,
    dismiss,
    /** Whether it still takes an answer: once it has one, it slides away. */
    isThere: useCallback(() => phase.current !== 'closing', []),
    /** Takes the kit's sheet, once it is drawn. */
    attach: useCallback((drawn: BottomSheetModal | null, which: number) => {
      if (which !== drawing.current) return;
      sheet.current = drawn;
      if (!drawn || !mustPresentOnceDrawn.current) return;
      mustPresentOnceDrawn.current = false;
      drawn.present();
    }, []),

    /** The sheet has set out for another place. */
    followCourse: (toIndex: number) => {
      if (toIndex !== CLOSED) {
        // Caught by the user on its way down.
        if (phase.current !== 'closing') return;
        phase.current = 'open';
        mustOpenOnceClosed.current = false;
        announce(true);
      } else if (phase.current !== 'closing') {
        // The user drags it down, or presses beside it.
        phase.current = 'closing';
        announce(false);
      }
    },

    /** The sheet has come to rest. */
    followChange: (index: number) => {
      if (index === CLOSED || phase.current !== 'opening') return;
      phase.current = 'open';
      if (mustCloseOnceOpen.current) dismiss();
    },

    followDismissal: (onDismiss?: () => void) => {
      phase.current = 'closed';
      const mustOpen = mustOpenOnceClosed.current;
      announce(false);
      // Callers like to close their sheet here once more: that is no answer to the call to open it.
      onDismiss?.();
      const next = onceClosed.current;
      onceClosed.current = undefined;
      next?.();
      if (mustOpen) present();
      else if (phase.current === 'closed') {
        drawing.current += 1;
        sheet.current = null;
        setIsNeeded(false);
      }
    },
  };
}
