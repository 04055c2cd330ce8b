/*
 * Draws two radio segments and tells the owner which one was pressed. A press highlights its
 * segment from local state at once, without waiting for a new `selectedPeriod`; a changed prop
 * overrides that choice during rendering. The pill and the framed look share all the code and
 * differ in their style sheet.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useLatestState } from '@/components/hooks/useLatestState';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors, temporaryColors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** The first shows weeks, the second months. */
const PERIODS = [
  { period: EScoreCardPeriod.MONTH, text: 'mobile.dashboard.scoreCard.periodSwitch.week' },
  { period: EScoreCardPeriod.YEAR, text: 'mobile.dashboard.scoreCard.periodSwitch.month' },
] as const;
/** It is drawn flat, among other things to press. */
const HIT_SLOP = { top: 8, bottom: 8 };
/**
 * The union of the two periods above, so a handler needn't deal with the rest of the enum.
 */
type TSwitchedPeriod = (typeof PERIODS)[number]['period'];

type TProps = {
  /**
   * Called when the choice moves to the other segment, not for a press on the chosen one.
   */
  onTabPress: (period: TSwitchedPeriod) => void;
  /**
   * Undefined highlights the same segment as MONTH.
   */
  selectedPeriod?: EScoreCardPeriod;
  customStyleContainer?: StyleProp<ViewStyle>;
  /** A pill in place of two framed buttons. */
  isV2UI?: boolean;
};

export function PeriodSwitch({
  onTabPress,
  selectedPeriod,
  customStyleContainer,
  isV2UI = false,
}: TProps) {
  /** Of another period neither is chosen, and both can be. */
  const toIndex = (chosen: EScoreCardPeriod = EScoreCardPeriod.MONTH) =>
    PERIODS.findIndex(({ period }) => period === chosen);
  // `period` is the prop as last seen and `index` is the choice. Pressing the second segment under
  // MONTH gives MONTH with 1, and that stays until the prop changes.
  const [selected, setSelected, getSelected] = useLatestState({
    period: selectedPeriod,
    index: toIndex(selectedPeriod),
  });
  // Setting state during rendering makes React render again before anything is drawn with the old
  // choice. Afterwards both periods are equal, which ends the repetition.
  if (selected.period !== selectedPeriod) {
    setSelected({ period: selectedPeriod, index: toIndex(selectedPeriod) });
  }
  const look = isV2UI ? pill : framed;
  return (
    <View
      role="radiogroup"
      aria-label={translate('mobile.dashboard.scoreCard.shownPeriod.period')}
      style={[styles.row, look.row, customStyleContainer]}
    >
      {PERIODS.map(({ period, text }, index) => {
        // A period outside the list has the index -1, which matches no segment.
        const isSelected = index === selected.index;
        return (
          <PressableOpacity
            key={period}
            role="radio"
            aria-checked={isSelected}
            hitSlop={HIT_SLOP}
            onPress={() => {
              // Asks the getter, because `selected` belongs to the render in which this handler
              // was made.
              if (index === getSelected().index) return;
              // Leaves `period` alone: with the pressed period in it, the comparison above would
              // see a difference and put the old index back.
              setSelected((last) => ({ ...last, index }));
              onTabPress(period);
            }}
            style={[styles.segment, look.segment, isSelected && look.selected]}
          >
            <BaseText style={[styles.text, look.text, isSelected && look.selectedText]}>
              {translate(text)}
            </BaseText>
          </PressableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', minWidth: 130, minHeight: 28 },
  segment: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8 },
  text: fonts.MEDIUM_12_16,
});

/**
 * Needs the same keys as `framed`, even for an empty style, since `look` reads them from either
 * one.
 */
const pill = StyleSheet.create({
  row: { padding: 2, borderRadius: 64, backgroundColor: temporaryColors.gray150 },
  segment: { borderRadius: 64 },
  selected: { backgroundColor: colors.white },
  text: { color: temporaryColors.black100 },
  selectedText: {},
});
const framed = StyleSheet.create({
  row: {},
  segment: { borderWidth: 1, borderColor: colors.primary500 },
  selected: { backgroundColor: colors.primary500 },
  text: { color: colors.primary500, textTransform: 'uppercase' },
  selectedText: { color: colors.white },
});
