import { FlatList, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import type { TSectionScreenProps } from '@/components/tabs/SectionsTabNavigator';
import { ChecklistItem } from '@/features/RoutineInputs/components/ChecklistItem';
import { ChecklistMatrix } from '@/features/RoutineInputs/components/ChecklistMatrix';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { selectChecklistSection } from '../../selectors';
import type { TChecklistGroup, TChecklistItem } from '../../types';
import { NextSection } from './NextSection';
import { RoutineProgress } from './RoutineProgress';
import { SubmitButton } from './SubmitButton';

/** How many screens of questions are there at a time, the visible one among them. */
const SCREENS_BUILT = 7;

const isGroup = (row: TChecklistItem | TChecklistGroup): row is TChecklistGroup => 'items' in row;

/** All questions of one section, with the button that submits the routine below them. */
export function SectionQuestions({
  checklistId,
  sectionId,
  isOverdue = false,
  successRoutine = false,
  openSection,
}: TSectionScreenProps) {
  const section = useSelector((state: Parameters<typeof selectChecklistSection>[0]) =>
    selectChecklistSection(state, checklistId, sectionId),
  );
  if (!section) return null;
  const { name, description, details, items = [], groups = [] } = section;
  return (
    <FlatList
      data={[...items, ...groups]}
      keyExtractor={(row) => `${isGroup(row) ? 'group' : 'item'}${row.id}`}
      renderItem={({ item: row }) =>
        isGroup(row) ? (
          <ChecklistMatrix
            {...row}
            name={row.description ?? row.name}
            checklistId={checklistId}
            sectionId={sectionId}
          />
        ) : (
          <ChecklistItem item={row} checklistId={checklistId} sectionId={sectionId} />
        )
      }
      windowSize={SCREENS_BUILT}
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
      style={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  content: { padding: GRID_OFFSET_HORIZONTAL },
  description: { marginBottom: 12 },
  end: { gap: 8, marginTop: 8 },
  progress: { flexDirection: 'row', alignItems: 'center', minHeight: 32 },
});
