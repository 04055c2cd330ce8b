/*
 * Draws a way back as an arrow with the name of the screen it leads to. The press goes through
 * `useOnceDrawn`, and the ref from `useScreenFocus` sits on the pressable.
 */
import { memo } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { useScreenFocus } from './useScreenFocus';

type TProps = {
  /**
   * Without it the button is still drawn, but gets no press handler.
   */
  goBack?: () => unknown;
  /** The screen that it leads back to. */
  routeFrom?: string;
  /**
   * Laid over the caption's own style, so a colour given here replaces the grey.
   */
  textStyle?: StyleProp<TextStyle>;
};

export const BackButton = memo(function BackButton({
  goBack,
  routeFrom = 'back',
  textStyle,
}: TProps) {
  const screenFocus = useScreenFocus();
  // Hooks must run in every render, so `leave` is made even without a `goBack`; the press below
  // therefore tests `goBack` itself.
  const leave = useOnceDrawn(goBack);
  // The row gets the window's width, which gives the caption an edge to shrink against: a long
  // name is cut to one line. The pressable inside it is only as wide as its content.
  const { width } = useWindowDimensions();
  return (
    <View style={[styles.row, { width }]}>
      <PressableOpacity
        ref={screenFocus}
        way="back"
        onPress={goBack && leave}
        style={styles.button}
      >
        <SvgIcon
          name={AppIcons.ArrowBack}
          width={8}
          height={16}
          color={colors.gray400}
          isRTL={IS_RTL}
        />
        <BaseText numberOfLines={1} style={[styles.text, textStyle]}>
          {routeFrom}
        </BaseText>
      </PressableOpacity>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 16 },
  button: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 10, minHeight: 44 },
  text: { ...fonts.BOLD_16_28, flexShrink: 1, color: colors.gray500 },
});
