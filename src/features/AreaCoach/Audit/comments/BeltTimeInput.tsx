/*
 * Lets a duration be chosen on two wheels, one for minutes and one for seconds, and writes it to
 * the item as a single number of milliseconds. A stored value is split into the two positions at
 * the start, and again when useItemComment calls back with another. When a wheel stops, its part
 * is joined with the latest position of the other.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLatestState } from '@/components/hooks/useLatestState';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { WheelPicker } from '@/platform/pickers';
import { fonts } from '@/theme/fonts';
import { MIN_IN_MS, SEC_IN_MS } from '@/utils/time';
import { convertMillisecondsToMMSS } from '../labels';
import { getBeltTimeMinutes } from '../ranges';
import { useItemComment } from './useItemComment';
import type { TCommentInputProps } from './useNumberComment';

/**
 * The label is padded to two digits: 5 is shown as 05, while the value stays 5.
 */
const toItems = (numbers: readonly number[]) =>
  numbers.map((value) => ({ value, label: String(value).padStart(2, '0') }));
const SECONDS = toItems(Array.from({ length: 60 }, (_, second) => second));

/** How long a product takes through the oven, kept as soon as a wheel has stopped. */
export const BeltTimeInput = memo(function BeltTimeInput({
  place,
  photoCommentRange,
}: TCommentInputProps) {
  // The callback uses setTime and read, which are declared further down, so the hook must not call
  // it before this render has passed them.
  const { value, write } = useItemComment(place, 'beltTime', (latest) => setTime(read(latest)));
  const minuteItems = toItems(getBeltTimeMinutes(photoCommentRange));
  // Minutes that begin at 0 allow a time under a minute; the wheel then starts at 0, and the
  // footer is shown.
  const canBeNothing = minuteItems[0]?.value === 0;
  const read = (beltTime?: number): { minutes?: number; seconds: number } => {
    if (beltTime) return convertMillisecondsToMMSS(beltTime);
    // A wheel that begins later would show minutes that nobody has chosen.
    return { minutes: canBeNothing ? 0 : undefined, seconds: 0 };
  };
  const [time, setTime, getTime] = useLatestState(() => read(value));
  // Both wheels can stop before either is drawn.
  const change = (part: Partial<typeof time>) => {
    // getTime gives the latest positions even if they aren't drawn yet; the time of this render
    // could undo the other wheel's stop.
    const { minutes, seconds } = { ...getTime(), ...part };
    setTime({ minutes, seconds });
    // Seconds alone make no time yet. They are shown, and are written together with the minutes
    // once those are chosen.
    if (minutes === undefined) return;
    // 7 minutes and 30 seconds become 420000 + 30000 = 450000.
    const beltTime = minutes * MIN_IN_MS + seconds * SEC_IN_MS;
    if (beltTime > 0 && beltTime !== value) write(beltTime);
  };
  return (
    <View>
      <View style={styles.wheels}>
        <WheelPicker
          accessibilityLabel={translate('mobile.coach.visit.picklist.minutes')}
          items={minuteItems}
          value={time.minutes}
          placeholder="--"
          onChange={(minutes) => change({ minutes })}
          style={styles.wheel}
        />
        <WheelPicker
          accessibilityLabel={translate('mobile.coach.visit.picklist.seconds')}
          items={SECONDS}
          value={time.seconds}
          onChange={(seconds) => change({ seconds })}
          style={styles.wheel}
        />
      </View>
      {canBeNothing && (
        <BaseText style={styles.footer}>
          {translate('mobile.coach.visit.picklist.beltTimeFooterText')}
        </BaseText>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  wheel: { width: 100 },
  footer: { ...fonts.REGULAR_12_16, marginTop: 8, textAlign: 'center' },
});
