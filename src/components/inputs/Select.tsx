/*
 * Shows the chosen option in a field that the platform's picker wraps. Picking changes only the
 * value held here, and `onChange` is called when the picker commits. On closing, the held value
 * goes back to the `value` prop, so a new choice lasts only when the caller hands it back.
 */
import { type ReactNode, useState } from 'react';
import { ActivityIndicator, type ColorValue, StyleSheet, View, type ViewProps } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { ListPicker } from '@/platform/pickers';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { INDICATOR_SIZE_SMALL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';

const selectTestIDs = createParentTestIDObject('Select', ['Label', 'LoadingIndicator']);

type TOption<Value> = { label: string; value: Value };

type TProps<Value> = {
  value?: Value;
  options?: readonly TOption<Value>[];
  /** Given the value that the user has just settled on. */
  onChange?: (value: Value) => void;
  label?: string;
  disabled?: boolean;
  doneText?: string;
  indicatorColor?: ColorValue;
  isLoading?: boolean;
  /** Shown while nothing is chosen. */
  placeholder?: string;
  onOpen?: () => void;
  /**
   * Given the value held at closing, whether it was committed or not.
   */
  onClose?: (value: Value | undefined) => void;
  onDonePress?: (value: Value) => void;
  /**
   * Called as a plain function, and not at all while loading, so it must not use hooks.
   */
  Icon?: () => ReactNode;
  viewContainerProps?: ViewProps;
  testID?: string;
};

/** A field that opens the platform's list of choices. */
export function Select<Value>({
  value,
  options = [],
  onChange,
  label,
  disabled = false,
  doneText = translate('mobile.common.done'),
  indicatorColor = colors.primary500,
  isLoading = false,
  placeholder = translate('mobile.storeProfile.selectAnItem'),
  onOpen,
  onClose,
  onDonePress,
  Icon,
  viewContainerProps,
  testID,
}: TProps<Value>) {
  // `from` is the prop that the held value started from. With a prop of 1 and a pick of 2 this is
  // { value: 2, from: 1 }; once the prop turns 3, `from` differs and both become 3. An object as
  // value must stay the same object between renders, or the pick is lost.
  const [held, setHeld] = useState({ value, from: value });
  // A choice that was changed elsewhere replaces the one that was picked here.
  if (held.from !== value) setHeld({ value, from: value });
  // Compared by identity. When no option matches, the field shows the placeholder, or nothing if
  // it is disabled.
  const chosen = options.find((option) => option.value === held.value);

  return (
    <View {...viewContainerProps} style={[viewContainerProps?.style, styles.container]}>
      {!!label && (
        <BaseText {...selectTestIDs.Label} style={styles.label}>
          {label}
        </BaseText>
      )}
      <ListPicker
        items={options}
        value={held.value}
        onPick={(picked) => setHeld({ ...held, value: picked })}
        onCommit={(picked) => onChange?.(picked)}
        onDone={onDonePress}
        doneText={doneText}
        placeholder={placeholder}
        // While one choice is being saved, no other can be made.
        isDisabled={disabled || isLoading}
        onOpen={onOpen}
        onClose={() => {
          // Told before the reset below. Both use the `held` and `value` of the render that made
          // this function.
          onClose?.(held.value);
          // What was only looked at isn't chosen.
          setHeld({ value, from: value });
        }}
        accessibilityLabel={label}
        testID={testID}
      >
        <View style={[styles.field, disabled && styles.disabledField]}>
          <BaseText numberOfLines={1} style={[styles.text, !chosen && styles.placeholder]}>
            {chosen?.label ?? (disabled ? '' : placeholder)}
          </BaseText>
          {isLoading ? (
            <ActivityIndicator
              {...selectTestIDs.LoadingIndicator}
              size={INDICATOR_SIZE_SMALL}
              color={indicatorColor}
            />
          ) : (
            Icon?.()
          )}
        </View>
      </ListPicker>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { gap: 8 },
  label: { ...fonts.MEDIUM_12_16, textTransform: 'uppercase' },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    width: '100%',
    minHeight: 48,
    padding: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray400,
    backgroundColor: colors.white,
  },
  disabledField: { borderWidth: 0, paddingHorizontal: 0 },
  text: { ...fonts.REGULAR_16_24, flex: 1 },
  placeholder: { color: colors.gray400 },
});
