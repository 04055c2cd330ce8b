import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useSettledChange } from '@/components/hooks/useSettledChange';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { toStringNumber } from '@/utils/numbers';
import { readTypedNumber } from '@/utils/temperature';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import type { TPhotosPlace } from '../navigation';
import { getCommentRangeBounds, isInCommentRange } from '../ranges';
import { useItemComment } from './useItemComment';

export type TCommentInputProps = { place: TPhotosPlace; photoCommentRange?: string };

type TNumberField = 'humidity' | 'number' | 'percentage' | 'temperatureByCelsius';

/**
 * A number that is typed with an item. Only one in its range is kept. With any other text the screen
 * can't be left, since that text stands nowhere else.
 */
export function useNumberComment(
  field: TNumberField,
  { place, photoCommentRange }: TCommentInputProps,
  read = readTypedNumber,
) {
  const dispatch = useDispatch();
  const { value, write } = useItemComment(place, field, (latest) => {
    // What is being typed takes its place in a moment.
    if (settle.isPending()) return;
    setText(toStringNumber(latest));
    setSettledText(toStringNumber(latest));
    setRenewals((count) => count + 1);
  });
  const [renewals, setRenewals] = useState(0);
  const [text, setText] = useState(() => toStringNumber(value));
  /** What stood there when the user last paused: nobody is corrected in the middle of a number. */
  const [settledText, setSettledText] = useState(text);

  const bounds = getCommentRangeBounds(photoCommentRange);
  const isFine = (typed: string) => typed === '' || isInCommentRange(read(typed), bounds);
  const settle = useSettledChange((typed: string) => {
    setSettledText(typed);
    const next = typed === '' ? undefined : read(typed);
    if (isFine(typed) && next !== value) write(next);
  }, DEFAULT_DEBOUNCE_WAIT);

  useLeaveGuard(!isFine(text), () => {
    settle.flush();
    const subtitle = `mobile.coach.visit.modal.warning.${field}OutOfRange`;
    dispatch(
      openModal({
        name: EModals.BASE_MODAL,
        params: { subtitle, pressedText: 'mobile.common.ok' },
      }),
    );
  });

  return {
    text,
    settledText,
    /** How often the text was exchanged for what was entered elsewhere. */
    renewals,
    /** An empty text is neither in range nor wrong. */
    isInRange: settledText !== '' && isFine(settledText),
    isWrong: !isFine(settledText),
    bounds,
    change: (typed: string) => {
      const next = typed.replaceAll(',', '.').trim();
      setText(next);
      settle(next);
    },
  };
}
