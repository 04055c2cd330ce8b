/*
 * Draws a finished opportunity as a pressable card: a heading with category, title and status,
 * then the facts that are known, then a strip of seven weekdays with their marks. The card passes
 * its data down to small helpers that only draw. The one thing read from the store is the brand,
 * which decides the weekday the strip begins with.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectIsDVUSPrimaryBrand } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { EOpportunitiesWeeklyTaskStatus, getWeekOfObservation } from '../constants';
import { getCategoryIcon } from '../looks';
import type { TPastOpportunity } from '../types';
import { OpportunityStatus } from './OpportunityStatus';

/**
 * Keyed by the day's status. The text is the last part of a translation key, read out in place of
 * the icon: MISSED gives mobile.opportunities.item.missed.
 */
const MARKS = {
  [EOpportunitiesWeeklyTaskStatus.OBSERVED]: { icon: AppIcons.CheckMarkYes, text: 'observed' },
  [EOpportunitiesWeeklyTaskStatus.MISSED]: { icon: AppIcons.CheckMarkNo, text: 'missed' },
};

/** On which days of its week something was observed. */
function Week({ days }: { days: TPastOpportunity['observationStatusMap'] }) {
  // Changes only the order of the days: true gives Tuesday to Monday, false Monday to Sunday. The
  // marks are looked up by day name, so they move along with their days.
  const isFromTuesday = useSelector(selectIsDVUSPrimaryBrand);
  return (
    <View style={styles.row}>
      {getWeekOfObservation(isFromTuesday).map((day) => {
        // A day without an entry keeps its name and an empty mark box of fixed size, so the
        // columns stay aligned.
        const status = days[day];
        return (
          <View key={day} style={styles.day}>
            <BaseText style={styles.dayName}>{day.slice(0, 3)}</BaseText>
            <View style={styles.mark}>
              {status && (
                <SvgIcon
                  role="img"
                  aria-label={translate(`mobile.opportunities.item.${MARKS[status].text}`)}
                  name={MARKS[status].icon}
                  width={20}
                  height={25}
                />
              )}
            </View>
          </View>
        );
      })}
    </View>
  );
}

/**
 * The label is the end of a translation key, not the text to show; the value is shown as it is.
 */
const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.row}>
    <BaseText style={styles.label}>{translate(`mobile.opportunities.item.${label}`)}</BaseText>
    <BaseText style={styles.value}>{value}</BaseText>
  </View>
);

/**
 * The whole item is handed back on a press, not just its id.
 */
type TProps = { item: TPastOpportunity; onPress: (item: TPastOpportunity) => void };

/**
 * Skips drawing again while item and onPress stay the same references, so a changed opportunity
 * has to arrive as a new object.
 */
export const PastOpportunity = memo(function PastOpportunity({ item, onPress }: TProps) {
  const { category, title, status, storeName, userCompleted, observationStatusMap } = item;
  return (
    <PressableOpacity onPress={() => onPress(item)} style={styles.card}>
      <View style={styles.row}>
        {category && <SvgIcon name={getCategoryIcon(category)} width={25} height={25} />}
        <BaseText style={styles.title}>{title}</BaseText>
        <OpportunityStatus status={status} />
      </View>
      <ListItemSeparator hasPaddingHorizontal={false} />
      {storeName && <Fact label="restaurant" value={storeName} />}
      {userCompleted && (
        <Fact label="submittedBy" value={`${userCompleted.lastName} ${userCompleted.firstName}`} />
      )}
      <Week days={observationStatusMap} />
    </PressableOpacity>
  );
});

const styles = StyleSheet.create({
  card: { gap: 12, padding: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { ...fonts.REGULAR_16_24, flex: 1 },
  label: { ...fonts.MEDIUM_12_16, color: colors.gray600 },
  value: { ...fonts.REGULAR_14_20, flex: 1, textAlign: 'right' },
  day: { alignItems: 'center' },
  dayName: { ...fonts.REGULAR_12_16, color: colors.gray600 },
  mark: { width: 20, height: 25 },
});
