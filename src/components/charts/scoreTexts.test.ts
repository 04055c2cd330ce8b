/*
 * Runs one pair of dates through the label, tooltip, title and subtitle of each of three periods,
 * and checks that a chart without dates gets an empty title.
 */
import {
  formatLabels,
  formatTooltip,
  getOverAllScoreSubtitle,
  getOverAllScoreTitle,
} from './scoreTexts';

const chart = { '2024-04-01': 3, '2024-05-06': 4 };
/**
 * Numbers only the later day, the one that the expected P5 comes from.
 */
const numbers = { '2024-05-06': 5 };

it.each([
  ['FISCAL_PERIOD', 'P5', 'Period 5', 'Period 5', 'Period 5'],
  ['MONTH', '19', 'WEEK 19', 'Week 19', '01 Apr 2024 - 06 May 2024'],
  ['YEAR', 'M', 'MAY', 'May 2024', 'Apr 2024 - May 2024'],
] as const)('calls dates by the period %s', (period, label, tooltip, title, subtitle) => {
  expect(formatLabels('2024-05-06', period, numbers)).toBe(label);
  expect(formatTooltip('2024-05-06', period, numbers)).toBe(tooltip);
  expect(getOverAllScoreTitle(period, chart, numbers)).toBe(title);
  expect(getOverAllScoreSubtitle(period, chart, numbers)).toBe(subtitle);
  expect(getOverAllScoreTitle(period, {}, numbers)).toBe('');
});
