/*
 * Shows the user's badges in one card of the profile, choosing between two layouts. `MyBadges`
 * asks for the recognitions that came through the feed; when there are some, they stand in a
 * carousel above a second one with the earned badges. When there are none, or they can't be had, a
 * single `BadgesWidget` takes the place of both. Each carousel opens the badges screen at its own
 * kind, the card's header without naming one.
 */
import type { ReactNode } from 'react';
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
import type { TUserRecognition } from '@/features/ActivityFeed/types';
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

/**
 * Called without a name by the header and the widget, so `initialRouteName` is then undefined.
 */
const openBadges = (initialRouteName?: EUserBadgeTypeRoute) =>
  navigateWithinAppNavigator(EAppNavigatorRoutes.USER_BADGES, { initialRouteName });

/**
 * Requests and selects by the same `userId`, so the carousel shows the badges of this user and not
 * of another one loaded earlier.
 */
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

/** What colleagues gave, and the title of what follows it. */
const Recognized = ({ children }: { children: ReactNode }) => (
  <>
    <BaseText style={fonts.SEMIBOLD_14_20}>
      {translate('mobile.profile.badges.recognition.label')}
    </BaseText>
    {children}
    <BaseText style={fonts.SEMIBOLD_14_20}>
      {translate('mobile.profile.badges.other.label')}
    </BaseText>
  </>
);

/**
 * The feed's items are mapped to the shape the carousel takes: `feedId` serves as the `id`, as
 * each recognition is an entry of the feed.
 */
const Recognitions = ({ items }: { items: readonly TUserRecognition[] }) => (
  <Recognized>
    <BadgesCarousel
      badges={items.map(({ feedId, badgeName, imageUrl }) => ({
        id: feedId,
        title: badgeName,
        picture: <AwardBadgeImage iconUrl={imageUrl} />,
      }))}
      onPress={() => openBadges(RECOGNITION)}
    />
  </Recognized>
);

/** As high as what most people have: the way out stands below it. */
const ToCome = () => (
  <>
    <Recognized>
      <BadgesCarouselLoading />
    </Recognized>
    <BadgesCarouselLoading />
  </>
);

/** What the user has earned, below what colleagues gave. That comes through the feed, which not all have. */
export function MyBadges({ userId }: { userId: number | string }) {
  const hasFeed = useSelector(selectIsActivityFeedVisible);
  const recognitions = useSelector(selectUserRecognitions);
  // Held here and not inside `Loaded`, because the choice of the widget further down needs
  // `hasFailed`, too.
  const request = useRequest(userRecognitionsFetch, { offset: 0 });
  // False for an empty list and also before an answer; the condition of the widget tells these
  // apart by looking at `recognitions` itself.
  const isRecognized = !!recognitions?.items.length;
  // With a feed and no answer yet, only the skeleton shows. Two recognitions bring their carousel
  // and then `Earned`; an empty list brings the widget alone; a failure brings the message of
  // `Loaded` with the widget below it. Without a feed and without recognitions the widget shows at
  // once, as there is nothing to wait for.
  return (
    <DashboardCard
      title={translate('mobile.profile.awards.badgesTitle')}
      pressableArea="header"
      onPress={() => openBadges()}
    >
      <View style={styles.kinds}>
        {hasFeed && (
          <Loaded
            isPart
            {...request}
            data={recognitions}
            failedTitle={translate('mobile.profile.badges.recognition.failed')}
            skeleton={<ToCome />}
          >
            {({ items }) => isRecognized && <Recognitions items={items} />}
          </Loaded>
        )}
        {isRecognized && <Earned userId={userId} />}
        {!isRecognized && (!hasFeed || recognitions || request.hasFailed) && (
          <BadgesWidget userId={userId} onPress={() => openBadges()} />
        )}
      </View>
    </DashboardCard>
  );
}

const styles = StyleSheet.create({ kinds: { gap: 12 } });
