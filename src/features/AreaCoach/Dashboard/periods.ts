import { EScoreCardPeriod } from '@/auth/profile/constants';
import type { TDateRange } from '@/components/dates/filterPeriods';
import { dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { SERVER_DATE_FORMAT } from '@/utils/time';

/** Scores are those of the last whole week or month. */

/** The days that a period's scores are about: its last whole week, or else month. */
export function getLastDate(period?: EScoreCardPeriod): Required<TDateRange> {
  const isWeek = period === EScoreCardPeriod.MONTH;
  const then = dateNow().subtract(1, isWeek ? 'week' : 'month');
  const unit = isWeek ? 'isoWeek' : 'month';
  return {
    dateFrom: then.startOf(unit).format(SERVER_DATE_FORMAT),
    dateTo: then.endOf(unit).format(SERVER_DATE_FORMAT),
  };
}

/** "Week 23 (as of Jun, 03)", or "May". Fiscal periods have no name. */
export function getFilterByDate(period?: EScoreCardPeriod): string {
  if (period === EScoreCardPeriod.YEAR) return dateNow().subtract(1, 'month').format('MMMM');
  if (period !== EScoreCardPeriod.MONTH) return '';
  const then = dateNow().subtract(1, 'week');
  return translate('mobile.coachDashboard.filterByTime', {
    name: `${translate('mobile.coachDashboard.filterByTime.week')} ${then.isoWeek()}`,
    date: then.startOf('isoWeek').format('MMM, DD'),
  });
}
