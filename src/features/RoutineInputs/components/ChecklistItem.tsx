/*
 * Draws one routine question as a row: tag, status icon, title with details, answer input and
 * attachments bar. The memoised outer component reads the store id from Redux and hands it, with
 * the props, to a keyed inner component. That one gives the stored item and its address to
 * useChecklistItem, draws from the item that comes back and shares the returned context with
 * everything inside the row. Validation warnings travel the other way, from the answer input into
 * local state and on to the icon.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { selectDependentIdsByIdParent } from '@/features/Routines/dynamic/selectors';
import { setKeyWithIds } from '@/features/Routines/questions/keys';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import type { TChecklistsState } from '@/features/Routines/types';
import { colors } from '@/theme/colors';
import { ROW_COLUMN } from '@/theme/metrics';
import { AttachmentsBarView } from './AttachmentsBarView';
import { DescriptionDetailWithMoreAction } from './DescriptionDetailWithMoreAction';
import { AnswerInput } from './inputs/AnswerInput';
import { QuestionContext } from './inputs/question';
import { StatusIcon } from './StatusIcon';
import { Tag } from './Tag';
import { useChecklistItem } from './useChecklistItem';

type TProps = {
  item: TChecklistItem;
  checklistId: number;
  sectionId: number;
  /** The question whose answer has led to this one: its follow-ups are numbered. */
  parentItemId?: number;
  onPressSnooze?: () => void;
};

/** One question of a routine with its answer. Draws nothing without an assigned restaurant. */
export const ChecklistItem = memo(function ChecklistItem(props: TProps) {
  const storeId = useSelector(selectAssignedStoreId);
  const { item, checklistId, sectionId } = props;
  // Lists reuse their rows: another question must not inherit what this one remembers.
  const key = setKeyWithIds(storeId, checklistId, sectionId, item.id);
  // The check also narrows the id to a number, which Question requires. A changed key mounts a new
  // Question, so its warning starts again at false.
  return storeId ? <Question key={key} {...props} storeId={storeId} /> : null;
});

/**
 * Whatever is not named here lands in address and goes to useChecklistItem: a prop added to TProps
 * does too, unless it is taken out first.
 */
function Question({
  item: stored,
  parentItemId,
  onPressSnooze,
  ...address
}: TProps & { storeId: number }) {
  const { checklistId, sectionId } = address;
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  // Without a parent, or with dynamic routines off, there is no list and so no number. The
  // parent's key is made without the store id, unlike the React key above.
  const followUps = useSelector((state: { checklists: TChecklistsState; profile: TUserProfile }) =>
    parentItemId && isDynamic
      ? selectDependentIdsByIdParent(state, setKeyWithIds(checklistId, sectionId, parentItemId))
      : undefined,
  );
  const { item, meta, context, answer, ...question } = useChecklistItem(stored, address);
  const [hasWarning, setHasWarning] = useState(false);

  const { id, name, details, tagName } = item;
  // A missing list and an id not in the list both give -1 + 1 = 0, which means no number. With
  // follow-ups [7, 9] and id 9, the index is 1, the position 2 and the title starts with "2. ".
  const position = (followUps?.indexOf(id) ?? -1) + 1;
  const title = position > 0 ? `${position}. ${name}` : name;
  return (
    <QuestionContext value={context}>
      <View style={styles.row}>
        <View style={[styles.header, !isDynamic && styles.line]}>
          {tagName ? <Tag label={tagName} /> : null}
          <View style={styles.title}>
            <StatusIcon
              isLoading={question.isLoading}
              hasWarning={hasWarning || question.hasFailed}
              isItemCompleted={question.isCompleted}
            />
            <View style={styles.description}>
              <DescriptionDetailWithMoreAction
                description={title || `Unnamed item with id: ${id}`}
                detailsTitle={title}
                detailsText={details ?? undefined}
                onPressSnooze={onPressSnooze}
              />
            </View>
          </View>
        </View>
        <View style={styles.answer}>
          <AnswerInput item={item} onSubmit={answer} setValidationWarning={setHasWarning} />
          <AttachmentsBarView
            item={item}
            routineItemMeta={meta}
            errorMessage={question.errorMessage}
            note={question.note}
            onCorrectiveActionsPress={question.openCorrectiveActions}
          />
        </View>
      </View>
    </QuestionContext>
  );
}

/**
 * ROW_COLUMN is spread first so that the keys after it win, as flexDirection does in title.
 */
const styles = StyleSheet.create({
  row: { gap: 10, paddingBottom: 12 },
  header: { gap: 8, paddingTop: 12 },
  line: { borderTopWidth: 1, borderTopColor: colors.gray200 },
  description: { flex: 1 },
  answer: { ...ROW_COLUMN, gap: 10 },
  title: { ...ROW_COLUMN, flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
});
