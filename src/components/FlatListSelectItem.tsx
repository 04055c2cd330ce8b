/*
 * Draws one pressable row of a selection list: a semibold code above a title and an optional
 * subtitle, with an optional text beside them. The row keeps no state and hands each press to its
 * caller. `memo` skips a new render as long as all props are equal in a shallow comparison.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL, ROW_COLUMN } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

export const selectItemTestIDs = createParentTestIDObject('SelectItem', ['Pressable']);

type TProps = {
  itemCode: string;
  title: string;
  subTitle?: string;
  /** Stands at the right. */
  concept?: string;
  /**
   * A function made anew on each render of the parent defeats `memo`, so the caller should keep
   * its identity stable.
   */
  onPress: () => void;
};

/** One of many things to choose from. */
export const FlatListSelectItem = memo(function FlatListSelectItem({
  itemCode,
  title,
  subTitle,
  concept,
  onPress,
}: TProps) {
  // The `!!` below turns an empty string into false, so an empty subtitle or concept leaves no
  // element behind.
  return (
    <PressableOpacity
      {...selectItemTestIDs.Pressable}
      onPress={onPress}
      debounceTime={DEFAULT_DEBOUNCE_WAIT}
      style={styles.row}
    >
      <View style={styles.content}>
        <View style={styles.texts}>
          <BaseText style={styles.code}>{itemCode}</BaseText>
          <BaseText style={styles.text}>{title}</BaseText>
          {!!subTitle && <BaseText style={styles.text}>{subTitle}</BaseText>}
        </View>
        {!!concept && <BaseText style={styles.text}>{concept}</BaseText>}
      </View>
    </PressableOpacity>
  );
});

/**
 * `texts` takes all the width that the concept leaves, which pushes the concept to the end of the
 * row.
 */
const styles = StyleSheet.create({
  row: {
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
  },
  content: {
    ...ROW_COLUMN,
    flexDirection: 'row',
    alignItems: 'center',
    gap: GRID_OFFSET_HORIZONTAL,
  },
  texts: { flex: 1 },
  code: { ...fonts.SEMIBOLD_16_24, color: colors.black },
  text: { ...fonts.REGULAR_14_20, color: colors.gray500 },
});
