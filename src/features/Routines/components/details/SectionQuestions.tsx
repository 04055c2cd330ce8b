import { FlatList, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import type { TSectionScreenProps } from '@/components/tabs/SectionsTabNavigator';
import { ChecklistItem } from '@/features/RoutineInputs/components/ChecklistItem';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { selectChecklistSection } from '../../selectors';
import { SubmitButton } from './SubmitButton';

/** All questions of one section, with the button that submits the routine below them. */
export function SectionQuestions({
  checklistId,
  sectionId,
  isOverdue = false,
  successRoutine = false,
}: TSectionScreenProps) {
  const section = useSelector((state: Parameters<typeof selectChecklistSection>[0]) =>
    selectChecklistSection(state, checklistId, sectionId),
  );
  if (!section) return null;
  const { name, description, details, items } = section;
  return (
    <FlatList
      data={items}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <ChecklistItem item={item} checklistId={checklistId} sectionId={sectionId} />
      )}
      ListHeaderComponent={
        description || details ? (
          <DescriptionWithDetails
            description={description ?? undefined}
            detailsTitle={name}
            detailsText={details ?? undefined}
          />
        ) : undefined
      }
      ListFooterComponent={
        <SubmitButton
          checklistId={checklistId}
          isOverdue={isOverdue}
          isSuccessRoutine={successRoutine}
        />
      }
      style={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  content: { padding: GRID_OFFSET_HORIZONTAL },
});
