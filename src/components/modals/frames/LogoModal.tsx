/*
 * Draws a scrolling column of icon, title, subtitle and children above a button that stays put.
 * The card grows to fill the safe area unless the container style stops it. The button is the
 * caller's own or an `UnderlinedButton` wired to `onPress`; closing the modal is left to these
 * handlers.
 */
import type { ReactNode } from 'react';
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { MODAL_TITLE_ID } from '../constants';
import { ModalTitle } from './ModalTitle';
import { useCardWidth } from './useCardWidth';

type TProps = {
  title?: string;
  subtitle?: string;
  /**
   * Used by the card's own button only: with a `ButtonComponent`, neither this nor `onPress` has
   * any effect.
   */
  pressedText?: string;
  onPress?: () => unknown;
  children?: ReactNode;
  /**
   * Last in the card's style list, so it can override growth, margins and even the width.
   */
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  subtitleStyle?: StyleProp<TextStyle>;
  /** Drawn in place of the card's own button. */
  ButtonComponent?: ReactNode;
  /** A drawing's name, read from `AppIcons`. */
  iconName?: string;
};

/** A white card as high as the screen. With `shrunkCard` as container style it fits its content. */
export function LogoModal({
  title = '',
  subtitle,
  pressedText = translate('mobile.common.gotIt'),
  onPress,
  children,
  containerStyle,
  titleStyle,
  subtitleStyle,
  ButtonComponent,
  iconName,
}: TProps) {
  // 80% of the window, at most 400: a window 390 wide gives 312, and from 500 on the card stays at
  // 400.
  const width = useCardWidth(0.8);
  // `??` falls back for null and undefined only, so a `ButtonComponent` of `false` leaves the card
  // without a button.
  return (
    <SafeAreaView style={styles.area}>
      <View style={[styles.card, { width }, containerStyle]}>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
          {!!iconName && (
            <SvgIcon name={iconName} width={82} height={100} containerStyle={styles.icon} />
          )}
          {title !== '' && <ModalTitle style={[styles.title, titleStyle]}>{title}</ModalTitle>}
          {!!subtitle && (
            // A question without a title is itself what the modal is called.
            <BaseText
              id={title === '' ? MODAL_TITLE_ID : undefined}
              style={[styles.subtitle, subtitleStyle]}
            >
              {subtitle}
            </BaseText>
          )}
          {children}
        </ScrollView>
        {ButtonComponent ?? <UnderlinedButton text={pressedText} onPress={onPress} />}
      </View>
    </SafeAreaView>
  );
}

/**
 * Stops the growth, so that the area centres the card, and cuts the top margin from 48 to 16,
 * equal to the bottom one. With 48 against 16 a small card would sit 16 below the middle.
 */
export const shrunkCard: ViewStyle = { flexGrow: 0, marginTop: 16 };

/**
 * `scroll` takes no more height than its content needs, so a tall card keeps text and button
 * together in its middle. It shrinks when the text is too long, and the button stays in view.
 */
const styles = StyleSheet.create({
  area: { flex: 1, justifyContent: 'center' },
  card: {
    flexGrow: 1,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    marginTop: 48,
    marginBottom: 16,
    padding: 24,
    borderRadius: 6,
    backgroundColor: colors.white,
  },
  scroll: { flexGrow: 0, flexShrink: 1, alignSelf: 'stretch' },
  content: { alignItems: 'center', gap: 8 },
  icon: {
    marginVertical: 16,
    borderRadius: 50,
    boxShadow: `0 8px 24px ${colors.primary050}`,
  },
  title: { ...fonts.BOLD_16_28, textAlign: 'center' },
  subtitle: { ...fonts.REGULAR_16_28, alignSelf: 'stretch' },
});
