/*
 * Lists the visit types that may be created and hands a press to useStartVisit, which goes on
 * through navigateToVisitCreation. The types come from the store, while useRequest supplies the
 * state of their fetch. Loaded takes both and shows the skeleton, the failure or the list.
 */
import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { visitTypesFetch } from '../../Visits/actions';
import { VisitsTypesPlaceholder, VisitTypes } from '../../Visits/components/VisitTypes';
import { EOtherVisitTypes, EVisitTypePermission } from '../../Visits/constants';
import { navigateToVisitCreation, useStartVisit } from '../../Visits/hooks';
import { selectAllVisitTypes } from '../../Visits/selectors';

/** Every kind of visit that the coach may start. A Smart Visit has a way of its own. */
export function AllVisitType() {
  useToggleTabBottomNavigation();
  // The inset is added to the list's own padding of 8: with an inset of 34, the last type ends 42
  // above the edge.
  const { bottom } = useSafeAreaInsets();
  const types = useSelected(selectAllVisitTypes, EVisitTypePermission.CREATION);
  // Types that aren't known yet stay undefined here, so Loaded can tell them from a list that is
  // empty.
  const offered = useMemo(
    () => types?.filter(({ name }) => name !== EOtherVisitTypes.SmartVisit),
    [types],
  );
  const { onItemPress } = useStartVisit({ onStartVisit: navigateToVisitCreation });
  return (
    <Loaded
      data={offered}
      {...useRequest(visitTypesFetch)}
      onlyMissing
      failedTitle={translate('mobile.coach.home.errors.unableToFetchVisitTypes')}
      skeleton={
        <View style={styles.content}>
          <VisitsTypesPlaceholder />
        </View>
      }
    >
      {(visitTypes) => (
        <ScrollView contentContainerStyle={[styles.content, { paddingBottom: 8 + bottom }]}>
          <VisitTypes visitTypes={visitTypes} onItemPress={onItemPress} />
        </ScrollView>
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({ content: { padding: 8 } });
