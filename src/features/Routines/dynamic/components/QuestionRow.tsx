/*
 * Draws one row of a routine's list and picks the component by the row's kind. The row carries
 * just ids: the title and the group look up their own data in the store, so an answer needn't
 * change the props here and the memo can skip the redraw. The list of open questions uses the same
 * row with a flag that narrows groups and hides follow-ups.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { BaseText } from '@/components/text/BaseText';
import { CheckListItemContainer } from '@/features/RoutineInputs/components/CheckListItemContainer';
import { SpacingBand } from '@/features/RoutineInputs/components/SpacingBand';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { setKeyWithIds } from '../../questions/keys';
import type { TQuestionRow } from '../questionRows';
import { selectSectionByIdV2 } from '../selectors';
import { QuestionGroup } from './QuestionGroup';

type TState = Parameters<typeof selectSectionByIdV2>[0];

type TProps = {
  row: TQuestionRow;
  checklistId: number;
  /** The first under the title of its section. */
  isFirst?: boolean;
  /** Among open questions only: out of its place, and without its answered neighbours. */
  isAlone?: boolean;
};

/** A section's title, a question, or a group of questions. */
export const QuestionRow = memo(function QuestionRow({
  row: { kind, id, sectionId },
  checklistId,
  isFirst = false,
  isAlone = false,
}: TProps) {
  // In a row of this kind the id is the section's own, so routine 12 and section 3 give the key
  // 12_3.
  if (kind === 'section') return <SectionTitle sectionKey={setKeyWithIds(checklistId, id)} />;
  return (
    <View style={styles.row}>
      {kind === 'question' ? (
        <CheckListItemContainer
          checklistId={checklistId}
          sectionId={sectionId}
          itemId={id}
          isFirstItem={isFirst}
          isHideFollowUp={isAlone}
        />
      ) : (
        <>
          {!isFirst && <SpacingBand />}
          <QuestionGroup
            checklistId={checklistId}
            sectionId={sectionId}
            groupId={id}
            isOpenOnly={isAlone}
          />
        </>
      )}
    </View>
  );
});

function SectionTitle({ sectionKey }: { sectionKey: string }) {
  // Selecting the name alone keeps the title from redrawing when something else in the section
  // changes. A section that isn't in the store gives an empty title.
  const name = useSelector((state: TState) => selectSectionByIdV2(state, sectionKey)?.name);
  return (
    <BaseText role="heading" style={styles.title}>
      {name}
    </BaseText>
  );
}

const styles = StyleSheet.create({
  title: {
    ...fonts.BOLD_18_26,
    paddingTop: 16,
    paddingBottom: 8,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  row: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
});
