import type { ReactNode } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

/** The window widths from which the sizes for large and extra-large screens hold. */
const LARGE = 768;
const EXTRA_LARGE = 1024;

type TRowProps = {
  children?: ReactNode;
  /** "space" spreads the columns over the row. */
  hAlign?: 'space';
  vAlign?: 'middle';
  /** Keeps the columns on one line. */
  noWrap?: boolean;
  style?: StyleProp<ViewStyle>;
};

export const Row = ({ children, hAlign, vAlign, noWrap = false, style }: TRowProps) => (
  <View
    style={[
      styles.row,
      !noWrap && styles.wrapping,
      hAlign === 'space' && styles.spread,
      vAlign === 'middle' && styles.centred,
      style,
    ]}
  >
    {children}
  </View>
);

type TColumnProps = {
  children?: ReactNode;
  /** The share of the row's width in per cent. A larger screen without its own takes the next one. */
  size?: number;
  lgSize?: number;
  xlSize?: number;
  /** What stays free at the left, in per cent. */
  lgOffset?: number;
  xlOffset?: number;
  alignSelf?: 'middle';
  style?: StyleProp<ViewStyle>;
};

const percent = (share?: number): DimensionValue | undefined =>
  share === undefined ? undefined : `${share}%`;

export function Column({
  children,
  size,
  lgSize = size,
  xlSize = lgSize,
  lgOffset,
  xlOffset = lgOffset,
  alignSelf,
  style,
}: TColumnProps) {
  const { width } = useWindowDimensions();
  const [share, offset] =
    width >= EXTRA_LARGE ? [xlSize, xlOffset] : width >= LARGE ? [lgSize, lgOffset] : [size];
  return (
    <View
      style={[
        { width: percent(share), marginLeft: percent(offset) },
        alignSelf === 'middle' && styles.middle,
        style,
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  wrapping: { flexWrap: 'wrap' },
  spread: { justifyContent: 'space-between' },
  centred: { alignItems: 'center' },
  middle: { alignSelf: 'center' },
});
