/*
 * Shows which span the dashboard's scores cover and lets the user change it. Both components read
 * the selected period from the store, and a tap dispatches updateSelectedPeriod, so whatever else
 * selects that period follows along. For the one primary brand that is checked, the switch
 * disappears and a fixed text replaces the name of the span.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { selectIsDVUSPrimaryBrand } from '@/auth/profile/selectors';
import { PeriodSwitch } from '@/components/dashboard/PeriodSwitch';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { updateSelectedPeriod } from '../actions';
import { getFilterByDate } from '../periods';
import { selectSelectedPeriod } from '../selectors';

/** For all scores of the dashboard. Some brands know no other span than their own. */
export function ScorePeriodSwitch() {
  const dispatch = useDispatch();
  const period = useSelector(selectSelectedPeriod);
  // Comes after the other hooks and calls its own unconditionally, so the order of hooks is the
  // same whether or not the switch is drawn.
  if (useSelector(selectIsDVUSPrimaryBrand)) return null;
  return (
    <PeriodSwitch
      selectedPeriod={period}
      onTabPress={(chosen) => dispatch(updateSelectedPeriod(chosen))}
    />
  );
}

/** Which days the scores below are about, and the choice of others. */
export function PeriodLine() {
  const period = useSelector(selectSelectedPeriod);
  // Only the wording depends on this here; the switch in the same row checks the brand itself and
  // renders nothing.
  const isByPeriods = useSelector(selectIsDVUSPrimaryBrand);
  return (
    <View style={styles.row}>
      <BaseText style={[styles.name, period !== EScoreCardPeriod.MONTH && styles.capitalised]}>
        {isByPeriods
          ? translate('mobile.coachDashboard.restaurantLeaderboard.period.text')
          : getFilterByDate(period)}
      </BaseText>
      <ScorePeriodSwitch />
    </View>
  );
}

/**
 * The name takes all the room that is left, which keeps the switch at the end of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...fonts.BOLD_14_24, flex: 1 },
  capitalised: { textTransform: 'capitalize' },
});
