/*
 * Lists the questions of one section, then its groups, with the description above and the
 * progress, the way to the next section and the submit button below. The list itself subscribes
 * only to ids and the section's texts. Each row gets an id and reads its record from the store, so
 * an answer reaches its row without passing through the list. A section that isn't in the store
 * draws nothing.
 */
import { memo, useMemo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { useSelected } from '@/components/hooks/useSelected';
import type { TSectionScreenProps } from '@/components/tabs/SectionsTabNavigator';
import { ChecklistItem } from '@/features/RoutineInputs/components/ChecklistItem';
import { ChecklistMatrix } from '@/features/RoutineInputs/components/ChecklistMatrix';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { selectChecklistSection, selectChecklistSectionItemById } from '../../lists/selectors';
import { NextSection } from './NextSection';
import { RoutineProgress } from './RoutineProgress';
import { SubmitButton } from './SubmitButton';

/** How many screens of questions are there at a time, the visible one among them. */
const SCREENS_BUILT = 7;
/** As many as a screen shows: the others follow once these are there. */
const QUESTIONS_AT_FIRST = 5;

type TState = Parameters<typeof selectChecklistSection>[0];
type TRowProps = { checklistId: number; sectionId: number; id: number };

// Each reads its own record: an answer draws one of them, and not the list.

const Question = memo(function Question({ id, ...section }: TRowProps) {
  const { checklistId, sectionId } = section;
  // A row can be there when its record no longer is, and then draws nothing.
  const item = useSelected(selectChecklistSectionItemById, checklistId, sectionId, id);
  return item ? <ChecklistItem item={item} {...section} /> : null;
});

const Group = memo(function Group({ id, ...section }: TRowProps) {
  const { checklistId, sectionId } = section;
  // `find` returns the stored group itself, so the row is drawn again only when the store holds
  // another object for it. A group changed in place wouldn't show.
  const group = useSelector((state: TState) =>
    selectChecklistSection(state, checklistId, sectionId)?.groups?.find((one) => one.id === id),
  );
  // The spread comes first, so that a description replaces the group's own name as the title.
  return group ? (
    <ChecklistMatrix {...group} name={group.description ?? group.name} {...section} />
  ) : null;
});

/**
 * The default covers a missing list, not null.
 */
const idsOf = (rows: readonly { id: number }[] = []) => rows.map(({ id }) => id);

/** All questions of one section, with the button that submits the routine below them. */
export function SectionQuestions({
  checklistId,
  sectionId,
  isOverdue = false,
  successRoutine = false,
  openSection,
}: TSectionScreenProps) {
  const select = (state: TState) => selectChecklistSection(state, checklistId, sectionId);
  // `idsOf` builds a new array each time, so without `shallowEqual` any change in the store would
  // draw the list again. With it the earlier array is kept while the ids and their order are the
  // same, which keeps `rows` the same too.
  const itemIds = useSelector((state: TState) => idsOf(select(state)?.items), shallowEqual);
  const groupIds = useSelector((state: TState) => idsOf(select(state)?.groups), shallowEqual);
  // The prefixes keep keys apart if an item and a group share an id: 7 becomes `item7` and
  // `group7`.
  const rows = useMemo(
    () => [
      ...itemIds.map((id) => ({ key: `item${id}`, id, Row: Question })),
      ...groupIds.map((id) => ({ key: `group${id}`, id, Row: Group })),
    ],
    [itemIds, groupIds],
  );
  const name = useSelector((state: TState) => select(state)?.name);
  const description = useSelector((state: TState) => select(state)?.description);
  const details = useSelector((state: TState) => select(state)?.details);
  // Has to stay below the hooks, which must run in the same order on each render. An empty name
  // still counts as a section.
  if (name === undefined) return null;
  // With taps persisted as "handled", a button reacts to the first press while the keyboard is
  // open, instead of that press only closing it. Submitting straight from a field needs this.
  return (
    <FlatList
      data={rows}
      keyExtractor={({ key }) => key}
      renderItem={({ item: { id, Row } }) => (
        <Row id={id} checklistId={checklistId} sectionId={sectionId} />
      )}
      windowSize={SCREENS_BUILT}
      initialNumToRender={QUESTIONS_AT_FIRST}
      ListHeaderComponent={
        description || details ? (
          <View style={styles.description}>
            <DescriptionWithDetails
              description={description ?? undefined}
              detailsTitle={name}
              detailsText={details ?? undefined}
            />
          </View>
        ) : undefined
      }
      ListFooterComponent={
        <View style={styles.end}>
          <View style={styles.progress}>
            <RoutineProgress id={checklistId} hasBar={false} />
            <NextSection
              checklistId={checklistId}
              sectionId={sectionId}
              openSection={openSection}
            />
          </View>
          <SubmitButton
            checklistId={checklistId}
            isOverdue={isOverdue}
            isSuccessRoutine={successRoutine}
          />
        </View>
      }
      keyboardShouldPersistTaps="handled"
      style={styles.content}
    />
  );
}

/**
 * The minimum height holds the progress row open when there is no button to the next section.
 */
const styles = StyleSheet.create({
  content: { ...FORM_COLUMN, padding: GRID_OFFSET_HORIZONTAL },
  description: { marginBottom: 12 },
  end: { gap: 8, marginTop: 8 },
  progress: { flexDirection: 'row', alignItems: 'center', minHeight: 32 },
});
