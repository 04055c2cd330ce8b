import { memo, type ReactElement } from 'react';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = ViewProps & {
  title: string;
  onPress?: () => void;
  selected?: boolean;
  /** Looks as if it couldn't be chosen; only a row without `onPress` does nothing. */
  disabled?: boolean;
  iconName?: string;
  iconColor?: string;
  Icon?: ReactElement;
  rightElement?: ReactElement;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The usual row of a list in a bottom sheet. */
export const BottomSheetItemComponent = memo(function BottomSheetItemComponent({
  title,
  onPress,
  selected = false,
  disabled = false,
  iconName,
  iconColor,
  Icon,
  rightElement,
  containerStyle,
  ...rest
}: TProps) {
  const row = [styles.row, selected && styles.selectedRow, containerStyle];
  const content = (
    <>
      {iconName && (
        <View style={styles.icon}>
          <SvgIcon name={iconName} width={24} height={24} color={iconColor} />
        </View>
      )}
      {Icon}
      <BaseText
        style={[styles.title, disabled && styles.disabledTitle, selected && styles.selectedTitle]}
      >
        {title}
      </BaseText>
      {rightElement}
    </>
  );
  return onPress ? (
    <PressableOpacity onPress={onPress} style={row} {...rest}>
      {content}
    </PressableOpacity>
  ) : (
    <View style={row} {...rest}>
      {content}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 10,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  selectedRow: { backgroundColor: colors.lightRed5 },
  icon: { marginRight: 16 },
  title: { ...fonts.REGULAR_16_28, flex: 1 },
  disabledTitle: { color: colors.gray500 },
  selectedTitle: { color: colors.primary500 },
});
