/*
 * Draws one question of a matrix as a narrow cell with its own status icon, title, input and
 * attachments bar. The stored question and its address go through useChecklistItem, whose item,
 * context and answer callback feed the parts below. Validation warnings are passed up to the group
 * under the question's id; the cell's own icon shows only loading, failure and completion.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { CHECKLIST_ITEM_TYPE_TEMPERATURE } from '@/features/Routines/questions/constants';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { fonts } from '@/theme/fonts';
import { AttachmentsBarView } from './AttachmentsBarView';
import { AnswerInput } from './inputs/AnswerInput';
import { QuestionContext } from './inputs/question';
import { StatusIcon } from './StatusIcon';
import { Tag } from './Tag';
import { type TAddress, useChecklistItem } from './useChecklistItem';

type TProps = TAddress & {
  item: TChecklistItem;
  /**
   * Should keep its identity between renders: a new function each time would defeat the memo here
   * and rebuild setWarning.
   */
  setValidationWarning: (itemId: number, isWarning: boolean) => void;
};

/** One cell of a matrix. Only temperatures are answered there. */
export const ChecklistMatrixItem = memo(function ChecklistMatrixItem({
  item: stored,
  setValidationWarning,
  ...address
}: TProps) {
  const { item, meta, context, answer, ...question } = useChecklistItem(stored, address);
  const { id, type, tagName, matrixQuestionTitle } = item;
  // Binds the question's id, because the input reports only whether there is a warning, and the
  // group needs to know whose it is.
  const setWarning = useCallback(
    (isWarning: boolean) => setValidationWarning(id, isWarning),
    [setValidationWarning, id],
  );
  return (
    <QuestionContext value={context}>
      <View style={styles.cell}>
        {tagName ? <Tag label={tagName} /> : null}
        <View style={styles.heading}>
          <StatusIcon
            isLoading={question.isLoading}
            hasWarning={question.hasFailed}
            isItemCompleted={question.isCompleted}
          />
          <BaseText style={styles.title}>{matrixQuestionTitle}</BaseText>
        </View>
        {type.name === CHECKLIST_ITEM_TYPE_TEMPERATURE && (
          <AnswerInput
            item={item}
            onSubmit={answer}
            setValidationWarning={setWarning}
            isMatrixItem
          />
        )}
        <AttachmentsBarView
          item={item}
          routineItemMeta={meta}
          errorMessage={question.errorMessage}
          note={question.note}
          onCorrectiveActionsPress={question.openCorrectiveActions}
        />
      </View>
    </QuestionContext>
  );
});

/**
 * Two cells of 48% fit side by side and leave 4% between them. flexShrink lets a long title wrap
 * beside the icon instead of running out of the cell.
 */
const styles = StyleSheet.create({
  cell: { gap: 8, width: '48%' },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, minHeight: 24 },
  title: { ...fonts.BOLD_14_24, flexShrink: 1 },
});
