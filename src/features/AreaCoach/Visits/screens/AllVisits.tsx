/*
 * Renders the list of visits with a search bar, a filter bar and paging. Typing and picking both
 * write into one filters object; load and loadNext dispatch fetchAllVisits with it, and the answer
 * comes back through the selectors, together with the filters it was searched for with. Those two
 * sets of filters are compared after a failure, to decide whether the visits in the store may
 * still be shown. The visit types for the filter bar are fetched separately, whenever the visit
 * level changes.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import {
  selectCountryVisitAccessBySelectedBrand,
  selectProfileIsVisitAccess,
} from '@/auth/profile/selectors';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { useHasBeen } from '@/components/hooks/useHasBeen';
import { useKeptState } from '@/components/hooks/useKeptState';
import { usePaging } from '@/components/hooks/usePaging';
import { useProgress } from '@/components/hooks/useRequest';
import { ListSearchBar } from '@/components/inputs/ListSearchBar';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { isSame } from '@/utils/records';
import { doesContainSpecialChars } from '@/utils/texts';
import {
  allVisitsFetch,
  clearAllVisitsData,
  deleteVisit,
  fetchAllVisits,
  fetchVisitTypes,
} from '../actions';
import { VisitsFilterBar } from '../components/VisitsFilterBar';
import { VisitsList } from '../components/VisitsList';
import { EVisitEntityType, EVisitLevel, EVisitStatus, EVisitTypePermission } from '../constants';
import {
  selectAllVisits,
  selectAllVisitsFilters,
  selectAllVisitsOffset,
  selectIsAllVisitsLoaded,
} from '../selectors';
import type { TVisit, TVisitsFilters } from '../types';

/** Whoever has just ended a visit finds it here. */
export type TAllVisitsParams = { visitLevel?: EVisitLevel } | undefined;

/** Everybody's visits, as far as the user may see them: to search, to narrow down and to open. */
export function AllVisits() {
  const dispatch = useDispatch();
  const hasCountryAccess = useSelector(selectCountryVisitAccessBySelectedBrand);
  const hasStoreAccess = useSelector(selectProfileIsVisitAccess);
  // Only a strict true counts as store access, so a value that isn't known yet keeps the choice
  // between levels hidden.
  const hasLevels = hasCountryAccess && hasStoreAccess === true;
  const { visitLevel: wanted } =
    useRoute<RouteProp<{ ALL_VISITS: TAllVisitsParams }>>().params ?? {};
  // The level for a user who has no choice of levels, or who came here without a wish for one.
  const usual = hasCountryAccess ? EVisitLevel.COUNTRY_LEVEL : EVisitLevel.STORE_LEVEL;
  // Without a setter this stays the object of the first render, even if access or route params
  // change later, so it can serve as the yardstick for isChanged. A wanted level counts only with
  // access to both: a user with both who comes with STORE_LEVEL starts there, without params she
  // starts at COUNTRY_LEVEL, and one with store access alone gets STORE_LEVEL whatever was wanted.
  const [first] = useState<TVisitsFilters>({
    query: '',
    status: EVisitStatus.ALL_STATUS,
    visitLevel: (hasLevels && wanted) || usual,
    visitEntityType: EVisitEntityType.ALL,
  });
  const [filters, setFilters] = useKeptState('filters', first);
  // Decides between the two empty texts below: "no results" makes sense only to someone who has
  // narrowed the list down.
  const isChanged = useHasBeen(!isSame(filters, first));
  // A query with special characters is never sent: load does nothing, loadNext is undefined and
  // the list is shown empty.
  const isSearchable = !doesContainSpecialChars(filters.query);

  const visits = useSelector(selectAllVisits);
  const foundWith = useSelector(selectAllVisitsFilters);
  const offset = useSelector(selectAllVisitsOffset);
  const isComplete = useSelector(selectIsAllVisitsLoaded);
  const progress = useProgress(allVisitsFetch);
  // Gets a new identity whenever the filters or isSearchable change, and starts at offset 0,
  // because an offset counts within the results of one set of filters.
  const load = useCallback(() => {
    if (isSearchable) dispatch(fetchAllVisits({ filters, offset: 0 }));
  }, [dispatch, filters, isSearchable]);
  // Paging goes on while the offset is below the total: at 40 of 45 the next request starts at 40,
  // and at 45 loadNext is undefined.
  const { request, listProps } = usePaging({
    ...progress,
    load,
    loadNext:
      isComplete || !isSearchable ? undefined : () => dispatch(fetchAllVisits({ filters, offset })),
  });

  const remove = useCallback((visit: TVisit) => dispatch(deleteVisit(visit)), [dispatch]);

  // Taken out of the filters so that the effect depends on the level alone; with the whole object
  // as a dependency, each typed character would fetch the types again.
  const { visitLevel } = filters;
  useEffect(() => {
    dispatch(fetchVisitTypes({ permission: EVisitTypePermission.VIEW, visitLevel }));
  }, [dispatch, visitLevel]);
  useClearedAfter(clearAllVisitsData);

  // What other filters have found stays until the answer comes, but not when none does.
  const isOutdated = progress.hasFailed && !isSame(filters, foundWith);
  // If "abbey" was found and the search for "priory" then fails, the rows for "abbey" would pass
  // for its results; undefined lets Loaded treat the data as absent. If the same filters fail on a
  // reload, the rows stay.
  const found = isOutdated ? undefined : visits;
  // Both inputs merge their change into the current filters through an updater function, so two
  // changes before the next render don't undo each other. An unsearchable query passes an empty
  // list instead of undefined, so it counts as an answer without entries.
  return (
    <View style={styles.screen}>
      <ListSearchBar
        value={filters.query}
        onChangeText={(query) => setFilters((current) => ({ ...current, query }))}
        placeholder={translate('mobile.common.searchPlaceholder')}
      />
      <View style={FORM_COLUMN}>
        <VisitsFilterBar
          filters={filters}
          onChange={(change) => setFilters((current) => ({ ...current, ...change }))}
          hasLevels={hasLevels}
        />
      </View>
      <Loaded
        {...request}
        data={isSearchable ? found : emptyArray}
        failedTitle={translate('mobile.coach.visits.allVisits.errors.unableToFetchVisits')}
      >
        {(shown) => (
          <VisitsList
            {...listProps}
            visits={shown}
            onDelete={remove}
            emptyText={translate(
              isChanged
                ? 'mobile.common.noResults'
                : 'mobile.coach.visits.allVisits.noVisitsAvailable',
            )}
          />
        )}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
});
