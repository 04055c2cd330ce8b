/*
 * Lists the routines behind a figure on a widget, for one restaurant or a whole area. The route's
 * params decide which: with a store id the history list is shown at once, without one OfArea first
 * loads the area's restaurants and then lets the same list through. Pressing an item opens its
 * detail with the store and country from the same params.
 */
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { type ReactNode, useCallback, useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useProgress } from '@/components/hooks/useRequest';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { Loaded } from '@/components/status/Loaded';
import { HistoryCheckListWithFilter } from '@/features/RoutineHistory/components/HistoryCheckListWithFilter';
import { fetchAllStores, storesFetch } from '@/features/RoutineHistory/filters/actions';
import {
  selectAvailableAllStoresFilter,
  selectAvailableAllStoresFilterIsLoaded,
} from '@/features/RoutineHistory/filters/selectors';
import { EWidgetsRoutes } from '../constants';
import type { TWidgetsParams } from '../types';

type TParams = TWidgetsParams['RESTAURANT_ROUTINES'];

/** Finds out which restaurants an area has: the list offers them as a filter. */
function OfArea({ area, children }: { area: TParams; children: ReactNode }) {
  const dispatch = useDispatch();
  // Taken apart so that the callback below depends on the single values. A new area object with
  // the same contents then doesn't make a new load.
  const { countryIsoCode, franchiseeId, regionId, areaId, dateFrom, dateTo } = area;
  const load = useCallback(() => {
    dispatch(fetchAllStores({ countryIsoCode, franchiseeId, regionId, areaId, dateFrom, dateTo }));
  }, [dispatch, countryIsoCode, franchiseeId, regionId, areaId, dateFrom, dateTo]);
  const progress = useProgress(storesFetch);
  const stores = useSelector(selectAvailableAllStoresFilter);
  // Tells an answer without restaurants from no answer yet, which the length of the list alone
  // couldn't.
  const isLoaded = useSelector(selectAvailableAllStoresFilterIsLoaded);
  // After a failure the stores are held back even if some are still in the state, so Loaded can't
  // pass them off as the answer. An answer without restaurants shows the message instead of the
  // list.
  return (
    <Loaded {...progress} load={load} data={isLoaded && !progress.hasFailed ? stores : undefined}>
      {({ length }) => (length > 0 ? children : <EmptyComponent text="Error: Missing storeId" />)}
    </Loaded>
  );
}

/** The routines behind a figure: those that ended in one way, on the days of the widget. */
export function AllRestaurantRoutines() {
  const { params } = useRoute<RouteProp<TWidgetsParams, 'RESTAURANT_ROUTINES'>>();
  const { navigate } = useNavigation<NavigationProp<TWidgetsParams>>();
  const { storeId, status, countryIsoCode } = params;
  // Memoised because a new array on each render would look like a changed prop to the list.
  // Without a status there are no defaults, and undefined is passed on instead of an empty array.
  const statuses = useMemo(() => (status ? [status] : undefined), [status]);
  // This creates an element but mounts nothing yet: within OfArea the list comes to life only once
  // the restaurants are known.
  const list = (
    <HistoryCheckListWithFilter
      storeId={storeId}
      defaultStatuses={statuses}
      countryIsoCode={countryIsoCode}
      handleItemPress={(checklistId) =>
        navigate(EWidgetsRoutes.RESTAURANT_ROUTINES_DETAIL, {
          checklistId,
          storeId,
          countryIsoCode,
        })
      }
    />
  );
  return storeId ? list : <OfArea area={params}>{list}</OfArea>;
}
