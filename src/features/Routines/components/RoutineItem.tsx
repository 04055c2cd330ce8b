/*
 * Draws one pressable row for a routine: name, points and status at the start, two lines of text
 * at the end. It keeps no state and reads no store, so the caller settles the texts, the dates and
 * what a press does. Parts that don't apply are left out of the tree, and the row grows with its
 * content from a minimum height.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { Point } from '@/components/text/Point';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';

/**
 * Spread onto the views below, so that a test can find the mark and the status by these names.
 */
export const testIDs = createParentTestIDObject('RoutineItem', [
  'RoutineItemCadence',
  'RoutineItemStatus',
  'RoutineItemStatusText',
]);

type TProps = {
  routineName: string;
  onPress: () => void;
  /** Marks a form that is done when needed. */
  isOptional?: boolean;
  /** What it earns, if anything. */
  point?: number;
  /** It can still be done in time. */
  isPointActive?: boolean;
  /**
   * An empty string counts as no status and hides the icon too.
   */
  statusText?: string;
  /** A drawing's name, read from `AppIcons`. */
  statusIcon?: string;
  /**
   * Drawn above `rightDateText`; `rightTextStyle` is laid over both.
   */
  rightText: string;
  rightDateText: string;
  rightTextStyle?: StyleProp<TextStyle>;
};

/** A routine to open, with when it is due or was last done. */
export function RoutineItem({
  routineName,
  onPress,
  isOptional = false,
  point,
  isPointActive = true,
  statusText = '',
  statusIcon = AppIcons.Pencil,
  rightText,
  rightDateText,
  rightTextStyle,
}: TProps) {
  // `point` is compared with undefined and not just tested for truth, so 0 points are still drawn.
  return (
    <PressableOpacity onPress={onPress} style={styles.row}>
      {isOptional && <View {...testIDs.RoutineItemCadence} style={styles.optional} />}
      <View style={styles.left}>
        <BaseText style={styles.name}>{routineName}</BaseText>
        {point !== undefined && (
          <Point
            point={point}
            active={isPointActive}
            iconPosition="end"
            textStyle={fonts.REGULAR_14_20}
          />
        )}
        {statusText !== '' && (
          <View {...testIDs.RoutineItemStatus} style={styles.status}>
            <SvgIcon name={statusIcon} width={10} height={10} color={colors.primary500} />
            <BaseText
              nativeComponentTestProps={testIDs.RoutineItemStatusText}
              style={styles.statusText}
            >
              {statusText}
            </BaseText>
          </View>
        )}
      </View>
      <View style={styles.right}>
        <BaseText style={[styles.rightText, rightTextStyle]}>{rightText}</BaseText>
        <BaseText style={[styles.rightText, rightTextStyle]}>{rightDateText}</BaseText>
      </View>
    </PressableOpacity>
  );
}

/**
 * The optional mark is positioned absolutely: it takes no room, and names line up with or without
 * it. The columns share the width 2 to 1, so of 300 left after padding and gap the names get 200.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 80,
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  optional: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    width: 2,
    backgroundColor: colors.primary500,
  },
  left: { flex: 2 },
  name: fonts.BOLD_16_24,
  right: { flex: 1, alignItems: 'flex-end' },
  rightText: { ...fonts.REGULAR_12_20, color: colors.gray600, textAlign: 'right' },
  status: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  statusText: { ...fonts.BOLD_10_20, color: colors.primary500, textTransform: 'uppercase' },
});
