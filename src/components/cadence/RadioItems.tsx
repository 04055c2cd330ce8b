/*
 * Offers two exclusive ways to name the days of a rule, as rows of which the current one carries a
 * check mark. The choice lives with the caller: `value` decides which row is checked, and a press
 * on the other row reports its kind.
 */
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ENameSubTypeForm } from './vocabulary';

/**
 * The order here is the order of the rows. The titles are translation keys, looked up at each
 * render rather than once when the module loads.
 */
const KINDS = [
  { kind: ENameSubTypeForm.absolute, title: 'mobile.common.calendar.cadence.each' },
  { kind: ENameSubTypeForm.relative, title: 'mobile.common.calendar.cadence.onThe' },
] as const;

type TProps = { value: ENameSubTypeForm; onValueChange: (value: ENameSubTypeForm) => void };

/** By the numbers of days, or by week days. */
export function RadioItems({ value, onValueChange }: TProps) {
  // A press on the checked row stops at the comparison, so `onValueChange` hears only of a kind
  // that differs from `value`.
  return (
    <View role="radiogroup">
      {KINDS.map(({ kind, title }) => (
        <View key={kind}>
          <PressableOpacity
            role="radio"
            aria-checked={kind === value}
            onPress={() => kind !== value && onValueChange(kind)}
            style={styles.row}
          >
            <BaseText style={styles.title}>{translate(title)}</BaseText>
            {kind === value && (
              <SvgIcon name={AppIcons.Check} width={18} height={14} color={colors.primary500} />
            )}
          </PressableOpacity>
          <ListItemSeparator />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  title: fonts.REGULAR_16_24,
});
