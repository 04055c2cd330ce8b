/*
 * Draws the choices as a wrapping grid of round buttons and reports the new list of chosen values
 * when one is pressed. The chosen values belong to the caller: a press goes through `press` to
 * `change`, which is given a function from the chosen list to the next one. A circle is filled
 * only once its value comes back in `value`.
 */
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useLatestValue } from '@/components/hooks/useLatestValue';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { TChoice } from './vocabulary';

const SIZE = 30;

type TProps = {
  data: readonly TChoice[];
  value: readonly number[];
  onChange: (value: number[]) => void;
  /** Of one choice; as it stands seven fill a row. */
  width?: DimensionValue;
  isMultiple?: boolean;
};

/** Round choices in rows: week days, days of the month, months. */
export function ListItemCheckbox({
  data,
  value,
  onChange,
  width = '14%',
  isMultiple = true,
}: TProps) {
  // The spread hands `onChange` a fresh array, as it asks for a mutable one while the list here is
  // readonly.
  const change = useLatestValue<readonly number[]>(value, (chosen) => onChange([...chosen]));
  const press = (pressed: number) =>
    change((chosen) => {
      // A radio press replaces the whole list, so pressing the chosen one yields the same single
      // value and never clears it.
      if (!isMultiple) return [pressed];
      // With [1, 3] chosen, pressing 3 gives [1] and pressing 2 gives [1, 3, 2]: new values go to
      // the end, and nothing is sorted here.
      return chosen.includes(pressed)
        ? chosen.filter((one) => one !== pressed)
        : [...chosen, pressed];
    });
  return (
    <View role={isMultiple ? 'group' : 'radiogroup'} style={styles.list}>
      {data.map((item) => {
        const isChosen = value.includes(item.value);
        return (
          <PressableOpacity
            key={item.value}
            role={isMultiple ? 'checkbox' : 'radio'}
            aria-checked={isChosen}
            accessibilityLabel={item.name}
            onPress={() => press(item.value)}
            style={[styles.cell, { width }]}
          >
            <View style={[styles.circle, isChosen && styles.chosenCircle]}>
              <BaseText style={[styles.text, isChosen && styles.chosenText]}>
                {item.label || item.value}
              </BaseText>
            </View>
          </PressableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { alignItems: 'center', paddingVertical: 7 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
  },
  chosenCircle: { backgroundColor: colors.primary500 },
  text: fonts.REGULAR_12_16,
  chosenText: { color: colors.white },
});
