/*
 * Lists the people of a restaurant page by page, each with a score that leads to their details.
 * The list is requested by the restaurant's internal number. If the route brings that number, the
 * list is shown at once; if not, the restaurant is first looked up by name and picked out by its
 * id, and then the same list is shown. The people are read from the Redux state by number and
 * period, and requests fill it.
 */
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { memo, useCallback } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { usePaging } from '@/components/hooks/usePaging';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { getFullName, searchableStartOf } from '@/utils/texts';
import { getRestaurants, type TRestaurant } from '../../restaurants';
import { storeUsersFetch } from '../actions';
import { LeaderboardItem } from '../components/Leaderboard';
import { usePages } from '../components/usePages';
import { EARLDashboardRoutes } from '../constants';
import { selectSelectedPeriod, selectStoreUsers } from '../selectors';
import type { TCoachDashboardParams, TId, TStoreDetailsParams, TStoreUser } from '../types';

type TRowProps = { user: TStoreUser; storeId: number; corvelNumber?: string };

/** Nothing stands behind somebody who has no score yet. */
const UserRow = memo(function UserRow({ user, storeId, corvelNumber }: TRowProps) {
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  const { id: userId, firstName, operationalRole, velmoraId, score } = user;
  const headerTitle = getFullName(user);
  // The next screen reads the person from these params, so what the row already knows goes along,
  // the full name as its title.
  const open = () =>
    navigate(EARLDashboardRoutes.USER_DETAIL, {
      headerTitle,
      userId,
      storeId,
      velmoraId,
      corvelNumber,
      operationalRole,
    });
  // A score of 0 counts like a missing one: the row gets no score and can't be pressed.
  return (
    <LeaderboardItem
      title={headerTitle}
      subtitle={operationalRole}
      firstName={firstName}
      hasPlace={false}
      score={score || undefined}
      onPress={score ? open : undefined}
    />
  );
});

/**
 * Serves both as the list's component and as a plain function further down. Being defined once
 * keeps its type stable between renders, and the text is translated only when it is shown.
 */
const empty = () => <EmptyComponent text={translate('mobile.common.noResults')} />;

type TUsersProps = Omit<TRowProps, 'user'> & { internalStoreNumber: TId };

/**
 * Only the internal number is needed for the request. The rest, `storeId` and `corvelNumber`, goes
 * unchanged to every row, which passes it on when opened.
 */
function Users({ internalStoreNumber, ...store }: TUsersProps) {
  const dispatch = useDispatch();
  const period = useSelector(selectSelectedPeriod);
  // Another period selects another list, so scores of two periods don't mix.
  const users = useSelected(selectStoreUsers, { internalStoreNumber, period });
  // Before the first answer both are 0, and as 0 < 0 is false, no next page can be asked for yet.
  // With `nextOffset` 20 of 45 the next request starts at 20; once the offset reaches 45 there is
  // no `loadNext` any more.
  const { nextOffset: offset = 0, totalElements = 0 } = users ?? {};
  // `useRequest` is bound to offset 0, the start of the list, while `loadNext` continues from the
  // offset kept in the state.
  const { request, listProps } = usePaging({
    ...useRequest(storeUsersFetch, { internalStoreNumber, period, offset: 0 }),
    loadNext:
      offset < totalElements
        ? () =>
            dispatch(storeUsersFetch.request(undefined, { internalStoreNumber, period, offset }))
        : undefined,
  });
  return (
    <Loaded {...request} data={users}>
      {({ items }) => (
        <FlatList
          {...listProps}
          testID="StoreUsers"
          data={items}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <UserRow {...store} user={item} />}
          ItemSeparatorComponent={ListItemSeparator}
          ListEmptyComponent={empty}
          style={styles.list}
          contentContainerStyle={FORM_COLUMN}
        />
      )}
    </Loaded>
  );
}

/** So many restaurants can have a name that begins like this one's. */
const NAMESAKES = 100;

/**
 * Outside the component, so that `usePages` gets the same function on every render.
 */
const idOf = ({ restaurantId }: TRestaurant) => restaurantId;

/** Whoever comes from a figure knows only the restaurant's name, but its people are found by its number. */
function UsersOfNamed({ storeId, headerTitle }: TStoreDetailsParams) {
  const query = searchableStartOf(headerTitle);
  // Stays the same function until the name's searchable start changes.
  const getPage = useCallback(
    async (offset: number) => {
      // Only what this lookup returns is searched below, as no further page is asked for here. The
      // page must therefore be large enough to hold the restaurant among its namesakes.
      const page = await getRestaurants(query, { offset, pageSize: NAMESAKES });
      return { ...page, totalElements: page.length };
    },
    [query],
  );
  const { list, isLoading, load } = usePages({ key: 'named', getPage, idOf });
  return (
    <Loaded data={list} isLoading={isLoading} load={load} onlyMissing>
      {({ items }) => {
        // The name only narrows the search; the id decides. If 11 and 12 are both found and
        // `storeId` is 12, the second is taken. Without a match the empty object leaves both
        // values undefined instead of throwing.
        const { internalStoreNumber, restaurantCorvelNumber: corvelNumber } =
          items.find(({ restaurantId }) => restaurantId === storeId) ?? {};
        // No match and a match without an internal number end alike, with the text for no results.
        return internalStoreNumber === undefined ? (
          empty()
        ) : (
          <Users
            storeId={storeId}
            internalStoreNumber={internalStoreNumber}
            corvelNumber={corvelNumber}
          />
        );
      }}
    </Loaded>
  );
}

/** Who works in the restaurant, with their scores. */
export function StoreUsers() {
  const { params } = useRoute<RouteProp<TCoachDashboardParams, 'STORE_DETAILS_USERS'>>();
  const { storeId, internalStoreNumber, corvelNumber } = params;
  // Compared with undefined, not tested for truth, so that a number of 0 would still count as
  // known.
  return internalStoreNumber === undefined ? (
    <UsersOfNamed {...params} />
  ) : (
    <Users
      storeId={storeId}
      internalStoreNumber={internalStoreNumber}
      corvelNumber={corvelNumber}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
});
