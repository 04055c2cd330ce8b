/*
 * Draws a past dynamic routine as one scrolling list with a menu of its sections above. The
 * sections are flattened into rows by getPastRows, and useSectionInSight links those rows with the
 * menu: it gives the selected index and the function that a press on the menu calls. Questions
 * that were put off are not among the rows; the list's header takes its questions from the store
 * instead.
 */
import { FlashList } from '@shopify/flash-list';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { BaseText } from '@/components/text/BaseText';
import { HeaderFollowUpQuestion } from '@/features/RoutineInputs/components/HeaderFollowUpQuestion';
import { SnoozeItem } from '@/features/Routines/snoozes/components/SnoozeItem';
import { listCell } from '@/platform/listCell';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ChecklistHistoryMatrixV2 } from '../components/details/ChecklistHistoryMatrixV2';
import { HistorySectionItemV2 } from '../components/details/HistorySectionItemV2';
import { PastRoutine } from '../components/details/PastRoutine';
import { MenuCategory } from '../components/MenuCategory';
import { RoutineFacts } from '../components/RoutineFacts';
import { useSectionInSight } from '../components/useSectionInSight';
import { getPastRows, type TPastRow } from '../pastQuestions';
import { selectSnoozeByCheckListIdHistory } from '../selectors';
import type { THistoryChecklist, THistoryKey } from '../types';

type TProps = THistoryKey & { checklistId: number; countryIsoCode?: string };

/** A past dynamic routine to read: all its sections in one list. */
export const ChecklistHistoryDetailsV2 = ({ checklistId, storeId, countryIsoCode }: TProps) => (
  <PastRoutine id={checklistId} storeId={storeId}>
    {(routine) => <Sections routine={routine} countryIsoCode={countryIsoCode} />}
  </PastRoutine>
);

type TSectionsProps = { routine: THistoryChecklist; countryIsoCode?: string };

/**
 * A component of its own because it uses hooks that need the routine, which is there only once
 * PastRoutine calls its child function.
 */
function Sections({ routine, countryIsoCode }: TSectionsProps) {
  // The shared empty array keeps the same identity between renders. A literal [] as the default
  // would be new each time and make useMemo build the rows again.
  const { id, name, description, details, sections = emptyArray } = routine;
  const { bottom } = useSafeAreaInsets();
  const rows = useMemo(() => getPastRows(sections), [sections]);
  // The hook must get the very rows that the list draws. The menu counts by place in sections, and
  // so does a row's sectionIndex, even where a section without content has given no row.
  const { listProps, selectedIndex, goTo } = useSectionInSight(rows);
  // The description needs both texts here, unlike in the header of the tabbed screen, where one is
  // enough. The row's kind serves as FlashList's item type, so a recycled view is reused for a row
  // of the same kind. The bottom inset is added as padding inside the list, so the last row can be
  // scrolled clear of it.
  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <View style={styles.facts}>
          <RoutineFacts {...routine} countryIsoCode={countryIsoCode} />
          {description && details && (
            <View style={styles.description}>
              <DescriptionWithDetails
                description={description}
                detailsTitle={name}
                detailsText={details}
              />
            </View>
          )}
        </View>
      </View>
      <MenuCategory
        selectedIndex={selectedIndex}
        onPress={({ index }) => goTo(index)}
        data={sections.map((section, index) => ({ value: section.id, index, label: section.name }))}
        isShow={false}
        checklistId={id}
      />
      <FlashList
        {...listCell}
        {...listProps}
        data={rows}
        keyExtractor={({ key }) => key}
        getItemType={({ kind }) => kind}
        renderItem={({ item }) => <PastRow row={item} />}
        ListHeaderComponent={SnoozeItemsHistory}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[FORM_COLUMN, { paddingBottom: bottom }]}
      />
    </View>
  );
}

/**
 * Narrows the row by its kind: once sections and groups have returned, what is left is a question.
 * A new kind in TPastRow needs its own branch before that point.
 */
function PastRow({ row }: { row: TPastRow }) {
  if (row.kind === 'section') {
    return (
      <BaseText role="heading" style={styles.sectionName}>
        {row.name}
      </BaseText>
    );
  }
  if (row.kind === 'group') {
    return (
      <View style={styles.row}>
        <ChecklistHistoryMatrixV2 group={row.group} />
      </View>
    );
  }
  const { item, title, isFirst } = row;
  // Set for a follow-up, which gets a header that refers to its parent question.
  const parentItemId = item.dependency?.parentItemId;
  // The gap above goes to questions that are neither follow-ups nor first in their section. With
  // "Fridge?", "1. Moved?", "2. Called?" and "Freezer?", only "Freezer?" gets it, so follow-ups
  // stay joined to the question they belong to.
  return (
    <View style={[styles.row, !parentItemId && !isFirst && styles.apart]}>
      {parentItemId && (
        <HeaderFollowUpQuestion parentItemId={parentItemId} itemId={item.id} isHistory />
      )}
      <HistorySectionItemV2 item={item} title={title} hasLine={false} />
    </View>
  );
}

/** The questions that were put off. */
const SnoozeItemsHistory = () =>
  useSelector(selectSnoozeByCheckListIdHistory).map(({ id, name, snooze, snoozeOptions }) => (
    <SnoozeItem
      key={id}
      name={name}
      snooze={snooze}
      snoozeOptions={snoozeOptions}
      isDisabled
      isHistory
    />
  ));

/**
 * The screen is grey and the rows are white, so the margin of "apart" shows as a grey strip
 * between questions.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  header: { backgroundColor: colors.white },
  facts: { ...FORM_COLUMN, padding: GRID_OFFSET_HORIZONTAL },
  description: { marginTop: 16 },
  sectionName: {
    ...fonts.BOLD_18_26,
    paddingTop: 16,
    paddingBottom: 8,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  row: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
  apart: { marginTop: 8 },
});
