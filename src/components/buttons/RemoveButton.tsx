/*
 * Draws a small round button with a cross and wraps its handler in `takingAway`, so that a double
 * tap doesn't also remove the neighbour that moves into its place.
 */
import { StyleSheet } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { colors } from '@/theme/colors';
import { hitSlop } from '@/theme/metrics';
import { takingAway } from '@/utils/taps';
import type { TTestId } from '@/utils/testIds';
import { PressableOpacity } from './PressableOpacity';

/**
 * With a width of 20 and a border of 2 on both sides, the circle has 16 inside, which leaves 4
 * around the cross.
 */
const CROSS_SIZE = 8;

type TProps = {
  onPress: () => void;
  /** Says what it removes. */
  accessibilityLabel: string;
  /**
   * Spread first, so the label and the handler given directly win.
   */
  nativeComponentTestProps?: TTestId;
};

/** A small cross in a circle, beside what it removes. */
export const RemoveButton = ({ nativeComponentTestProps, onPress, ...button }: TProps) => (
  <PressableOpacity
    {...nativeComponentTestProps}
    {...button}
    onPress={takingAway(onPress)}
    hitSlop={hitSlop}
    style={styles.circle}
  >
    <SvgIcon name={AppIcons.SmallCross} width={CROSS_SIZE} height={CROSS_SIZE} />
  </PressableOpacity>
);

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 20,
    height: 20,
    marginLeft: 5,
    borderWidth: 2,
    borderRadius: 10,
    borderColor: colors.gray600,
  },
});
