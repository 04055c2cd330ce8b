/*
 * Draws an arrow or a cross with a title and subtitle beside it, all in one pressable. The variant
 * decides both the icon and the spoken word, while the title's length decides its size and number
 * of lines. The press goes through `useOnceDrawn` and the long debounce.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_LONG_WAIT } from '@/utils/time';
import { useScreenFocus } from './useScreenFocus';

export type TGeneralHeaderLeftProps = {
  /**
   * Without it the row is drawn the same but gets no press handler.
   */
  onPress?: () => unknown;
  title?: string;
  /** For those who can't see that the title stands beside it. */
  spokenTitle?: string;
  /**
   * Stands under the title, so it shows only when there is a title too.
   */
  subTitle?: string;
  /**
   * Only CROSS makes a difference here; any other value, or none, gives the way back.
   */
  variant?: EAreaCoachHeaderVariant;
  /**
   * Takes away only the drawing: the row can still be pressed and still speaks its label.
   */
  isIconHidden?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A title with more letters than this takes smaller lines: its name may stand nowhere else on the screen. */
const SHORT = 20;

/** The way back, with the screen's title beside it. */
export function GeneralHeaderLeft({
  onPress,
  title,
  spokenTitle = title,
  subTitle,
  variant,
  isIconHidden = false,
  style,
}: TGeneralHeaderLeftProps) {
  const screenFocus = useScreenFocus();
  const leave = useOnceDrawn(onPress);
  // 'My Routines' has 11 characters and stays on one line in the large font; a title of 21 may
  // take up to three smaller lines. Exactly 20 still counts as short, and a missing title counts
  // as 0.
  const isLong = (title?.length ?? 0) > SHORT;
  // Read twice below, so that the icon and the spoken label can't disagree.
  const isCross = variant === EAreaCoachHeaderVariant.CROSS;
  return (
    <PressableOpacity
      ref={screenFocus}
      accessibilityLabel={[translate(isCross ? 'common.close' : 'mobile.common.back'), spokenTitle]
        .filter(Boolean)
        .join(', ')}
      hitSlop={DEFAULT_HIT_SLOP}
      debounceTime={DEFAULT_DEBOUNCE_LONG_WAIT}
      way="back"
      onPress={onPress && leave}
      style={[styles.row, style]}
    >
      {!isIconHidden && (
        <SvgIcon
          name={isCross ? AppIcons.Cross : AppIcons.Back}
          width={24}
          height={24}
          color={colors.black}
          isRTL={IS_RTL}
        />
      )}
      {!!title && (
        <View style={styles.titles}>
          <BaseText
            numberOfLines={isLong ? 3 : 1}
            style={[styles.title, isLong && styles.longTitle]}
          >
            {title}
          </BaseText>
          {!!subTitle && (
            <BaseText numberOfLines={1} style={styles.subTitle}>
              {subTitle}
            </BaseText>
          )}
        </View>
      )}
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16 },
  titles: { flex: 1, marginLeft: 16, gap: 2 },
  title: { ...fonts.SEMIBOLD_20_24, letterSpacing: 0.5 },
  longTitle: { ...fonts.SEMIBOLD_16_24, lineHeight: 20 },
  subTitle: { ...fonts.REGULAR_14_20, color: colors.gray500 },
});
