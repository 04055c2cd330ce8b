import { type RouteProp, useRoute } from '@react-navigation/native';
import { translate } from '@/i18n/translate';
import { getMyTeamLeaderboard } from '../api';
import { Ranking } from '../components/Ranking';
import { TeamRow } from '../components/RankRows';
import type { TCoachDashboardParams, TTeamRank } from '../types';

/** Who works in two restaurants is ranked in each. */
const idOf = ({ userId, storeId }: TTeamRank) => `${userId} ${storeId}`;

/** Everybody who works in the chosen restaurants, the best first. */
export function TeamLeaderBoard() {
  const { params } = useRoute<RouteProp<TCoachDashboardParams, 'TEAM_LEADER_BOARD'>>();
  return (
    <Ranking
      scope={params}
      introduction={translate('mobile.coachDashboard.teamLeaderBoard.content')}
      getPage={getMyTeamLeaderboard}
      idOf={idOf}
      renderItem={(member) => <TeamRow member={member} />}
      withAvatar
    />
  );
}
