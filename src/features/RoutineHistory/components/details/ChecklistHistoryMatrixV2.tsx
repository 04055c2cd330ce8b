/*
 * Shows a group of like questions from a past routine, for reading only. The items are cut into
 * lines, and each line is drawn as a row of cells with a separator before all but the first. A
 * heading above them sums up whether the group was answered. Each Cell hands the name of its
 * question to the components inside it through QuestionContext.
 */
import { Fragment, memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { AttachmentsBarView } from '@/features/RoutineInputs/components/AttachmentsBarView';
import { CheckListMatrixTemperatureToggle } from '@/features/RoutineInputs/components/CheckListMatrixTemperatureToggle';
import { joinDetails } from '@/features/RoutineInputs/components/ChecklistMatrix';
import { useChecklistCorrectiveActions } from '@/features/RoutineInputs/components/correctiveActions/useChecklistCorrectiveActions';
import { AnswerInput } from '@/features/RoutineInputs/components/inputs/AnswerInput';
import { QuestionContext } from '@/features/RoutineInputs/components/inputs/question';
import { Tag } from '@/features/RoutineInputs/components/Tag';
import { TOTAL_MATRIX_QUESTION_ITEM_EACH_LINE as CELLS } from '@/features/RoutineInputs/constants';
import { CHECKLIST_ITEM_TYPE_TEMPERATURE } from '@/features/Routines/questions/constants';
import type { TChecklistGroup, TChecklistItem } from '@/features/Routines/questions/types';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { wasAsked } from '../../pastQuestions';
import { isChecklistHistoryItemCompleted } from '../../selectors';
import { AnsweredMark } from './AnsweredMark';

/** A group of like questions of a past routine. */
export const ChecklistHistoryMatrixV2 = memo(function ChecklistHistoryMatrixV2({
  group: { description, detail, items },
}: {
  group: TChecklistGroup;
}) {
  // Keeps only the indexes at which a line starts. If CELLS were 2, five items would give slices
  // from 0, 2 and 4, the last with a single item; an empty group gives no lines.
  const lines = items.flatMap((_, index) =>
    index % CELLS === 0 ? [items.slice(index, index + CELLS)] : [],
  );
  // Items that were not asked do not count against the group. If none was asked, `every` runs on
  // an empty array and gives true, so the group is marked as answered.
  return (
    <View style={styles.matrix}>
      <View style={styles.heading}>
        <AnsweredMark isAnswered={items.filter(wasAsked).every(isChecklistHistoryItemCompleted)} />
        <View style={styles.description}>
          <DescriptionWithDetails
            description={description ?? undefined}
            descriptionStyle={styles.title}
            detailsTitle={detail ?? undefined}
            detailsText={joinDetails(detail, items)}
          />
        </View>
      </View>
      <CheckListMatrixTemperatureToggle />
      {lines.map((line, index) => (
        <Fragment key={line[0]?.id}>
          {index > 0 && <ListItemSeparator hasPaddingHorizontal={false} />}
          <View style={styles.line}>
            {line.map((item) => (
              <Cell key={item.id} item={item} />
            ))}
          </View>
        </Fragment>
      ))}
    </View>
  );
});

function Cell({ item }: { item: TChecklistItem }) {
  const openCorrectiveActions = useChecklistCorrectiveActions();
  const { name, type, tagName, matrixQuestionTitle } = item;
  // Memoised because a new object on each render would make everything that reads this context
  // render again.
  const question = useMemo(() => ({ name }), [name]);
  // Only a temperature question gets an answer input, and that one is readOnly; each type shows
  // its title and the attachments bar, through which the corrective actions of the item are
  // opened.
  return (
    <QuestionContext value={question}>
      <View style={styles.cell}>
        {tagName ? <Tag label={tagName} /> : null}
        <BaseText style={fonts.BOLD_14_24}>{matrixQuestionTitle}</BaseText>
        {type.name === CHECKLIST_ITEM_TYPE_TEMPERATURE && (
          <AnswerInput item={item} readOnly isMatrixItem />
        )}
        <AttachmentsBarView
          item={item}
          onCorrectiveActionsPress={() => openCorrectiveActions(item)}
        />
      </View>
    </QuestionContext>
  );
}

/**
 * At 48 percent two cells fill a line and space-between leaves 4 percent between them; a single
 * last cell stays at the left. The width has to fit the number of cells in a line, so a change of
 * CELLS needs one here too.
 */
const styles = StyleSheet.create({
  matrix: {
    gap: 12,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: colors.gray200,
  },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  description: { flex: 1 },
  title: { color: colors.gray600 },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  cell: { gap: 8, width: '48%' },
});
