/*
 * Requests somebody's total points and shows them on a card. The number is read from the state by
 * the same id that the request is made with. Until there is one, a placeholder of the same build
 * stands in; a null total gives a text saying so instead of a number.
 */
import { StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { DashboardCard } from '@/components/dashboard/DashboardCard';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { Point } from '@/components/text/Point';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { EClickLocations, logClick } from '@/utils/analytics';
import { createParentTestIDObject } from '@/utils/testIds';
import { totalPointsFetch } from '../actions';
import { selectTotalPoints } from '../selectors';

const testIDs = createParentTestIDObject('UserTotalPoints', ['Container', 'PointNative']);

/** As high as the number. */
const BONES = [{ width: 80, height: 30, marginVertical: 4 }];

/**
 * Serves as the loaded content and, without `points`, as its own placeholder, so the description
 * stays put when the number arrives. Only undefined counts as loading: a total of 0 is shown as 0.
 * The bar takes 30 + 2 × 4 = 38 in height.
 */
const Total = ({ points }: { points?: number }) => (
  <>
    <Skeleton isLoading={points === undefined} layout={BONES}>
      <Point
        {...testIDs.PointNative}
        point={points}
        variant="lg"
        iconPosition="end"
        spaceBetween={4}
        textStyle={styles.number}
      />
    </Skeleton>
    <BaseText style={fonts.REGULAR_14_24}>
      {translate('mobile.profile.awards.pointsDescription')}
    </BaseText>
  </>
);

/** All points that somebody has earned. */
export function UserTotalPoints({ velmoraId }: { velmoraId: string }) {
  // Full opacity on press, and neither accessible nor focusable: the wrapper gives no sign of
  // being a button, while the texts inside can still be read out one by one.
  return (
    // Leads nowhere: only that people would like to know more is noted.
    <PressableOpacity
      activeOpacity={1}
      accessible={false}
      focusable={false}
      onPress={() => logClick({ where: EClickLocations.MyProfilePoints })}
    >
      <DashboardCard title={translate('mobile.profile.awards.pointsTitle')} {...testIDs.Container}>
        <Loaded
          isPart
          {...useRequest(totalPointsFetch, { velmoraId })}
          data={useSelected(selectTotalPoints, velmoraId)}
          skeleton={<Total />}
        >
          {(points) =>
            points === null ? (
              <BaseText style={fonts.REGULAR_14_24}>
                {translate('mobile.profile.awards.pointNoData')}
              </BaseText>
            ) : (
              <Total points={points} />
            )
          }
        </Loaded>
      </DashboardCard>
    </PressableOpacity>
  );
}

/**
 * `lineHeight` has to follow the spread, or the font's own value would come back.
 */
const styles = StyleSheet.create({
  number: { ...fonts.REGULAR_32_38, lineHeight: undefined },
});
