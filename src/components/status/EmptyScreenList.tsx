/*
 * Draws an icon with an optional title and subtitle below it, from the top of the space it gets.
 * `LoadFailed` and `OfflineScreen` fill it with their own icons and texts.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = {
  title?: string;
  subtitle?: string;
  /** A drawing's name, read from `AppIcons`. */
  icon?: string;
  iconWidth?: number;
  iconHeight?: number;
  /**
   * The three styles come after the built-in ones and win over them: `LoadFailed` takes back the
   * growing of `flex: 1` this way.
   */
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  subtitleStyle?: StyleProp<TextStyle>;
};

/** Says why there is nothing to see. */
export function EmptyScreenList({
  title,
  subtitle,
  icon = AppIcons.EmptyList,
  iconWidth = 166,
  iconHeight = 166,
  containerStyle,
  titleStyle,
  subtitleStyle,
}: TProps) {
  // `!!` makes an empty text false, so that no bare string ends up in the view and no margin is
  // left for it.
  return (
    <View style={[styles.screen, containerStyle]}>
      <SvgIcon name={icon} width={iconWidth} height={iconHeight} />
      {!!title && <BaseText style={[styles.title, titleStyle]}>{title}</BaseText>}
      {!!subtitle && <BaseText style={[styles.subtitle, subtitleStyle]}>{subtitle}</BaseText>}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    paddingTop: 40,
    paddingHorizontal: 16,
    backgroundColor: colors.gray100,
  },
  title: { ...fonts.BOLD_20_30, marginTop: 40, textAlign: 'center' },
  subtitle: { ...fonts.REGULAR_16_28, marginTop: 16, textAlign: 'center' },
});
