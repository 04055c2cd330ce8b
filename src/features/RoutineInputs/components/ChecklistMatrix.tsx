/*
 * Draws a group of questions as a grid under a heading whose icon sums up the questions that are
 * asked. One test, isAsked, decides both what the icon counts and which cells are drawn, while the
 * details text takes in all items. Cells report validation warnings upwards by item id, and the
 * ids are kept here. Without a store id the heading still shows, but no cells.
 */
import { memo, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { isItemCompleted } from '@/features/Routines/questions/rules';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { colors } from '@/theme/colors';
import { TOTAL_MATRIX_QUESTION_ITEM_EACH_LINE as CELLS } from '../constants';
import { isUnasked } from '../rules';
import { CheckListMatrixTemperatureToggle } from './CheckListMatrixTemperatureToggle';
import { ChecklistMatrixItem } from './ChecklistMatrixItem';
import { DescriptionDetailWithMoreAction } from './DescriptionDetailWithMoreAction';
import { StatusIcon } from './StatusIcon';

type TProps = {
  /** The group's. */
  id: number;
  checklistId: number;
  sectionId: number;
  name?: string;
  /**
   * This is the heading text, while name is the title of the details. If it is empty or null, a
   * text with the group's id takes its place.
   */
  description?: string | null;
  /**
   * Empty parts are dropped before joining, so no blank blocks appear: "Check all" with one item
   * "No. 1" detailed "Top shelf" gives "Check all", an empty line, "No. 1" and "Top shelf".
   */
  detail?: string | null;
  items: TChecklistItem[];
};

/** What there is to know of a group and of each of its questions. */
export const joinDetails = (detail: string | null | undefined, items: readonly TChecklistItem[]) =>
  [
    detail,
    ...items.map(({ matrixQuestionTitle, details }) =>
      details ? `${matrixQuestionTitle ?? ''}\n${details}` : '',
    ),
  ]
    .filter(Boolean)
    .join('\n\n');

/** Like questions, side by side under one heading. */
export const ChecklistMatrix = memo(function ChecklistMatrix({
  id,
  checklistId,
  sectionId,
  name,
  description,
  detail,
  items,
}: TProps) {
  const storeId = useSelector(selectAssignedStoreId);
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  // Ids of questions with a validation warning. An id may outlast its question being asked; the
  // icon then ignores it, as it looks through asked items only.
  const [warnings, setWarnings] = useState<readonly number[]>([]);
  // Keeps one identity for the life of the matrix, so it gives the memoised cells no reason to
  // render again.
  const setValidationWarning = useCallback((itemId: number, isWarning: boolean) => {
    setWarnings((before) => {
      // Taking the id out first prevents duplicates: [1, 3] stays [1, 3] when 3 warns again, and
      // becomes [3] when 1 is cleared.
      const others = before.filter((other) => other !== itemId);
      return isWarning ? [...others, itemId] : others;
    });
  }, []);

  const isAsked = (item: TChecklistItem) => !isDynamic || !isUnasked(item);
  // Feeds the icon only. The lines below are cut from all items and filtered afterwards: if CELLS
  // were 2, items 1 to 5 would give [1, 2], [3, 4], [5], and with 1 and 2 unasked the first line
  // would go while 3 and 4 stayed together.
  const asked = items.filter(isAsked);
  // Every question keeps its place, whichever of the others are asked.
  const lines = items
    .flatMap((_, index) => (index % CELLS === 0 ? [items.slice(index, index + CELLS)] : []))
    .filter((line) => line.some(isAsked));
  return (
    <View style={[styles.matrix, !isDynamic && styles.border]}>
      <View style={styles.heading}>
        <StatusIcon
          isLoading={asked.some(({ isUploading }) => isUploading)}
          hasWarning={asked.some((item) => item.isUploadFailed || warnings.includes(item.id))}
          isItemCompleted={asked.every(isItemCompleted)}
        />
        <View style={styles.description}>
          <DescriptionDetailWithMoreAction
            description={description || `Unnamed item with id: ${id}`}
            detailsTitle={name}
            detailsText={joinDetails(detail, items)}
          />
        </View>
      </View>
      <CheckListMatrixTemperatureToggle />
      <View style={styles.cells}>
        {storeId
          ? lines.flatMap((line, index) => [
              index > 0 && (
                <ListItemSeparator
                  key={`above ${line[0]?.id}`}
                  hasPaddingHorizontal={false}
                  containerStyle={styles.separator}
                />
              ),
              // All cells have one parent: they move up while the user types in one of them.
              ...line
                .filter(isAsked)
                .map((item) => (
                  <ChecklistMatrixItem
                    key={item.id}
                    item={item}
                    storeId={storeId}
                    checklistId={checklistId}
                    sectionId={sectionId}
                    groupId={id}
                    setValidationWarning={setValidationWarning}
                  />
                )),
            ])
          : null}
      </View>
    </View>
  );
});

/**
 * Cells and separators share one wrapping row. The separator's full width forces a break, so the
 * next line of cells starts below it.
 */
const styles = StyleSheet.create({
  matrix: { gap: 12, paddingVertical: 12 },
  border: { borderTopWidth: 1, borderTopColor: colors.gray200 },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  description: { flex: 1 },
  cells: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 12 },
  separator: { width: '100%' },
});
