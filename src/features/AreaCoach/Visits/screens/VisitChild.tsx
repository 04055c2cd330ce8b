/*
 * Lists sibling visit types taken from the route's params, under the name of the tile that they
 * share. It fetches nothing itself: a press goes to useStartVisit, which leads on to visit
 * creation.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { colors } from '@/theme/colors';
import { VisitTypes } from '../components/VisitTypes';
import { navigateToVisitCreation, useStartVisit } from '../hooks';
import type { TVisitChildParams } from '../types';

/** The types that belong together, to start a visit of one of them. */
export function VisitChild() {
  // Read without a fallback: whoever navigates here has to pass visitTypeName and children, or the
  // first render throws.
  const { params } = useRoute<RouteProp<TVisitChildParams, 'AREA_COACH_CHILD_VISITS'>>();
  const { onItemPress } = useStartVisit({ onStartVisit: navigateToVisitCreation });
  return (
    <View style={styles.screen}>
      <GeneralHeader title={params.visitTypeName} variant={EAreaCoachHeaderVariant.CHEVRON} />
      <ScrollView contentContainerStyle={styles.content}>
        <VisitTypes visitTypes={params.children} onItemPress={onItemPress} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  content: { padding: 8 },
});
