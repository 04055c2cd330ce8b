/*
 * Renders one answered question for reading: a header with tag, mark and description, and under it
 * the read-only input and the attachments. The title goes two ways, as text into the header and
 * through `QuestionContext` to whatever below reads the question's name. The component is
 * memoised, so it renders again for a new `item` object, but not for one that was changed in
 * place.
 */
import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { AttachmentsBarView } from '@/features/RoutineInputs/components/AttachmentsBarView';
import { useChecklistCorrectiveActions } from '@/features/RoutineInputs/components/correctiveActions/useChecklistCorrectiveActions';
import { AnswerInput } from '@/features/RoutineInputs/components/inputs/AnswerInput';
import { QuestionContext } from '@/features/RoutineInputs/components/inputs/question';
import { Tag } from '@/features/RoutineInputs/components/Tag';
import { hasAnswer } from '@/features/Routines/questions/rules';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { colors } from '@/theme/colors';
import { ROW_COLUMN } from '@/theme/metrics';
import { AnsweredMark } from './AnsweredMark';

type TProps = {
  item: TChecklistItem;
  /** In place of the question's name. */
  title?: string;
  /** A line sets it off from the question above. */
  hasLine?: boolean;
};

/** One question of a past routine, with its answer in the input that took it. */
export const HistorySectionItemV2 = memo(function HistorySectionItemV2({
  item,
  title = item.name,
  hasLine = true,
}: TProps) {
  // The hook must run on each render, but the function it returns is called only on a press, with
  // this item.
  const openCorrectiveActions = useChecklistCorrectiveActions();
  // A context value built anew on each render would make all its readers render again; this one
  // changes only with the title. The title falls back to the item's name when it is undefined, not
  // when it is an empty string.
  const question = useMemo(() => ({ name: title }), [title]);
  // An empty or null `tagName` draws no tag, and null `details` become undefined further down.
  const { tagName, details } = item;
  return (
    <QuestionContext value={question}>
      <View style={styles.row}>
        <View style={[styles.header, hasLine && styles.line]}>
          {tagName ? <Tag label={tagName} /> : null}
          <View style={styles.title}>
            <AnsweredMark isAnswered={hasAnswer(item)} />
            <View style={styles.description}>
              <DescriptionWithDetails
                description={title}
                detailsTitle={title}
                detailsText={details ?? undefined}
              />
            </View>
          </View>
        </View>
        <View style={styles.answer}>
          <AnswerInput item={item} readOnly />
          <AttachmentsBarView
            item={item}
            onCorrectiveActionsPress={() => openCorrectiveActions(item)}
          />
        </View>
      </View>
    </QuestionContext>
  );
});

/**
 * `line` adds only the border: the padding above the header stays without it, so rows keep their
 * spacing. Header title and answer both spread `ROW_COLUMN`, which keeps them in the same column.
 */
const styles = StyleSheet.create({
  row: { gap: 10, paddingBottom: 12 },
  header: { gap: 8, paddingTop: 12 },
  line: { borderTopWidth: 1, borderTopColor: colors.gray200 },
  title: { ...ROW_COLUMN, flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  description: { flex: 1 },
  answer: { ...ROW_COLUMN, gap: 10 },
});
