import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { memo } from 'react';
import { translate } from '@/i18n/translate';
import { getMyStoreLeaderboard } from '../api';
import { LeaderboardItem } from '../components/Leaderboard';
import { Ranking } from '../components/Ranking';
import { EARLDashboardRoutes } from '../constants';
import type { TCoachDashboardParams, TStoreRank } from '../types';

type TRowProps = { store: TStoreRank; countryIsoCode?: string };

const StoreRow = memo(function StoreRow({ store, countryIsoCode }: TRowProps) {
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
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
          ...{ storeId, corvelNumber, internalStoreNumber, countryIsoCode },
          headerTitle: storeName,
        })
      }
    />
  );
});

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
      renderItem={(store) => <StoreRow store={store} countryIsoCode={params.countryIsoCode} />}
    />
  );
}
