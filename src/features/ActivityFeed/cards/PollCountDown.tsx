/*
 * Shows the time left until a given moment and tells the caller when it has come. Each tick reads
 * the clock again instead of taking a second off, so late ticks add up to no error.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { BaseText, type TBaseTextProps } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { now } from '@/utils/clock';
import { HOUR_IN_MS, MIN_IN_MS, SEC_IN_MS } from '@/utils/time';

/** "47:59:59": the hours of several days are counted together. */
export const formatTimeLeft = (left: number) =>
  [left / HOUR_IN_MS, (left % HOUR_IN_MS) / MIN_IN_MS, (left % MIN_IN_MS) / SEC_IN_MS]
    .map((part) => String(Math.floor(part)).padStart(2, '0'))
    .join(':');

type TProps = Pick<TBaseTextProps, 'style'> & {
  /** On the app's clock. */
  endsAt: number;
  /**
   * Called at every tick from the end on, until this is unmounted or gets a later end.
   */
  onEnd: () => void;
};

export function PollCountDown({ endsAt, onEnd, style }: TProps) {
  const [left, setLeft] = useState(() => endsAt - now());
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    const timer = setInterval(() => {
      setLeft(endsAt - now());
      if (endsAt <= now()) end();
    }, SEC_IN_MS);
    return () => clearInterval(timer);
  }, [endsAt]);
  // A tick can come after the end: without the floor of zero, -400 ms would read "-1:-1:-1".
  const duration = formatTimeLeft(Math.max(left, 0));
  return (
    <BaseText style={style}>
      {translate('mobile.feed.post.poll.end.in.duration', { duration })}
    </BaseText>
  );
}
