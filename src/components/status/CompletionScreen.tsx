/*
 * Lays out a full page for something finished: a picture across the top, then a star, a title, a
 * message and one button, all in a scroll view so that a small screen can reach the button. It
 * keeps no state and leaves what happens next to `onPress`.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButtonLarge } from '@/components/buttons/PrimaryButtonLarge';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { images } from '@/components/images/images';
import { ModalTitle } from '@/components/modals/frames/ModalTitle';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = {
  title?: string;
  message?: string;
  buttonLabel?: string;
  /**
   * `unknown` lets a handler return something, a promise for example.
   */
  onPress?: () => unknown;
};

/** Congratulates on something that is finished, in a modal of its own. */
export function CompletionScreen({
  title = '',
  message = '',
  buttonLabel = translate('mobile.common.done'),
  onPress,
}: TProps) {
  return (
    <ScrollView style={styles.page}>
      <Image source={images.congratsBackground} resizeMode="cover" style={styles.background} />
      <View style={styles.content}>
        <SvgIcon name={AppIcons.CongratsStar} width={200} height={200} />
        <ModalTitle style={styles.title}>{title}</ModalTitle>
        <BaseText style={styles.message}>{message}</BaseText>
        <View style={styles.button}>
          <PrimaryButtonLarge text={buttonLabel} onPress={onPress} />
        </View>
      </View>
    </ScrollView>
  );
}

/**
 * On a screen 800 wide the content stops at 480, of which the padding leaves 432 for the text. The
 * button stretches over that width although its siblings are centred, and stands 8 + 32 = 40 below
 * the message, since gap and margin add up.
 */
const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', backgroundColor: colors.white },
  background: { width: '100%', height: 230 },
  content: {
    alignSelf: 'center',
    alignItems: 'center',
    gap: 8,
    width: '100%',
    maxWidth: 480,
    padding: 24,
  },
  title: { ...fonts.SEMIBOLD_20_24, textAlign: 'center' },
  message: { ...fonts.REGULAR_14_20, textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: 32 },
});
