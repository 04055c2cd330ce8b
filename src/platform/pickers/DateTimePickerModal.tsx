/*
 * Keeps a draft date in a card at the bottom of the screen and hands it to `onConfirm` only when
 * the confirm button is pressed. The picker's `onChange` writes the draft twice, to state for
 * drawing and to a ref for confirming, while `onRefuse` blocks confirming until the next accepted
 * choice. Nothing here hides the card: the parent does that by setting `isVisible` to false after
 * either callback.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ModalLayer } from '@/platform/ModalLayer';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { now } from '@/utils/clock';
import { ALLOW_FONT_SCALING } from '@/utils/device';
import { unlessLeftOver } from '@/utils/taps';
import { DateTimePicker } from './DateTimePicker';
import type { TDateTimePickerModalProps } from './types';

/**
 * Given to the layer as `titleId` and to the heading as `id`, so both must keep using the same
 * text.
 */
const TITLE_ID = 'pickerTitle';

/** Asks for a date or a time above everything else. */
export function DateTimePickerModal({ isVisible, onCancel, ...props }: TDateTimePickerModalProps) {
  return (
    <ModalLayer isVisible={isVisible} onBack={onCancel} titleId={TITLE_ID}>
      {/* A new card each time, so that it starts at the date of then. */}
      {isVisible && <Card onCancel={onCancel} {...props} />}
    </ModalLayer>
  );
}

function Card({
  title,
  date,
  onConfirm,
  onCancel,
  confirmText = 'Confirm',
  cancelText = 'Cancel',
  ...pickerProps
}: Omit<TDateTimePickerModalProps, 'isVisible'>) {
  // The initializer runs on the first render only, so a `date` that changes while the card is open
  // doesn't move the draft.
  const [value, setValue] = useState(() => date ?? new Date(now()));
  // "Confirm" can come before the choice is drawn.
  const latest = useRef(value);
  // With a maximum of 10 May and a draft of 8 May, typing 12 May sets this: the field shows the
  // 12th, the draft is still the 8th, and the disabled button keeps the 8th from being confirmed.
  const [isRefused, setIsRefused] = useState(false);
  return (
    <View style={styles.backdrop}>
      <View style={styles.card}>
        <Text
          role="heading"
          id={TITLE_ID}
          allowFontScaling={ALLOW_FONT_SCALING}
          style={styles.title}
        >
          {title}
        </Text>
        <DateTimePicker
          {...pickerProps}
          value={value}
          onChange={(chosen) => {
            latest.current = chosen;
            setValue(chosen);
            setIsRefused(false);
          }}
          onRefuse={() => setIsRefused(true)}
        />
        <View style={styles.buttons}>
          <Pressable role="button" onPress={unlessLeftOver(onCancel)} style={styles.button}>
            <Text allowFontScaling={ALLOW_FONT_SCALING} style={styles.cancelText}>
              {cancelText}
            </Text>
          </Pressable>
          {/* What is seen is what is taken, never the last date that was within the limits. */}
          <Pressable
            role="button"
            disabled={isRefused}
            onPress={unlessLeftOver(() => onConfirm(latest.current))}
            style={styles.button}
          >
            <Text
              allowFontScaling={ALLOW_FONT_SCALING}
              style={[styles.confirmText, isRefused && styles.disabled]}
            >
              {confirmText}
            </Text>
          </Pressable>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.black38 },
  card: {
    paddingTop: 24,
    paddingBottom: 32,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.white,
  },
  title: { ...fonts.BOLD_18_26, textAlign: 'center' },
  buttons: { flexDirection: 'row', paddingHorizontal: 16, gap: 8 },
  button: { flex: 1, paddingVertical: 12, alignItems: 'center' },
  cancelText: { ...fonts.MEDIUM_16_24, color: colors.gray500 },
  confirmText: { ...fonts.MEDIUM_16_24, color: colors.primary500 },
  disabled: { color: colors.gray300 },
});
