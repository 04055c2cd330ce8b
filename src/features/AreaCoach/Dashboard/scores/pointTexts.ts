import { EScoreCardPeriod } from '@/auth/profile/constants';
import {
  formatSubtitleToPeriod,
  formatTitleToMonth,
  formatTitleToWeek,
} from '@/components/charts/scoreTexts';
import type { TScoreRecord } from '@/components/dashboard/scores';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';

/** What somebody's latest score is called. */
export function getScoreTitle(period: EScoreCardPeriod) {
  if (period === EScoreCardPeriod.FISCAL_PERIOD) {
    return translate('mobile.dashboard.scoreCard.overallScore.period');
  }
  const span = period === EScoreCardPeriod.MONTH ? 'week' : 'month';
  return translate(`mobile.coachDashboard.restaurantLeaderboard.score.currentScore.${span}`);
}

/** What a point of a score's chart stands for: "Week 37 (as of Sep, 9)", "Sep 2024 (as of …)", "Period 7". */
export function getPointText(
  period: EScoreCardPeriod,
  day?: string,
  numbers?: TScoreRecord['periodNumbers'],
) {
  if (!day || period === EScoreCardPeriod.FISCAL_PERIOD)
    return formatSubtitleToPeriod(day, numbers);
  const name = period === EScoreCardPeriod.YEAR ? formatTitleToMonth(day) : formatTitleToWeek(day);
  return `${name} (${translate('mobile.dashboard.scoreCard.asOf')} ${date(day).format('MMM, D')})`;
}
