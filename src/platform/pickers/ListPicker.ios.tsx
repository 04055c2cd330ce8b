/*
 * Opens a wheel in a modal layer when the field is pressed. Each turn of the wheel is told by
 * `onPick`; the toolbar's button sends the latest choice to `onCommit` and `onDone`. Leaving by
 * back or by a press outside only closes, so nothing is committed, but picks already told are not
 * taken back.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ModalLayer } from '@/platform/ModalLayer';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { ALLOW_FONT_SCALING } from '@/utils/device';
import { unlessLeftOver } from '@/utils/taps';
import type { TListPickerProps } from './types';
import { WheelPicker } from './WheelPicker';

/** A field that opens a wheel with a toolbar. */
export function ListPicker<Value>({
  items,
  value,
  onPick,
  onCommit,
  onDone,
  doneText,
  placeholder,
  isDisabled,
  onOpen,
  onClose,
  accessibilityLabel,
  children,
  style,
  testID,
}: TListPickerProps<Value>) {
  const [isOpen, setIsOpen] = useState(false);
  const open = () => {
    setIsOpen(true);
    onOpen?.();
  };
  // Every way out ends here, so after the toolbar's button `onClose` comes last, behind `onCommit`
  // and `onDone`.
  const close = () => {
    setIsOpen(false);
    onClose?.();
  };
  // "Done" can come before the choice is drawn.
  const latest = useRef(value);
  // Without a dependency list this runs after each render and puts the parent's `value` back in
  // the ref. The parent must therefore pass a pick back as `value`, or the next render makes
  // "Done" commit the old one.
  useLayoutEffect(() => {
    latest.current = value;
  });
  const finish = () => {
    const { current: chosen } = latest;
    // Only `undefined` means that nothing is chosen, and then the button just closes; 0, an empty
    // text or null is still committed.
    if (chosen !== undefined) {
      onCommit(chosen);
      onDone?.(chosen);
    }
    close();
  };

  return (
    <Pressable
      style={style}
      testID={testID}
      role="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityValue={{ text: items.find((item) => item.value === value)?.label }}
      disabled={isDisabled}
      onPress={unlessLeftOver(open)}
    >
      {children}
      <ModalLayer isVisible={isOpen} onBack={close}>
        <Pressable style={styles.outside} onPress={unlessLeftOver(close)} />
        <View style={styles.toolbar}>
          <Pressable role="button" onPress={unlessLeftOver(finish)} hitSlop={8}>
            <Text allowFontScaling={ALLOW_FONT_SCALING} style={styles.doneText}>
              {doneText}
            </Text>
          </Pressable>
        </View>
        <WheelPicker
          items={items}
          value={value}
          onChange={(picked) => {
            latest.current = picked;
            onPick(picked);
          }}
          placeholder={placeholder}
          style={styles.wheel}
          testID={testID && `${testID}_Wheel`}
        />
      </ModalLayer>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  outside: { flex: 1 },
  toolbar: {
    padding: 12,
    alignItems: 'flex-end',
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.gray100,
  },
  doneText: { ...fonts.SEMIBOLD_16_24, color: colors.primary500 },
  wheel: { backgroundColor: colors.white },
});
