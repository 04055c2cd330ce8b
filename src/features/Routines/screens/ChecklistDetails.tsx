/*
 * Shows one routine, named by the route's parameters, as a navigator with a tab for each section,
 * and shows `RoutineGone` instead once the routine isn't open any more. The parameters go to
 * `useFreshRoutine`, while the screen itself reads the routine from the store through selectors.
 * The tabs are fixed when the screen mounts; completeness and openness are followed as they
 * change.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { useIsTransitionOver } from '@/components/hooks/useIsTransitionOver';
import { useSelected } from '@/components/hooks/useSelected';
import { SectionsTabNavigator } from '@/components/tabs/SectionsTabNavigator';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { colors } from '@/theme/colors';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { ChecklistDetailsHeader } from '../components/details/ChecklistDetailsHeader';
import { SectionQuestions } from '../components/details/SectionQuestions';
import { SectionTab } from '../components/details/SectionTab';
import { RoutineGone } from '../components/RoutineGone';
import { useFreshRoutine } from '../lists/hooks';
import {
  selectChecklistSections,
  selectIsAllItemsCompletedV2,
  selectIsRoutineOpen,
} from '../lists/selectors';
import { useIsGone } from '../submissions/hooks';
import type { TRoutinesParams } from '../types';

/**
 * Taken from the selector, so the store's type follows whatever part of the state the selector
 * needs.
 */
type TState = Parameters<typeof selectChecklistSections>[0];

/** Fills in one routine: a tab for each of its sections. */
export const ChecklistDetails = memo(function ChecklistDetails() {
  const { params } = useRoute<RouteProp<TRoutinesParams, 'CHECKLIST_DETAILS'>>();
  const { id, storeId, isOverdue = false, successRoutine = false } = params;
  useFreshRoutine(params);
  const isTransitionOver = useIsTransitionOver();
  useToggleTabBottomNavigation(false);
  const isComplete = useSelected(selectIsAllItemsCompletedV2, id);

  // The tabs stay as they were when the routine was opened.
  const store = useStore<TState>();
  // The function runs on the first render only and reads the store without subscribing. Sections
  // that change later don't rebuild the navigator under the user's hands.
  const [sections] = useState(() =>
    selectChecklistSections(store.getState(), id).map((section) => ({
      sectionId: section.id,
      name: section.name.toUpperCase(),
    })),
  );

  // Logs when the routine becomes complete, and also on opening one that is complete already. If
  // an answer is undone and given again, it logs once more.
  useEffect(() => {
    if (isComplete) logEvent(ECustomEvents.RoutineFormCompletedItems);
  }, [isComplete]);

  const isGone = useIsGone(useSelected(selectIsRoutineOpen, id));
  // Has to stay below all the hooks: React needs the same hooks in the same order on each render.
  if (isGone) return <RoutineGone />;
  return (
    <View style={styles.screen}>
      {isTransitionOver && (
        <SectionsTabNavigator
          sectionsNavigationConfig={sections}
          checklistId={id}
          storeId={storeId}
          successRoutine={successRoutine}
          isOverdue={isOverdue}
          renderHeader={() => (
            <ChecklistDetailsHeader id={id} isOverdue={isOverdue} earnsPoints={!successRoutine} />
          )}
          TabComponent={SectionTab}
          ScreenComponent={SectionQuestions}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
