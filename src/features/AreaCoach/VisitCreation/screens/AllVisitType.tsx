import { useMemo } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelected } from '@/components/hooks/useSelected';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { VisitTypes } from '../../Visits/components/VisitTypes';
import { EOtherVisitTypes, EVisitTypePermission } from '../../Visits/constants';
import { navigateToVisitCreation, useStartVisit } from '../../Visits/hooks';
import { selectAllVisitTypes } from '../../Visits/selectors';

/** Every kind of visit that the coach may start. A Smart Visit has a way of its own. */
export function AllVisitType() {
  useToggleTabBottomNavigation();
  const { bottom } = useSafeAreaInsets();
  const types = useSelected(selectAllVisitTypes, EVisitTypePermission.CREATION);
  const offered = useMemo(
    () => types?.filter(({ name }) => name !== EOtherVisitTypes.SmartVisit) ?? [],
    [types],
  );
  const { onItemPress } = useStartVisit({ onStartVisit: navigateToVisitCreation });
  return (
    <ScrollView contentContainerStyle={[styles.content, { paddingBottom: 8 + bottom }]}>
      <VisitTypes visitTypes={offered} onItemPress={onItemPress} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { padding: 8 } });
