/*
 * Searches restaurants page by page and hands the chosen one to useRestaurantChoice, which decides
 * what comes next. The route's params give the visit type and the countries to include or leave
 * out. Each search joins those countries to the text, and the pages come back through
 * selectRestaurants. While the choice is being looked up, an overlay lies over the list.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { FlatListSelectItem } from '@/components/FlatListSelectItem';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { doesContainSpecialChars } from '@/utils/texts';
import { PagedSearch } from '../../components/PagedSearch';
import type { TPaging } from '../../restaurants';
import { clearFocusAreas, fetchRestaurants, restaurantsFetch } from '../actions';
import { visitCreationTestIDs } from '../constants';
import type { TVisitCreationParams } from '../navigation';
import { selectRestaurants } from '../selectors';
import { useRestaurantChoice } from '../useRestaurantChoice';

/**
 * Lets 021001 through but not 021001!, which is then never sent.
 */
const isSearchable = (text: string) => !doesContainSpecialChars(text);

/** The restaurants of the area coach, to choose the one that she visits. */
export function VisitCreation() {
  const dispatch = useDispatch();
  const { params } = useRoute<RouteProp<TVisitCreationParams, 'AreaCoachVisitCreation'>>();
  // The route can be opened without params; the type is then 0 and has no name.
  const { visitTypeId = 0, visitTypeName } = params ?? {};
  // Kept from the first render. The empty defaults would otherwise be new arrays each time and
  // make search a new function on every render. Params that change later have no effect on the
  // countries.
  const [countries] = useState({
    includeCountries: params?.includeCountries ?? [],
    excludeCountries: params?.excludeCountries ?? [],
  });
  const { choose, isLookingUp } = useRestaurantChoice({ visitTypeId, visitTypeName });
  const search = useCallback(
    (text: string, paging: TPaging) => dispatch(fetchRestaurants({ text, ...countries }, paging)),
    [dispatch, countries],
  );
  useClearedAfter(clearFocusAreas);

  return (
    <>
      <PagedSearch
        pages={useSelector(selectRestaurants)}
        search={search}
        family={restaurantsFetch}
        isSearchable={isSearchable}
        searchTestId={visitCreationTestIDs.SearchBar}
        placeholder={translate('mobile.coach.restaurant.search.placeholder')}
        failedTitle={translate('mobile.coach.home.errors.unableToFetchRestaurants')}
        keyOf={({ restaurantId }) => restaurantId}
        renderItem={(restaurant) => (
          <FlatListSelectItem
            itemCode={restaurant.restaurantCorvelNumber}
            title={restaurant.restaurantName}
            subTitle={restaurant.restaurantAddress}
            concept={restaurant.restaurantConcept}
            onPress={() => choose(restaurant)}
          />
        )}
      />
      {isLookingUp && <LoadingOverlay />}
    </>
  );
}
