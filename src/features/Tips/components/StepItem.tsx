/*
 * Lays out one step of a tip as a scrolling page: a coloured band with the picture, then title,
 * description and whatever the caller adds. The band may have a backdrop, whose real size must be
 * measured before it can be drawn. Pictures that can't be loaded are left out, and the words stay
 * readable without them.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { getImageSize } from '@/platform/photos';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEVICE_DEFAULT_WIDTH, IMAGE_TO_SCREEN_HEIGHT_RATIO } from '../constants';
import type { TTipStep } from '../types';

/**
 * Serves as both the band's vertical padding and the backdrop's `top`, so backdrop and picture
 * start at the same height. Change them together.
 */
const PADDING = 32;

/** A picture as large as it was drawn, on a screen as wide as it was drawn for. */
function Background({ uri }: { uri: string }) {
  const { width: screenWidth } = useWindowDimensions();
  const [size, setSize] = useState<{ width: number; height: number }>();
  useEffect(() => {
    // The size arrives later. If the component has gone or `uri` has changed by then, the cleanup
    // has cleared this flag and the late answer is dropped.
    let isWanted = true;
    getImageSize(uri).then(
      (known) => isWanted && setSize(known),
      // The step does without it.
      () => {},
    );
    return () => {
      isWanted = false;
    };
  }, [uri]);
  if (!size) return null;
  // On a screen twice as wide as `DEVICE_DEFAULT_WIDTH` the scale is 2, and a picture of 100 by 50
  // is drawn at 200 by 100.
  const scale = screenWidth / DEVICE_DEFAULT_WIDTH;
  return (
    <Image
      source={{ uri }}
      style={[styles.background, { width: size.width * scale, height: size.height * scale }]}
    />
  );
}

function Pictures({ image, bgImage }: Pick<TTipStep, 'image' | 'bgImage'>) {
  const { height } = useWindowDimensions();
  // Keeps the address that failed and not a mere flag, so that another `image` gets its own
  // attempt.
  const [failed, setFailed] = useState<string>();
  // Without the main picture the whole band goes, backdrop included.
  if (!image || failed === image) return null;
  // The backdrop comes first in the band so that the picture is painted over it.
  return (
    <View style={styles.band}>
      {bgImage && <Background uri={bgImage} />}
      <Image
        source={{ uri: image }}
        resizeMode="contain"
        onError={() => setFailed(image)}
        style={[styles.picture, { height: height * IMAGE_TO_SCREEN_HEIGHT_RATIO }]}
      />
    </View>
  );
}

type TProps = {
  step: TTipStep;
  /** Below its text. */
  children?: ReactNode;
};

/** A step of a tip: a picture of the app, and what to do there. */
export const StepItem = ({ step, children }: TProps) => (
  <ScrollView bounces={false} style={styles.page}>
    <Pictures image={step.image} bgImage={step.bgImage} />
    <View style={[FORM_COLUMN, styles.words]}>
      <BaseText style={fonts.SEMIBOLD_16_24}>{step.title}</BaseText>
      <BaseText style={fonts.REGULAR_12_16}>{step.description}</BaseText>
      {children}
    </View>
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  band: {
    alignItems: 'center',
    paddingVertical: PADDING,
    paddingHorizontal: 14,
    overflow: 'hidden',
    backgroundColor: colors.primary500,
  },
  background: { position: 'absolute', top: PADDING },
  picture: { width: '100%' },
  words: { gap: 8, padding: GRID_OFFSET_HORIZONTAL },
});
