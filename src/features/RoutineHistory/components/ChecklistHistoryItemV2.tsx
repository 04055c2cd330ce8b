/*
 * Draws one past routine as a card: a head with title, status icon and status label, then four
 * rows of label and value. The rows are first collected as pairs of a translation key and a ready
 * value, with blanks filled in, and then drawn by one loop.
 */
import { StyleSheet, View } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_BLANK } from '@/utils/constants';
import { parseZoneDate } from '@/utils/dates';
import { TIME_FORMAT } from '@/utils/time';
import { statusToIconMappingV2, statusToLabelMappingV2 } from '../status';
import { getFormattedSubmitted } from '../submitted';

type TProps = {
  category?: string | null;
  qualifier?: string | null;
  /**
   * Takes the place of the title only when there is no category: with the category "Food" the name
   * "Opening" does not appear at all.
   */
  name?: string;
  submittedBy?: string | null;
  status?: string;
  dueDate?: string | null;
  submitTimestamp?: string | null;
  snoozedTasks?: string | number;
};

/** A past routine in a list that tells the day and the shift above it. */
export function ChecklistHistoryItemV2({
  category,
  qualifier,
  name = '',
  submittedBy,
  status,
  dueDate,
  submitTimestamp,
  snoozedTasks = DEFAULT_BLANK,
}: TProps) {
  // Each translation key is also the React key of its row, so none may occur twice. The default of
  // snoozedTasks replaces only undefined, so a count of 0 is shown as 0, whereas an empty
  // submittedBy does become the blank.
  const facts: [label: TTextKey, value: string | number][] = [
    ['mobile.checklists.historyTab.cardLabels.due', parseZoneDate(dueDate, TIME_FORMAT)],
    [
      'mobile.checklists.historyTab.cardLabels.submittedAt',
      getFormattedSubmitted(submitTimestamp, dueDate),
    ],
    ['mobile.checklists.historyTab.cardLabels.submittedBy', submittedBy || DEFAULT_BLANK],
    ['mobile.routine.snoozedTasks', snoozedTasks],
  ];
  // Texts are lowercased first so that the capitalize style gives one look whatever the case of
  // the translation: "DUE TIME" and "due time" both read "Due Time".
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <BaseText style={styles.title}>
          {category ? [category, qualifier].filter(Boolean).join(' - ') : name}
        </BaseText>
        <SvgIcon name={statusToIconMappingV2(status)} width={20} height={24} />
        <BaseText style={styles.status}>{statusToLabelMappingV2(status).toLowerCase()}</BaseText>
      </View>
      {facts.map(([key, value]) => (
        <View key={key} style={styles.row}>
          <BaseText style={styles.label}>{translate(key).toLowerCase()}</BaseText>
          <BaseText style={styles.value}>{value}</BaseText>
        </View>
      ))}
    </View>
  );
}

/**
 * The label has a fixed 40 percent of its row and the value takes the rest, so the values start at
 * the same place in all four rows.
 */
const styles = StyleSheet.create({
  card: {
    ...BORDER_VERTICAL,
    gap: 4,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginBottom: 4,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray200,
  },
  title: { ...fonts.BOLD_14_20, flex: 1 },
  status: { ...fonts.MEDIUM_12_16, textTransform: 'capitalize' },
  row: { flexDirection: 'row' },
  label: {
    ...fonts.REGULAR_14_20,
    width: '40%',
    color: colors.gray500,
    textTransform: 'capitalize',
  },
  value: { ...fonts.REGULAR_14_20, flex: 1 },
});
