/*
 * Shows the ranking of restaurants for the scope in the route's params; `Ranking` gets the
 * function that loads pages, and the one that draws a row.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { translate } from '@/i18n/translate';
import { getMyStoreLeaderboard } from '../api';
import { Ranking } from '../components/Ranking';
import { StoreRow } from '../components/RankRows';
import type { TCoachDashboardParams, TStoreRank } from '../types';

/**
 * Here the restaurant's id alone identifies a row.
 */
const idOf = ({ storeId }: TStoreRank) => storeId;

/** All restaurants of what the coach has chosen, the best first. */
export function StoresLeaderBoard() {
  const { params } = useRoute<RouteProp<TCoachDashboardParams, 'STORES_LEADER_BOARD'>>();
  return (
    <Ranking
      scope={params}
      introduction={translate('mobile.coachDashboard.restaurantLeaderboard.content')}
      getPage={getMyStoreLeaderboard}
      idOf={idOf}
      renderItem={(store) => <StoreRow store={store} />}
    />
  );
}
