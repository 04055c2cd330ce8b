/*
 * Stacks an optional cross, a scrolling middle and a fixed row of buttons inside `GeneralModal`.
 * Picture, title, subtitle and children share the scroll area, which gives way when height runs
 * out, so that the cross and the buttons keep their place. A part whose prop is missing is left
 * out.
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
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { GeneralModal } from './GeneralModal';
import { ModalTitle } from './ModalTitle';

type TProps = {
  /**
   * When empty, no `ModalTitle` is drawn, and the id that it carries is missing too: the subtitle
   * doesn't take it over here.
   */
  title?: string;
  subtitle?: string;
  children?: ReactNode;
  Illustration?: ReactNode;
  Buttons?: ReactNode;
  /** Adds a cross in the corner. It closes nothing by itself. */
  onCancel?: () => unknown;
  titleStyle?: StyleProp<TextStyle>;
  subtitleStyle?: StyleProp<TextStyle>;
  /**
   * Goes to the view around `children`, not to the card, so it does nothing without them.
   */
  containerStyle?: StyleProp<ViewStyle>;
  buttonContainerStyle?: StyleProp<ViewStyle>;
};

export function IllustrationModal({
  title = '',
  subtitle,
  children,
  Illustration,
  Buttons,
  onCancel,
  titleStyle,
  subtitleStyle,
  containerStyle,
  buttonContainerStyle,
}: TProps) {
  return (
    <GeneralModal>
      {onCancel && (
        <PressableOpacity
          accessibilityLabel={translate('mobile.common.cancel')}
          hitSlop={DEFAULT_HIT_SLOP}
          onPress={onCancel}
          style={styles.cross}
        >
          <SvgIcon name={AppIcons.Cross} width={24} height={24} color={colors.black} />
        </PressableOpacity>
      )}
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        {Illustration}
        {title !== '' && <ModalTitle style={[styles.title, titleStyle]}>{title}</ModalTitle>}
        {!!subtitle && <BaseText style={[styles.subtitle, subtitleStyle]}>{subtitle}</BaseText>}
        {children && <View style={containerStyle}>{children}</View>}
      </ScrollView>
      {Buttons && <View style={[styles.buttons, buttonContainerStyle]}>{Buttons}</View>}
    </GeneralModal>
  );
}

/**
 * `scroll` doesn't grow, so short content leaves the card small, and it may shrink, so long
 * content scrolls. It has to stretch by itself, since the card centres what it holds.
 */
const styles = StyleSheet.create({
  cross: { alignSelf: 'flex-end' },
  scroll: { flexGrow: 0, flexShrink: 1, alignSelf: 'stretch' },
  content: { alignItems: 'center', gap: 16 },
  title: { ...fonts.SEMIBOLD_20_24, textAlign: 'center' },
  subtitle: { ...fonts.REGULAR_16_24, textAlign: 'center' },
  buttons: { width: '100%', marginTop: 24 },
});
