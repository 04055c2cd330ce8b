/*
 * Lays a hint over the lower part of the chat and fades it in or out as isShown changes. It stays
 * mounted when hidden, since it couldn't fade out otherwise; it is then kept from screen readers
 * and put behind its siblings. Touches pass through it in either state.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useReducedMotion } from '@/platform/reducedMotion';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { USE_NATIVE_DRIVER } from '@/theme/metrics';

const FADE_MS = 1000;
const PICTURE_SIZE = 230;
const ARROW = { width: 144, height: 118 };
/** What the text and the gaps take. */
const TEXT_HEIGHT = 190;

/** Says over an empty chat what it is for, and points to the field. */
export function Tip({ isShown }: { isShown: boolean }) {
  const isStill = useReducedMotion();
  const { height } = useWindowDimensions();
  // Starts at 0, so a tip that is shown from the first render fades in as well.
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: isShown ? 1 : 0,
      duration: isStill ? 0 : FADE_MS,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    fade.start();
    // A fade cut short stops where it is, and the next one goes on from that opacity.
    return () => fade.stop();
  }, [opacity, isShown, isStill]);

  // The tip takes 60% of the window. At a height of 800 that is 480; less 190 for the text, 290
  // remain for pictures that need 348, so they shrink to about 0.83. From about 897 up they have
  // full size, and below about 317 the scale is no longer positive and they are left out.
  const room = height * 0.6;
  // The pictures give way on a low screen.
  const scale = Math.min(1, (room - TEXT_HEIGHT) / (PICTURE_SIZE + ARROW.height));
  return (
    <Animated.View
      aria-hidden={!isShown}
      style={[styles.tip, { height: room, opacity }, isShown ? styles.inFront : styles.behind]}
    >
      {scale > 0 && (
        <SvgIcon
          name={AppIcons.SuperBot}
          width={PICTURE_SIZE * scale}
          height={PICTURE_SIZE * scale}
        />
      )}
      <BaseText style={styles.text}>{translate('mobile.feed.dud.bot.chat.text.tip')}</BaseText>
      {scale > 0 && (
        <SvgIcon name={AppIcons.Vector} width={ARROW.width * scale} height={ARROW.height * scale} />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.gray100,
    pointerEvents: 'none',
  },
  inFront: { zIndex: 1 },
  behind: { zIndex: -1 },
  text: { ...fonts.REGULAR_14_24, width: 275, marginTop: 36, textAlign: 'center' },
});
