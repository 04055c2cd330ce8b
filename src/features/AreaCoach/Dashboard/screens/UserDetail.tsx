/*
 * Presents one person of a restaurant: role and restaurant number, score, points and badges. Name,
 * role and numbers come from the route's params, so the head of the screen waits for no request.
 * The score card follows the dashboard's selected period and leads to the scorecard screen, while
 * the badges lead out to the app's navigator.
 */
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { DashboardCard } from '@/components/dashboard/DashboardCard';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { AvatarByLetter } from '@/components/images/AvatarByLetter';
import { BaseText } from '@/components/text/BaseText';
import { BadgesWidget } from '@/features/Badges/components/BadgesWidget';
import { UserTotalPoints } from '@/features/Points/components/UserTotalPoints';
import { UserScoreCard } from '@/features/UserScores/components/UserScoreCard';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { EARLDashboardRoutes } from '../constants';
import { getScoreTitle } from '../scores/pointTexts';
import { selectSelectedPeriod } from '../selectors';
import type { TCoachDashboardParams, TUserDetailParams } from '../types';

/**
 * Role and restaurant number are optional in the params. Without a text nothing is drawn, so no
 * icon is left standing alone.
 */
const Fact = ({ iconName, text }: { iconName: string; text?: string }) =>
  text ? (
    <View style={styles.fact}>
      <SvgIcon name={iconName} width={28} height={28} color={colors.primary500} />
      <BaseText style={styles.factText}>{text}</BaseText>
    </View>
  ) : null;

/**
 * Reads the period here rather than in the screen, so that this subscription to the state renders
 * only the card again.
 */
function Score({ user }: { user: TUserDetailParams }) {
  const { userId, storeId } = user;
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  const period = useSelector(selectSelectedPeriod);
  const scorecard = translate('mobile.coachDashboard.restaurantDetail.scorecard.headerTab');
  // The params are spread first and `headerTitle` comes after, so the next screen is titled with
  // the scorecard's text and not the person's name. `userId` and `storeId` go along, as that
  // screen reads both.
  return (
    <UserScoreCard
      about={{ userId, storeId, period }}
      cardTitle={scorecard}
      title={getScoreTitle(period)}
      onPress={() =>
        navigate(EARLDashboardRoutes.USER_DETAIL_SCORECARD, { ...user, headerTitle: scorecard })
      }
    />
  );
}

/** Somebody who works in a restaurant, and how good they are. */
export function UserDetail() {
  const { params } = useRoute<RouteProp<TCoachDashboardParams, 'USER_DETAIL'>>();
  const { headerTitle, operationalRole, corvelNumber, userId, velmoraId } = params;
  // Used for the card's header and for the widget inside it, so both open the same badges.
  const openBadges = () => navigateWithinAppNavigator(EAppNavigatorRoutes.USER_BADGES, { userId });
  // `!!` makes the condition a boolean. Otherwise `&&` could hand a bare string to the view, and
  // React Native takes strings only inside a text element.
  return (
    <ScrollView style={styles.screen} contentContainerStyle={FORM_COLUMN}>
      <View style={styles.person}>
        <AvatarByLetter name={headerTitle} size={60} />
        <View style={styles.facts}>
          <Fact iconName={AppIcons.Profile} text={operationalRole} />
          <Fact iconName={AppIcons.Restaurant} text={corvelNumber} />
        </View>
      </View>
      <Score user={params} />
      {!!velmoraId && <UserTotalPoints velmoraId={velmoraId} />}
      <DashboardCard
        title={translate('mobile.profile.awards.badgesTitle')}
        pressableArea="header"
        onPress={openBadges}
      >
        <BadgesWidget userId={userId} onPress={openBadges} />
      </DashboardCard>
    </ScrollView>
  );
}

/**
 * The facts take the width left beside the avatar, and `flexShrink` lets a long text wrap next to
 * its icon instead of running past the edge.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  person: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: GRID_OFFSET_HORIZONTAL },
  facts: { flex: 1, gap: 4 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  factText: { ...fonts.REGULAR_14_20, flexShrink: 1 },
});
