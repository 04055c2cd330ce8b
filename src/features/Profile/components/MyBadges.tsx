import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectIsActivityFeedVisible } from '@/auth/profile/selectors';
import { DashboardCard } from '@/components/dashboard/DashboardCard';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AwardBadgeImage } from '@/components/images/AwardBadgeImage';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { userRecognitionsFetch } from '@/features/ActivityFeed/actions';
import { selectUserRecognitions } from '@/features/ActivityFeed/selectors';
import { achievedBadgesFetch } from '@/features/Badges/actions';
import { BadgePicture } from '@/features/Badges/components/BadgePicture';
import { BadgesCarousel, BadgesCarouselLoading } from '@/features/Badges/components/BadgesCarousel';
import { BadgesWidget } from '@/features/Badges/components/BadgesWidget';
import { EUserBadgeTypeRoute } from '@/features/Badges/constants';
import { selectAchievedBadges } from '@/features/Badges/selectors';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { fonts } from '@/theme/fonts';

const { RECOGNITION, OTHER } = EUserBadgeTypeRoute;

const openBadges = (initialRouteName?: EUserBadgeTypeRoute) =>
  navigateWithinAppNavigator(EAppNavigatorRoutes.USER_BADGES, { initialRouteName });

/** What colleagues gave the user. Whoever has no feed gets nothing there. */
function useRecognitions() {
  const hasFeed = useSelector(selectIsActivityFeedVisible);
  const { load } = useRequest(userRecognitionsFetch, { offset: 0 });
  useEffect(() => {
    if (hasFeed) load();
  }, [hasFeed, load]);
  return useSelector(selectUserRecognitions)?.items ?? [];
}

const Earned = ({ userId }: { userId: number | string }) => (
  <Loaded
    isPart
    {...useRequest(achievedBadgesFetch, { userId })}
    data={useSelected(selectAchievedBadges, userId)}
    skeleton={<BadgesCarouselLoading />}
  >
    {(badges) => (
      <BadgesCarousel
        badges={badges.map(({ id, title, iconUrl }) => ({
          id,
          title,
          picture: <BadgePicture title={title} iconUrl={iconUrl} />,
        }))}
        onPress={() => openBadges(OTHER)}
      />
    )}
  </Loaded>
);

export function MyBadges({ userId }: { userId: number | string }) {
  const recognitions = useRecognitions();
  const title = translate('mobile.profile.awards.badgesTitle');
  if (recognitions.length === 0) {
    return (
      <DashboardCard title={title} onPress={() => openBadges()}>
        <BadgesWidget userId={userId} />
      </DashboardCard>
    );
  }
  return (
    <DashboardCard title={title} pressableArea="header" onPress={() => openBadges(RECOGNITION)}>
      <View style={styles.kinds}>
        <BaseText style={fonts.SEMIBOLD_14_20}>
          {translate('mobile.profile.badges.recognition.label')}
        </BaseText>
        <BadgesCarousel
          badges={recognitions.map(({ feedId, badgeName, imageUrl }) => ({
            id: feedId,
            title: badgeName,
            picture: <AwardBadgeImage iconUrl={imageUrl} />,
          }))}
          onPress={() => openBadges(RECOGNITION)}
        />
        <BaseText style={fonts.SEMIBOLD_14_20}>
          {translate('mobile.profile.badges.other.label')}
        </BaseText>
        <Earned userId={userId} />
      </View>
    </DashboardCard>
  );
}

const styles = StyleSheet.create({ kinds: { gap: 12 } });
