/*
 * Turns an entry of a ranking into a LeaderboardItem and gives it the way to its detail page. The
 * entry supplies the texts, score and place, and the route's parameters are taken from it as well,
 * so the next page can show its heading at once. Both rows are memoised and get the entry as one
 * object, so they skip rendering as long as that object stays the same.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { useSelector } from 'react-redux';
import { getFullName } from '@/utils/texts';
import { EARLDashboardRoutes } from '../constants';
import { selectScope } from '../selectors';
import type { TCoachDashboardParams, TStoreRank, TTeamRank } from '../types';
import { LeaderboardItem } from './Leaderboard';

/** A restaurant in a ranking. Leads to its page. */
export const StoreRow = memo(function StoreRow({ store }: { store: TStoreRank }) {
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  // The entry doesn't supply the country here; it comes from the scope chosen on the dashboard and
  // is handed on with the route.
  const { countryIsoCode } = useSelector(selectScope);
  const { storeId, storeName, corvelNumber, internalStoreNumber, storeAddress, score, place } =
    store;
  return (
    <LeaderboardItem
      title={storeName}
      subtitle={corvelNumber}
      description={storeAddress}
      score={score}
      place={place}
      onPress={() =>
        navigate(EARLDashboardRoutes.STORE_DETAILS, {
          storeId,
          corvelNumber,
          internalStoreNumber,
          countryIsoCode,
          headerTitle: storeName,
        })
      }
    />
  );
});

/** Somebody who works in one of the restaurants. Leads to their page. */
export const TeamRow = memo(function TeamRow({ member }: { member: TTeamRank }) {
  // The page of a person is opened for a restaurant too. Without a storeId there is no onPress,
  // and the row is then disabled and has no arrow.
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  const { userId, storeId, storeName, velmoraId, operationalRole, firstName, score, place } =
    member;
  // Used twice, as the title of the row and as the heading of the page it opens.
  const name = getFullName(member);
  return (
    <LeaderboardItem
      title={name}
      subtitle={operationalRole}
      description={storeName}
      score={score}
      place={place}
      firstName={firstName}
      onPress={
        storeId === undefined
          ? undefined
          : () =>
              navigate(EARLDashboardRoutes.USER_DETAIL, {
                userId,
                storeId,
                velmoraId,
                operationalRole,
                headerTitle: name,
              })
      }
    />
  );
});
