/*
 * Shows one badge as a card and, beneath it, the dates on which it was earned. The route names the
 * badge and the user. The card can already be drawn from the list in the store while the details
 * are on their way; the history has to wait for them, since only they carry the dates.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { DATE_FORMAT } from '@/utils/time';
import { badgeDetailsFetch } from '../actions';
import { BadgeMiniBall } from '../components/BadgeMiniBall';
import { BadgeRecord } from '../components/BadgeRecord';
import { selectBadgeDetails, selectBadges } from '../selectors';
import type { TBadgesParams } from '../types';

const testIDs = createParentTestIDObject('BadgeRecordDetailsHistory', ['Skeleton']);

/**
 * Numbers the dates from 1 in the order in which the reducer has sorted them, so the third ball
 * stands beside the third date.
 */
const History = ({ dates }: { dates: readonly string[] }) =>
  dates.length === 0 ? (
    <BaseText style={fonts.REGULAR_14_24}>
      {translate('mobile.badges.emptyHistoryDescription')}
    </BaseText>
  ) : (
    dates.map((moment, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two can be of one day
      <View key={index} style={styles.row}>
        <BadgeMiniBall number={index + 1} />
        <BaseText style={fonts.REGULAR_14_24}>{date(moment).format(DATE_FORMAT)}</BaseText>
      </View>
    ))
  );

/** A badge, and when somebody has earned it. */
export function UserBadgeDetails() {
  const { badgeId, userId } = useRoute<RouteProp<TBadgesParams, 'BADGES_DETAILS'>>().params;
  const details = useSelected(selectBadgeDetails, badgeId, userId);
  // Ids are compared strictly, and they can be numbers or strings: a badge listed as 7 isn't found
  // for a route that says '7', and the card then waits for the details.
  const inList = useSelected(selectBadges, userId)?.items.find(({ id }) => id === badgeId);
  // The first load shows the skeleton in the history. The refresh indicator is kept for loads that
  // begin when details are already there, so the two don't appear together.
  const request = useRequest(badgeDetailsFetch, { badgeId, userId });
  // The details go before the listed record once they are there. With neither, no card is drawn
  // and the history stands alone.
  const badge = details ?? inList;
  return (
    <RefreshableScroll
      onRefresh={request.load}
      isRefreshing={request.isLoading && !!details}
      style={styles.screen}
      contentContainerStyle={[FORM_COLUMN, styles.content]}
    >
      {badge && <BadgeRecord badge={badge} />}
      <View style={styles.history}>
        <BaseText role="heading" style={styles.heading}>
          {translate('mobile.badges.historyOfAchievement')}
        </BaseText>
        <Loaded
          isPart
          {...request}
          data={details}
          skeleton={
            <Skeleton {...testIDs.Skeleton} isLoading layout={[{ width: '100%', height: 100 }]} />
          }
        >
          {({ badgeAchievedDates }) => <History dates={badgeAchievedDates} />}
        </Loaded>
      </View>
    </RefreshableScroll>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  content: { gap: 8, paddingVertical: 8 },
  history: {
    ...BORDER_VERTICAL,
    gap: 12,
    padding: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  heading: { ...fonts.BOLD_16_24, color: colors.black },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
