/*
 * Shows progress as a horizontal bar, either from a fraction or from the counts of a container
 * around it. `ProgressBar.Container` puts its counts into a context, from which the header writes
 * them as text and the bar works out its share. `BaseProgressBar` does the drawing and knows
 * nothing of counts. The small functions for width, notch and colour each deal with values outside
 * 0 to 1 themselves, so a fraction reaches them as it is.
 */
import { createContext, type ReactNode, use, useMemo } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors, type TColorName } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';

/**
 * Also the limit up to which `getProgressBorderRightWidth` draws the narrower notch.
 */
export const THIN_PROGRESS_BAR_HEIGHT = 4;
const PROGRESS_BAR_HEIGHT = 6;

export const ERROR_RENDER_HEADER_OUTSIDE_CONTAINER =
  "Oops! Looks like you're trying to use ProgressBar.Header outside of ProgressBar.Container";

export const progressBarTestIDs = createParentTestIDObject('ProgressBar', [
  'ProgressBar',
  'Container',
  'Header',
  'HeaderProgress',
  'HeaderText',
]);

/** How far along the bar the fraction of something done reaches. */
export function getProgressWidth(progress: number): `${number}%` {
  // Keeps the width within the track: -0.1 gives 0%, 0.5 gives 50%, 1.5 gives 100%.
  if (progress <= 0) return '0%';
  return progress >= 1 ? '100%' : `${progress * 100}%`;
}

/** The notch between what is done and the rest. */
export function getProgressBorderRightWidth(progress: number, height: number) {
  // An empty or full bar has no place where done and rest meet. At one half, a bar of height 6
  // gets a notch of 3 and one of height 4 a notch of 2.
  if (progress <= 0 || progress >= 1) return 0;
  return height <= THIN_PROGRESS_BAR_HEIGHT ? 2 : 3;
}

/**
 * The lower limit belongs to the first colour: 0.3 is still `primary500`, 0.31 is `secondary300`.
 * From 1 on it is `green500`.
 */
export function getProgressColor(progress: number) {
  if (progress >= 1) return colors.green500;
  return progress > 0.3 ? colors.secondary300 : colors.primary500;
}

export const formatHeaderProgress = (completedItems = 0, totalItems = 0) =>
  `${completedItems}/${totalItems}`;

/**
 * `container` styles the track, `progressWrapper` the part that is done with its notch, and
 * `progress` the colour inside that. Each is applied after the bar's own styles and so overrides
 * them.
 */
type TProgressBarStyle = {
  container?: StyleProp<ViewStyle>;
  progressWrapper?: StyleProp<ViewStyle>;
  progress?: StyleProp<ViewStyle>;
};

export function BaseProgressBar({
  height = PROGRESS_BAR_HEIGHT,
  color = colors.primary300,
  progress = 0,
  testID = 'BaseProgressBar',
  progressBarStyle,
}: {
  height?: number;
  color?: ColorValue;
  /** A fraction: 1 is all. */
  progress?: number;
  testID?: string;
  progressBarStyle?: TProgressBarStyle;
}) {
  // The accessibility value is clamped before it is rounded, so it stays between 0 and 100 even
  // for an infinite fraction. 3/7 is announced as 43.
  return (
    <View
      testID={testID}
      accessible
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(Math.min(Math.max(progress, 0), 1) * 100)}
      style={[styles.track, { height }, progressBarStyle?.container]}
    >
      <View
        style={[
          styles.done,
          {
            width: getProgressWidth(progress),
            borderRightWidth: getProgressBorderRightWidth(progress, height),
          },
          progressBarStyle?.progressWrapper,
        ]}
      >
        <View style={[styles.color, { backgroundColor: color }, progressBarStyle?.progress]} />
      </View>
    </View>
  );
}

type TCounts = { completedItems: number; totalItems: number };

/**
 * `null` stands for no container at all, which differs from a container that counts 0 of 0: the
 * header throws on the first and shows 0/0 for the second.
 */
const CountsContext = createContext<TCounts | null>(null);

/** Nothing of nothing is an empty bar. */
const shareOf = ({ completedItems, totalItems }: TCounts) =>
  completedItems ? completedItems / totalItems : 0;

/**
 * `thin` wins over `height`. Without either, `height` goes on as undefined and the default of
 * `BaseProgressBar` applies.
 */
function ProgressBarBody({
  progress = 0,
  thin = false,
  height,
  color = 'primary300',
  colorized = false,
  progressBarStyle,
}: {
  /** A fraction. Inside a container the container's counts show instead. */
  progress?: number;
  thin?: boolean;
  height?: number;
  color?: TColorName;
  /** Coloured by `progress`: red, gold, green. */
  colorized?: boolean;
  progressBarStyle?: TProgressBarStyle;
}) {
  // Counts win over `progress`. 0 of 0 would be NaN, so `shareOf` gives 0 whenever nothing is
  // completed; 2 of 0 gives Infinity, which is drawn as a full bar.
  const counts = use(CountsContext);
  return (
    <BaseProgressBar
      {...progressBarTestIDs.ProgressBar}
      height={thin ? THIN_PROGRESS_BAR_HEIGHT : height}
      color={colorized ? getProgressColor(progress) : colors[color]}
      progress={counts ? shareOf(counts) : progress}
      progressBarStyle={progressBarStyle}
    />
  );
}

export function ProgressBarContainer({
  completedItems = 0,
  totalItems = 0,
  style,
  children,
}: Partial<TCounts> & { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  // A new object on every render would make each reader of the context render again, even with the
  // same counts.
  const counts = useMemo(() => ({ completedItems, totalItems }), [completedItems, totalItems]);
  return (
    <CountsContext value={counts}>
      <View {...progressBarTestIDs.Container} style={[styles.container, style]}>
        {children}
      </View>
    </CountsContext>
  );
}

export function ProgressBarHeader({
  showTextProgress = false,
  containerStyle,
  textProgressStyle,
  labelProgressStyle,
  children,
}: {
  showTextProgress?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  textProgressStyle?: StyleProp<TextStyle>;
  labelProgressStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
}) {
  const counts = use(CountsContext);
  // Unlike the bar, the header has no fraction of its own to fall back on.
  if (!counts) throw new Error(ERROR_RENDER_HEADER_OUTSIDE_CONTAINER);
  return (
    <View {...progressBarTestIDs.Header} style={[styles.header, containerStyle]}>
      {showTextProgress && (
        <BaseText
          nativeComponentTestProps={progressBarTestIDs.HeaderProgress}
          style={[styles.counts, textProgressStyle]}
        >
          {formatHeaderProgress(counts.completedItems, counts.totalItems)}
        </BaseText>
      )}
      <BaseText
        nativeComponentTestProps={progressBarTestIDs.HeaderText}
        style={[styles.label, labelProgressStyle]}
      >
        {children}
      </BaseText>
    </View>
  );
}

/** Alone with a fraction, or in a `ProgressBar.Container` that counts. */
export const ProgressBar = Object.assign(ProgressBarBody, {
  Container: ProgressBarContainer,
  Header: ProgressBarHeader,
});

/**
 * The notch is the right border of `done`, painted white; `color` fills the room that the border
 * leaves.
 */
const styles = StyleSheet.create({
  track: {
    width: '100%',
    overflow: 'hidden',
    borderRadius: 100,
    backgroundColor: colors.gray200,
  },
  done: { height: '100%', overflow: 'hidden', borderRadius: 100, borderColor: colors.white },
  color: { flex: 1 },
  container: { flexGrow: 1 },
  header: { flexDirection: 'row', columnGap: 4, marginBottom: 4 },
  counts: { ...fonts.MEDIUM_10_20, color: colors.primary500 },
  label: { ...fonts.MEDIUM_10_20, color: colors.gray600, flexShrink: 1 },
});
