import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { areScreensTakenAway } from '@/navigation/service';
import { isSame } from '@/utils/records';
import { stepOver } from './actions';
import { selectArrived } from './selectors';
import { useIsUnclear } from './useIsUnclear';

type TForm = {
  kind: string;
  about: string;
  /** What would be sent now. */
  body: unknown;
  /** None as long as the form can't be sent. */
  send?: () => unknown;
};

/**
 * For a form whose record may have arrived unheard, and then waits for it (see `arrived`). The form sends the
 * same again by itself, which ends as a success does. Where something was changed since, the next press
 * changes that one.
 */
export function useSentForm({ kind, about, body, send }: TForm) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const isUnclear = useIsUnclear({ kind }, about);
  const arrived = useSelected(selectArrived, kind, about);
  const isSameStill = arrived !== undefined && isSame(arrived.sent.body, body);
  const isDone = isSameStill && isFocused && send !== undefined;
  const finish = useEffectEvent(() => send?.());
  useEffect(() => {
    if (isDone) finish();
  }, [isDone]);
  const forget = useEffectEvent(() => {
    if (arrived && !areScreensTakenAway()) dispatch(stepOver(arrived.id));
  });
  useEffect(() => () => forget(), []);
  return { isUnclear, hasArrived: arrived !== undefined };
}
