import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';

const ICON_SIZE = 24;

type TProps = {
  value: number;
  /** One more, or one less. Two quick presses count both, so it goes by what its owner has by then. */
  onStep: (step: 1 | -1) => void;
  /** Shows the number alone. */
  disabled?: boolean;
  /** What is counted, for those who can't see the row. */
  label?: string;
};

/** A number from 1 on, with a step down and a step up. */
export function CounterPanel({ value, onStep, disabled = false, label = '' }: TProps) {
  const renderStep = (icon: string, name: string, step: 1 | -1) => (
    <PressableOpacity
      onPress={() => onStep(step)}
      disabled={value + step < 1}
      hitSlop={DEFAULT_HIT_SLOP}
      accessibilityLabel={`${label} ${name}`.trim()}
    >
      <SvgIcon
        name={icon}
        width={ICON_SIZE}
        height={ICON_SIZE}
        color={value + step < 1 ? colors.gray300 : colors.primary500}
      />
    </PressableOpacity>
  );
  return (
    <View style={styles.row}>
      {!disabled && renderStep(AppIcons.Minus, '-', -1)}
      <BaseText style={styles.value}>{value}</BaseText>
      {!disabled && renderStep(AppIcons.Plus, '+', 1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  value: { ...fonts.MEDIUM_16_24, minWidth: 24, textAlign: 'center' },
});
