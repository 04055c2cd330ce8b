/*
 * Draws a pressable row with a title above the picked value and an arrow at the end. It keeps no
 * choice itself: the owner passes `value` in and opens the choice in `onSelectPress`.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = {
  title: string;
  /**
   * Null, a missing label and an empty label all count as nothing picked: the row then shows the
   * text that asks to choose, in the paler placeholder style.
   */
  value?: { label?: string } | null;
  /**
   * The memo compares props by identity, so an owner that passes a new function each time makes
   * the row render each time.
   */
  onSelectPress: () => void;
  /**
   * Laid over the row's own style, so it wins where both set the same thing.
   */
  containerStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
};

/** A row that names what was picked and leads to the choice. */
export const SelectItem = memo(function SelectItem({
  title,
  value,
  onSelectPress,
  containerStyle,
  disabled = false,
}: TProps) {
  return (
    <PressableOpacity
      onPress={onSelectPress}
      disabled={disabled}
      style={[styles.row, containerStyle]}
    >
      <View style={styles.texts}>
        <BaseText style={styles.title}>{title}</BaseText>
        <BaseText style={value?.label ? styles.value : styles.placeholder}>
          {value?.label || translate('mobile.common.pleaseChoose')}
        </BaseText>
      </View>
      <SvgIcon name={AppIcons.ArrowRight} width={8} height={16} isRTL={IS_RTL} />
    </PressableOpacity>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 8 },
  texts: { flex: 1 },
  title: { ...fonts.REGULAR_12_16, color: colors.gray500 },
  value: fonts.REGULAR_16_24,
  placeholder: { ...fonts.REGULAR_16_24, color: colors.gray400 },
});
