import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { BaseText } from './BaseText';

/** Stands where a number isn't known. */
export const POINT_NUMBER_FALLBACK = 'N/A';

export const testIDs = createParentTestIDObject('Point', ['Point', 'PointNative']);

const STARS = { sm: AppIcons.StarSmall, md: AppIcons.StarMedium, lg: AppIcons.StarBig };

type TProps = Omit<ComponentProps<typeof View>, 'style' | 'children'> & {
  point?: number | string;
  /** What isn't active is grey, and has another text in place of the number. */
  active?: boolean;
  inActivePointText?: string;
  variant?: keyof typeof STARS;
  iconPosition?: 'start' | 'end';
  spaceBetween?: number;
  /** Its font size is the star's, too. */
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Pale: not earned yet. */
  disabled?: boolean;
};

/** A number with a star: points, or how good something is; then the caller says so in words. */
export function Point({
  point = POINT_NUMBER_FALLBACK,
  active = true,
  inActivePointText = '-',
  variant = 'sm',
  iconPosition = 'start',
  spaceBetween = 2,
  textStyle,
  containerStyle,
  disabled = false,
  ...rest
}: TProps) {
  const text = { ...fonts.REGULAR_16_28, ...StyleSheet.flatten(textStyle) };
  const star = active || variant !== 'sm' ? STARS[variant] : AppIcons.StarGraySmall;
  return (
    <View
      accessible
      role="img"
      aria-label={
        active
          ? translate('mobile.common.points', { point })
          : translate('mobile.common.points.none')
      }
      {...rest}
      style={[
        styles.row,
        iconPosition === 'end' && styles.starLast,
        { gap: spaceBetween },
        disabled && styles.disabled,
        containerStyle,
      ]}
    >
      <SvgIcon name={star} width={text.fontSize} height={text.fontSize} />
      <BaseText
        numberOfLines={1}
        nativeComponentTestProps={testIDs.Point}
        style={[text, !active && styles.inactive]}
      >
        {active ? point : inActivePointText}
      </BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  starLast: { flexDirection: 'row-reverse', justifyContent: 'flex-end' },
  disabled: { opacity: 0.4 },
  inactive: { color: colors.gray400 },
});
