/*
 * Lays out a header in two parts below the status bar: the way back with its title on the left,
 * which takes the free width, and optional content on the right. Props that it doesn't use itself
 * are handed on to `GeneralHeaderLeft`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBack } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { GeneralHeaderLeft, type TGeneralHeaderLeftProps } from './GeneralHeaderLeft';

/**
 * The left part's `style` is left out, as its place is set by `leftContainerStyle`, which also
 * goes around a `leftElement`.
 */
type TProps = Omit<TGeneralHeaderLeftProps, 'style'> & {
  /** Drawn in place of the way back and the title. */
  leftElement?: ReactNode;
  /**
   * Its container is drawn only when there is something to put in it.
   */
  rightElement?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  leftContainerStyle?: StyleProp<ViewStyle>;
  rightContainerStyle?: StyleProp<ViewStyle>;
};

/** A screen's whole header. Goes back when pressed, unless `onPress` says otherwise. */
export function GeneralHeader({
  onPress = goBack,
  leftElement,
  rightElement,
  containerStyle,
  leftContainerStyle,
  rightContainerStyle,
  ...left
}: TProps) {
  // A top inset of 59 gives a padding of 69. `containerStyle` comes later in the list and can
  // replace it.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.row, { paddingTop: top + 10 }, containerStyle]}>
      <View style={[styles.left, leftContainerStyle]}>
        {leftElement ?? <GeneralHeaderLeft {...left} onPress={onPress} />}
      </View>
      {rightElement && <View style={[styles.right, rightContainerStyle]}>{rightElement}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingBottom: 8,
    backgroundColor: colors.white,
  },
  left: { flex: 1, marginRight: 6 },
  right: { alignItems: 'flex-end', justifyContent: 'flex-end', marginRight: 16 },
});
