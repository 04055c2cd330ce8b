/*
 * Lists the badges of the user named in the route and leads from a card to its details. The same
 * userId goes into the request, the selector and the next route, so all three speak of one person.
 */
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useCallback } from 'react';
import { useSelected } from '@/components/hooks/useSelected';
import { badgesFetch } from '../actions';
import { BadgeRecord } from '../components/BadgeRecord';
import { CardList } from '../components/CardList';
import { EBadgesRoutes } from '../constants';
import { selectBadges } from '../selectors';
import type { TBadgeId, TBadgesParams } from '../types';

/** Everything that there is to earn, and how far somebody is. */
export function UserBadges() {
  const { navigate } = useNavigation<NavigationProp<TBadgesParams>>();
  // The route may come without params at all; userId is then undefined, which means one's own
  // badges.
  const { userId } = useRoute<RouteProp<TBadgesParams, 'BADGES'>>().params ?? {};
  const open = useCallback(
    (badgeId: TBadgeId) => navigate(EBadgesRoutes.BadgeDetails, { badgeId, userId }),
    [navigate, userId],
  );
  return (
    <CardList
      family={badgesFetch}
      about={{ userId }}
      list={useSelected(selectBadges, userId)}
      keyOf={({ id }) => id}
      renderCard={(badge) => <BadgeRecord badge={badge} onPress={open} />}
    />
  );
}
