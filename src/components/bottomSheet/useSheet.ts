import type { BottomSheetModal } from '@gorhom/bottom-sheet';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';

export type TSheet = {
  /** From then on `follow` is told whether the sheet is open, whatever opens or closes it. */
  present: (follow?: (isOpen: boolean) => void) => void;
  dismiss: () => void;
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
  const mustCloseOnceOpen = useRef(false);
  const mustOpenOnceClosed = useRef(false);
  const tell = useRef<(isOpen: boolean) => void>(undefined);
  const [isOpen, setIsOpen] = useState(false);

  const announce = (isNowOpen: boolean) => {
    setIsOpen(isNowOpen);
    tell.current?.(isNowOpen);
  };

  const present = () => {
    announce(true);
    mustCloseOnceOpen.current = false;
    // Also when it seems open: the kit doesn't tell of each sheet that the user closes.
    mustOpenOnceClosed.current = phase.current !== 'closed';
    if (phase.current !== 'closed') return;
    phase.current = 'opening';
    sheet.current?.present();
  };

  const dismiss = () => {
    announce(false);
    mustOpenOnceClosed.current = false;
    mustCloseOnceOpen.current = phase.current === 'opening';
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
    sheet,
    isOpen,
    dismiss,

    /** An animation has begun. */
    followAnimation: (toIndex: number) => {
      if (toIndex === CLOSED && phase.current === 'open') {
        // The user drags it down, or presses beside it.
        phase.current = 'closing';
        announce(false);
      }
    },

    /** The sheet has come to rest. */
    followChange: (index: number) => {
      if (index === CLOSED) return;
      // Not on its way up any more, or caught by the user on its way down.
      phase.current = 'open';
      if (mustCloseOnceOpen.current) dismiss();
      else announce(true);
    },

    followDismissal: (onDismiss?: () => void) => {
      phase.current = 'closed';
      const mustOpen = mustOpenOnceClosed.current;
      announce(false);
      // Callers like to close their sheet here once more: that is no answer to the call to open it.
      onDismiss?.();
      if (mustOpen) present();
    },
  };
}
