import type { ReactNode } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { colors } from '@/theme/colors';

type TProps = {
  percentage?: number;
  blankColor?: ColorValue;
  donutColor?: ColorValue;
  fillColor?: ColorValue;
  /** The radius of the disc in the middle. */
  progressWidth?: number;
  size?: number;
  children?: ReactNode;
};

/** The part of a disc from the top to the percentage, clockwise. */
function getWedge(percentage: number, radius: number) {
  // An arc that ends where it starts draws nothing.
  const part = Math.min(percentage, 99.999);
  const angle = (part * 2 * Math.PI) / 100;
  const x = radius + radius * Math.sin(angle);
  const y = radius - radius * Math.cos(angle);
  return `M${radius} ${radius}L${radius} 0A${radius} ${radius} 0 ${part > 50 ? 1 : 0} 1 ${x} ${y}Z`;
}

/** A ring that fills up, with something in its middle. */
export function ProgressCircle({
  percentage = 0,
  blankColor = colors.gray300,
  donutColor = colors.primary500,
  fillColor = colors.gray100,
  progressWidth = 22,
  size = 56,
  children,
}: TProps) {
  const radius = size / 2;
  return (
    <View style={{ width: size, height: size }}>
      <Svg width={size} height={size}>
        <Circle cx={radius} cy={radius} r={radius} fill={blankColor} />
        {percentage > 0 && <Path d={getWedge(percentage, radius)} fill={donutColor} />}
        <Circle cx={radius} cy={radius} r={progressWidth} fill={fillColor} />
      </Svg>
      <View style={styles.middle}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
