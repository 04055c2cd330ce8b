/*
 * Draws a row of filter buttons purely from its props, without reading the store or translating
 * anything. The presence of a title decides the look: with one the buttons are plain boxes,
 * without one they are pills with an arrow. The caller works out which entries are filled and
 * which is open, and a press hands back the entry's filter.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { FILTER_BAR_HEIGHT } from '../constants';

/**
 * Used both for the drawn button and for its touch area, so the two stay in step when it changes.
 */
const HEIGHT = 32;
/** A finger has the bar's whole height. */
const REACH = (FILTER_BAR_HEIGHT - HEIGHT) / 2;
/**
 * Widens the touch area without moving the layout. In a bar of 48, for example, `REACH` would be
 * 8, and 8 + 32 + 8 fills the height. The sides are left out, so that neighbours, only 8 apart,
 * don't reach into each other.
 */
const HIT_SLOP = { top: REACH, bottom: REACH };

type TProps<Filter> = {
  /** Without a title each filter opens a sheet of its own, and not a part of one panel. */
  title?: string;
  /**
   * Labels are shown as they come, so they must be translated already. Each `filter` also serves
   * as the React key and must occur only once.
   */
  entries: readonly { filter: Filter; label: string; isFilled: boolean }[];
  /**
   * Left undefined, it equals no entry's filter, and all buttons count as closed.
   */
  openFilter?: Filter;
  onPress: (filter: Filter) => void;
};

/** A history's filters in a row; those that narrow it are tinted. */
export const FilterButtons = <Filter extends string>({
  title,
  entries,
  openFilter,
  onPress,
}: TProps<Filter>) => (
  <View style={styles.bar}>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={FORM_COLUMN}
      contentContainerStyle={styles.entries}
    >
      {title && <BaseText style={styles.title}>{title}</BaseText>}
      {entries.map(({ filter, label, isFilled }) => {
        const isOpen = filter === openFilter;
        // Open and filled are told to screen readers apart, as expanded and pressed, because the
        // border and the tint are only visible.
        return (
          <PressableOpacity
            key={filter}
            aria-expanded={isOpen}
            aria-pressed={isFilled}
            hitSlop={HIT_SLOP}
            onPress={() => onPress(filter)}
            style={[
              styles.entry,
              !title && styles.pill,
              isOpen && styles.openEntry,
              isFilled && styles.filledEntry,
            ]}
          >
            <BaseText
              style={[styles.label, !title && styles.pillLabel, isFilled && styles.filledLabel]}
            >
              {label}
            </BaseText>
            {!title && (
              <SvgIcon name={AppIcons.ArrowDown} width={8} height={8} color={colors.primary500} />
            )}
          </PressableOpacity>
        );
      })}
    </ScrollView>
  </View>
);

/**
 * The bar's height sits on the outer view, and `FORM_COLUMN` on the scroll view within, so the
 * white background isn't bound to the column. `pill`, `openEntry` and `filledEntry` hold only what
 * differs from `entry`, and must come after it in the style list.
 */
const styles = StyleSheet.create({
  bar: { height: FILTER_BAR_HEIGHT, backgroundColor: colors.white },
  entries: { alignItems: 'center', gap: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  title: { ...fonts.BOLD_14_20, marginRight: 8 },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: HEIGHT,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
  },
  pill: { borderRadius: 16, paddingHorizontal: 12 },
  openEntry: { borderColor: colors.primary500 },
  filledEntry: { backgroundColor: colors.primary050 },
  label: fonts.REGULAR_14_20,
  pillLabel: { color: colors.primary500 },
  filledLabel: { color: colors.primary800 },
});
