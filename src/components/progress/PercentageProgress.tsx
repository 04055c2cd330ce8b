/*
 * Draws a percentage as a small round badge: a pie while something is under way, a ring once it is
 * completed, or a check mark on a disc. `PercentageProgress` caps and rounds the number once, and
 * drawing, text and accessibility value all use that result. Both drawings begin at three o'clock,
 * where SVG has its zero angle; the shared `drawing` style turns them back by a quarter and takes
 * them out of the layout, so the text stays centred over them.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

export const FULL_PERCENTAGE = 100;
export const CIRCLE_SIZE = 32;
/** What the badge's border leaves for the pie. */
export const CIRCLE_WITHOUT_BORDER = 31;
/**
 * Half of `CIRCLE_SIZE` less half of `BORDER_WIDTH`, 16 - 0.5: a stroke lies half on each side of
 * its path, so the ring just touches the edge of its box.
 */
export const RADIUS = 15.5;
export const BORDER_WIDTH = 1;

const CIRCUMFERENCE = 2 * Math.PI * RADIUS;

/** The point on the unit circle after this fraction of a full turn. */
export const getCoordinatesForPercent = (fraction: number) =>
  [Math.cos(2 * Math.PI * fraction), Math.sin(2 * Math.PI * fraction)] as const;

/** A pie that fills clockwise from the top. */
export function PercentageProgressSlice({ percentage }: { percentage: number }) {
  const fraction = percentage / FULL_PERCENTAGE;
  // A quarter gives (0, 1), which lies below the centre as y grows downwards in SVG; the turn of
  // the style brings it to three o'clock. Above one half the path has to ask for the larger arc,
  // or the smaller one would be drawn.
  const [endX, endY] = getCoordinatesForPercent(fraction);
  return (
    <Svg
      width={CIRCLE_WITHOUT_BORDER}
      height={CIRCLE_WITHOUT_BORDER}
      viewBox="-1 -1 2 2"
      style={styles.drawing}
    >
      {fraction >= 1 ? (
        // An arc that ends where it began would draw nothing.
        <Circle r={1} fill={colors.blue300} />
      ) : (
        <Path
          d={`M 1 0 A 1 1 0 ${fraction > 0.5 ? 1 : 0} 1 ${endX} ${endY} L 0 0`}
          fill={colors.blue300}
        />
      )}
    </Svg>
  );
}

/** A ring that closes clockwise from the top. */
export function PercentageProgressCircle({ percentage }: { percentage: number }) {
  // The single dash is as long as the whole ring, about 97.4, and the offset hides what is
  // missing. At 75 percent that is 24.3, which leaves 73 visible.
  return (
    <Svg width={CIRCLE_SIZE} height={CIRCLE_SIZE} style={styles.drawing}>
      <Circle
        cx={CIRCLE_SIZE / 2}
        cy={CIRCLE_SIZE / 2}
        r={RADIUS}
        fill="none"
        stroke={colors.green500}
        strokeWidth={BORDER_WIDTH}
        strokeDasharray={CIRCUMFERENCE}
        strokeDashoffset={(CIRCUMFERENCE * (FULL_PERCENTAGE - percentage)) / FULL_PERCENTAGE}
      />
    </Svg>
  );
}

type TProps = Omit<ComponentProps<typeof View>, 'style' | 'children'> & {
  percentage: number;
  isCompleted?: boolean;
  /** Shows a check mark alone. */
  isCompletedIcon?: boolean;
};

/**
 * The percentage is rounded down and capped: 99.9 shows as 99%, 150 as 100%.
 */
export function PercentageProgress({
  percentage,
  isCompleted = false,
  isCompletedIcon = false,
  ...rest
}: TProps) {
  // What isn't quite done doesn't read as done.
  const shown = Math.floor(Math.min(percentage, FULL_PERCENTAGE));
  // Comes before the rest, so `percentage` and `isCompleted` have no effect on the check mark.
  if (isCompletedIcon) {
    return (
      <View
        role="img"
        aria-label={`${FULL_PERCENTAGE}%`}
        {...rest}
        style={[styles.badge, styles.border, styles.disc]}
      >
        <SvgIcon name={AppIcons.CheckBold} width={20} height={20} />
      </View>
    );
  }
  // `isCompleted` chooses between ring and pie, whatever the percentage is. The ring is its own
  // outline, so the badge's border is left out with it.
  return (
    <View
      accessible
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={FULL_PERCENTAGE}
      aria-valuenow={shown}
      aria-valuetext={`${shown}%`}
      {...rest}
      style={[styles.badge, !isCompleted && styles.border]}
    >
      {isCompleted ? (
        <PercentageProgressCircle percentage={shown} />
      ) : (
        <PercentageProgressSlice percentage={shown} />
      )}
      <BaseText style={[styles.text, isCompleted && styles.completedText]}>{`${shown}%`}</BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    width: CIRCLE_SIZE,
    height: CIRCLE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  border: {
    borderWidth: BORDER_WIDTH,
    borderRadius: CIRCLE_SIZE / 2,
    borderColor: colors.blue300,
  },
  disc: { backgroundColor: colors.blue300 },
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  text: fonts.BOLD_10_12,
  completedText: { color: colors.green500 },
});
