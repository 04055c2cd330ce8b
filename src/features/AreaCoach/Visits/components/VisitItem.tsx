import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { useTimely } from '@/components/hooks/useTimely';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { selectIsUnclear } from '@/network/once/selectors';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { DATE_FORMAT } from '@/utils/time';
import { VISIT_ENDS } from '../../Audit/constants';
import { selectVisitPercentage, selectVisitProgress } from '../../Audit/selectors';
import { selectRecognitionDataByVisitId } from '../../AuditSummary/selectors';
import { EVisitRatingsStatus } from '../constants';
import { getDuration } from '../duration';
import { isEquipmentVisitType } from '../families';
import { getCountryVisitTitle, isCountryVisit } from '../places';
import type { TVisit } from '../types';
import { VisitStatus } from './VisitStatus';

export const visitItemTestIds = createParentTestIDObject('VisitItem', ['PressableItem']);
const countryVisitItemTestIds = createParentTestIDObject('CountryVisitItem', ['PressableItem']);
export const visitItemLabelIds = createParentTestIDObject('VisitItemLabel', ['FailedLabel']);

/** How long a visit has lasted, in words. It goes on as long as the visit does. */
export const useCalculateDuration = (startedAt?: string, finishedAt?: string) =>
  useTimely(() => getDuration(startedAt, finishedAt));

function VisitItemLabel({ isTest, status }: Pick<TVisit, 'isTest' | 'status'>) {
  const isFailed = status === EVisitRatingsStatus.FAILED;
  if (!isFailed && !isTest) return null;
  return (
    <View {...visitItemLabelIds.FailedLabel} style={styles.label}>
      <BaseText style={styles.labelText}>{isFailed ? 'Failed visit' : 'Test'}</BaseText>
    </View>
  );
}

const toDay = (timestamp?: string) => {
  const day = date(timestamp);
  return day.isValid() ? day.format(DATE_FORMAT) : '';
};

type TProps = {
  visit: TVisit;
  onPress: () => void;
  /** Of a visit to a restaurant; others go by their own. */
  testID?: string;
};

/** What a visit's row says: where and what it is, how far or how good, when, how long and whose. */
export function VisitItem({
  visit,
  onPress,
  testID = visitItemTestIds.PressableItem.testID,
}: TProps) {
  const { id, isCompleted, isCurrentUserVisit } = visit;
  const isCountry = isCountryVisit(visit.visitLevel);
  const known = useSelected(selectVisitProgress, id);
  const percentage = useSelected(selectVisitPercentage, id);
  const finishedAt = visit.finishedAt || known?.finishedAt;
  const duration = useCalculateDuration(visit.startedAt || known?.startedAt, finishedAt);
  const isOwnOpen = isCurrentUserVisit && !isCompleted;
  /** All is answered, and yet the visit isn't over: nothing goes out by itself. */
  const lacksReport = isOwnOpen && Boolean(finishedAt);
  const isReportUnclear = useSelected(selectIsUnclear, VISIT_ENDS.report.kind, id);
  const isAttemptUnclear = useSelected(selectIsUnclear, VISIT_ENDS.failedAttempt.kind, id);
  const attempt = useSelected(selectRecognitionDataByVisitId, id)?.failedAttempt;
  const news =
    (isAttemptUnclear && 'mobile.common.unclear.title') ||
    (attempt && 'mobile.coach.visits.item.keptAttempt') ||
    (lacksReport && isReportUnclear && 'mobile.common.unclear.title') ||
    (lacksReport && 'mobile.coach.visits.item.lacksReport');
  // Of a visit that was never opened here nobody knows how far it is.
  const progress = known && !lacksReport ? percentage : undefined;
  // In an equipment profile nothing can be good or bad.
  const rating = isEquipmentVisitType(visit.visitType) ? undefined : visit.rating;
  const [place, address] = isCountry
    ? [visit.countryName, visit.organizationName]
    : [visit.storeName, visit.storeAddress];

  return (
    <PressableOpacity
      testID={isCountry ? countryVisitItemTestIds.PressableItem.testID : testID}
      onPress={onPress}
      style={styles.row}
    >
      <View role="img" aria-label={visit.visitType} style={styles.icon}>
        <SvgIconFromUri iconUrl={visit.iconUrl} iconSize={24} color={visit.backgroundColor} />
      </View>
      <View style={styles.content}>
        <View style={styles.line}>
          <BaseText numberOfLines={1} style={styles.title}>
            {isCountry ? getCountryVisitTitle(visit) : visit.storeCorvelNumber}
          </BaseText>
          <VisitItemLabel isTest={visit.isTest} status={visit.status} />
        </View>
        <View style={styles.line}>
          <View style={styles.place}>
            {!!place && (
              <BaseText numberOfLines={1} style={styles.text}>
                {place}
              </BaseText>
            )}
            {!!address && (
              <BaseText numberOfLines={1} style={styles.text}>
                {address}
              </BaseText>
            )}
          </View>
          <VisitStatus
            isCompleted={isCompleted}
            isCurrentUserVisit={isCurrentUserVisit}
            rating={isOwnOpen ? progress : rating}
          />
        </View>
        {isOwnOpen && news && <BaseText style={styles.text}>{translate(news)}</BaseText>}
        <View style={[styles.line, styles.ends]}>
          <BaseText style={styles.text}>{toDay(visit.creationDate)}</BaseText>
          <BaseText style={styles.text}>{duration}</BaseText>
        </View>
        <View style={[styles.line, styles.ends]}>
          <BaseText style={[styles.text, styles.whole]}>
            {!isCountry && visit.visitSubType}
          </BaseText>
          <BaseText numberOfLines={1} style={[styles.text, styles.author]}>
            {visit.author}
          </BaseText>
        </View>
      </View>
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 16,
    paddingVertical: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  icon: { width: 24 },
  content: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  ends: { justifyContent: 'space-between' },
  place: { flex: 1 },
  title: { ...fonts.SEMIBOLD_16_24, flexShrink: 1 },
  text: fonts.REGULAR_14_20,
  whole: { flexShrink: 0 },
  author: { flexShrink: 1, textAlign: 'right' },
  label: {
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 2,
    backgroundColor: colors.primary500,
  },
  labelText: {
    ...fonts.MEDIUM_12_16,
    letterSpacing: 1,
    textTransform: 'uppercase',
    color: colors.white,
  },
});
