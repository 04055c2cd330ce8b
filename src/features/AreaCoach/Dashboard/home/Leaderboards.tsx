/*
 * Draws two widgets for the dashboard, one ranking restaurants and one ranking team members, both
 * through the same generic Leaderboard. Each outer component reads the chosen scope and period
 * from the store, and with them both selects the ranking and asks for it. Leaderboard only draws
 * what it is handed: the title with the total, the period below it, and the rows, a skeleton or an
 * empty note. Pressing the header opens the full list for the same scope.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { DashboardWidget } from '@/components/dashboard/DashboardWidget';
import type { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { storeLeaderboardFetch, teamLeaderboardFetch } from '../actions';
import { StoreRow, TeamRow } from '../components/RankRows';
import { LeaderboardLoading } from '../components/skeletons';
import { useScopeRequest } from '../components/useScopeRequest';
import { EARLDashboardRoutes, LEADERBOARD_WIDGET_SIZE } from '../constants';
import { getFilterByDate } from '../periods';
import {
  selectScope,
  selectSelectedPeriod,
  selectStoreLeaderboard,
  selectTeamLeaderboard,
} from '../selectors';
import type { TCoachDashboardParams } from '../types';

type TProps<Item> = {
  /**
   * Gets the total in brackets, as "(12)", or an empty text where there is none to show.
   */
  toTitle: (count: string) => string;
  /**
   * Undefined until an answer is known; an empty ranking has items of length 0. The total can be
   * larger than the number of items, which are just the first of them.
   */
  ranking?: { items: readonly Item[]; totalElements: number };
  request: ReturnType<typeof useRequest>;
  /**
   * Gets the item without its place, so a row that shows a rank has to find it in the item.
   */
  renderItem: (item: Item) => ReactElement;
  withAvatar?: boolean;
  onPress: () => void;
};

/** The best of a ranking. The header leads to all of it. */
function Leaderboard<Item>({
  toTitle,
  ranking,
  request,
  renderItem,
  withAvatar,
  onPress,
}: TProps<Item>) {
  const period = useSelector(selectSelectedPeriod);
  // Unknown and empty both become 0 here: in either case the title goes without a number, trim
  // takes off the space left before it, and the header is disabled, as there is no list to open.
  const total = ranking?.totalElements ?? 0;
  return (
    <DashboardWidget
      title={toTitle(total ? `(${total})` : '').trim()}
      subtitle={
        period === EScoreCardPeriod.MONTH
          ? translate('mobile.coachDashboard.teamLeaderboard.subTitle')
          : getFilterByDate(period)
      }
      disabled={!total}
      onPress={onPress}
    >
      <Loaded
        {...request}
        data={ranking}
        onlyMissing
        isPart
        skeleton={<LeaderboardLoading size={LEADERBOARD_WIDGET_SIZE} withAvatar={withAvatar} />}
      >
        {({ items }) =>
          items.length === 0 ? (
            <EmptyComponent />
          ) : (
            <View style={styles.rows}>
              {items.map((item, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: a row is a place
                <View key={index}>
                  {index > 0 && <ListItemSeparator />}
                  {renderItem(item)}
                </View>
              ))}
            </View>
          )
        }
      </Loaded>
    </DashboardWidget>
  );
}

export function MyStoresLeaderboard() {
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  const scope = useSelector(selectScope);
  // The selector and the request get the same object, so the ranking shown is the one that was
  // asked for. The request waits until country, region and area are chosen, but not for a
  // franchisee, since byFranchisee is left out.
  const about = { ...scope, period: useSelector(selectSelectedPeriod) };
  return (
    <Leaderboard
      toTitle={(count) =>
        translate('mobile.coachDashboard.restaurantLeaderboard.title.number', { count })
      }
      ranking={useSelected(selectStoreLeaderboard, about)}
      request={useScopeRequest(storeLeaderboardFetch, about)}
      renderItem={(store) => <StoreRow store={store} />}
      onPress={() => navigate(EARLDashboardRoutes.STORES_LEADER_BOARD, scope)}
    />
  );
}

/**
 * Differs from the restaurants' board in its data, its rows and its target, and in a skeleton that
 * leaves room for avatars.
 */
export function MyTeamLeaderboard() {
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  const scope = useSelector(selectScope);
  // The period is part of what is asked for, but not of what navigate hands on: the full list gets
  // the scope alone.
  const about = { ...scope, period: useSelector(selectSelectedPeriod) };
  return (
    <Leaderboard
      toTitle={(teamCount) =>
        translate('mobile.coachDashboard.teamLeaderboard.title.number', { teamCount })
      }
      ranking={useSelected(selectTeamLeaderboard, about)}
      request={useScopeRequest(teamLeaderboardFetch, about)}
      renderItem={(member) => <TeamRow member={member} />}
      withAvatar
      onPress={() => navigate(EARLDashboardRoutes.TEAM_LEADER_BOARD, scope)}
    />
  );
}

const styles = StyleSheet.create({
  rows: { borderTopWidth: 1, borderBottomWidth: 1, borderColor: colors.grey10 },
});
