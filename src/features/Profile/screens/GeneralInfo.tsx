/*
 * Composes the profile from what the user's role, brand and ids allow. The facts go to
 * `ProfilePage` as one element and the cards as its children, each left out when what it depends
 * on is missing. Pulling to refresh requests the score and the total points again, and the
 * indicator follows these two requests.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useDispatch, useSelector } from 'react-redux';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import {
  selectAssignedStore,
  selectSelectedBrand,
  selectUserId,
  selectUserOperationalRole,
  selectUserVelmoraId,
} from '@/auth/profile/selectors';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EPrimaryBrand } from '@/config/brands';
import { totalPointsFetch } from '@/features/Points/actions';
import { UserTotalPoints } from '@/features/Points/components/UserTotalPoints';
import { TipsCard } from '@/features/Tips/components/TipsCard';
import { userScoreHeaderFetch } from '@/features/UserScores/actions';
import { translate } from '@/i18n/translate';
import { InfoRow } from '../components/InfoRow';
import { MyBadges } from '../components/MyBadges';
import { MyScore } from '../components/MyScore';
import { ProfilePage } from '../components/ProfilePage';
import { useScoredWork } from '../hooks';

type TParams = { canShowStore?: boolean };

/** The profile of shift managers and area coaches. */
export function GeneralInfo() {
  // The store shows unless the route says otherwise: both missing params and a missing
  // `canShowStore` give true.
  const { canShowStore = true } = useRoute<RouteProp<{ profile?: TParams }>>().params ?? {};
  const operationalRole = useSelector(selectUserOperationalRole);
  const store = useSelector(selectAssignedStore);
  const brand = useSelector(selectSelectedBrand);
  const tool = useSelector(selectSelectedVendorTool);

  const dispatch = useDispatch();
  const userId = useSelector(selectUserId);
  const velmoraId = useSelector(selectUserVelmoraId);

  // Undefined for anybody who isn't scored, which leaves out the card and, in `refresh`, its
  // request.
  const score = useScoredWork();
  const refresh = () => {
    // The first argument is the payload, which isn't needed here; the score's ids and period go
    // along as meta.
    if (score) dispatch(userScoreHeaderFetch.request(undefined, score));
    // Skipped without a `velmoraId`, because the total is stored under it.
    if (velmoraId) dispatch(totalPointsFetch.request(undefined, { velmoraId }));
  };

  // `useIsLoading` is a hook, so it has to stay in a place that each render reaches, as this prop
  // does. The badges need only a defined `userId`, while an empty `velmoraId` is enough to leave
  // out the points.
  return (
    <ProfilePage
      onRefresh={refresh}
      isRefreshing={useIsLoading(userScoreHeaderFetch, totalPointsFetch)}
      facts={
        <>
          <InfoRow iconName={AppIcons.Profile} text={operationalRole} />
          {canShowStore && !!store?.storeName && (
            <InfoRow iconName={AppIcons.Restaurant} text={store.storeName} />
          )}
          {brand === EPrimaryBrand.QVR && (
            <InfoRow
              iconName={AppIcons.QvrProfileBrand}
              text={brand}
              guide={translate('mobile.profile.change.brand.guide')}
            />
          )}
        </>
      }
    >
      {score && <MyScore about={score} />}
      {tool === EVendorToolApplication.ShiftManager && <TipsCard />}
      {!!velmoraId && <UserTotalPoints velmoraId={velmoraId} />}
      {userId !== undefined && <MyBadges userId={userId} />}
    </ProfilePage>
  );
}
