/*
 * Lays a dimming mask over the camera picture, with a clear square in the middle and four corner
 * marks around it. Equal flexible bands above and below, and left and right, keep the square
 * centred, where the separately centred drawing meets it. Touches pass through the whole layer.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

const CLEAR_SQUARE = 220;
/**
 * Leaves 8 on each side of the square, so the corner marks stand around it.
 */
const FRAME = CLEAR_SQUARE + 16;
/**
 * Drawn in a box of 100: with a stroke 2 wide, a line at 1 covers 0 to 2 and isn't clipped at the
 * edge.
 */
const CORNERS = 'M1 26V1h25M74 1h25v25M99 74v25H74M26 99H1V74';

/** Shows where the code belongs: all but that place is dimmed. */
export const ScannerFrame = ({ hint }: { hint: string }) => (
  <View style={styles.layer}>
    <View style={styles.dimmed}>
      <BaseText style={styles.hint}>{hint}</BaseText>
    </View>
    <View style={styles.middle}>
      <View style={styles.dimmed} />
      <View style={styles.square} />
      <View style={styles.dimmed} />
    </View>
    <View style={styles.dimmed} />
    <View style={styles.frame}>
      <Svg width={FRAME} height={FRAME} viewBox="0 0 100 100">
        <Path d={CORNERS} fill="none" stroke={colors.primary500} strokeWidth={2} />
      </Svg>
    </View>
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  dimmed: { flex: 1, backgroundColor: '#00000080' },
  // Takes no room, which would move the clear square out of its frame.
  hint: {
    ...fonts.REGULAR_16_24,
    position: 'absolute',
    bottom: 24,
    left: 24,
    right: 24,
    color: colors.white,
    textAlign: 'center',
  },
  middle: { flexDirection: 'row', height: CLEAR_SQUARE },
  square: { width: CLEAR_SQUARE },
  frame: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
