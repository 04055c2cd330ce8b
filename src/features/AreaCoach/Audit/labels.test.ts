/*
 * Pins down how typed comments, durations and judgements are shown: as title and text, as minutes
 * and seconds, and as icon and colour. The tables hold the edge cases, above all zero and missing
 * values.
 */
import { AppIcons } from '@/components/icons/AssetsManager';
import { colors } from '@/theme/colors';
import {
  convertMillisecondsToMMSS,
  getPickListColor,
  getPickListIcon,
  getPicklistCommentText,
} from './labels';
import type { TAuditComment } from './types';

// Zero is a real value for temperature, humidity and number, but a belt time of 0 gives no text.
// 75,500 ms are 75.5 seconds, shown as 01:15 with the half second dropped.
it.each<[string | undefined, TAuditComment, string, string]>([
  ['TEMPERATURE', { temperatureByCelsius: 36.6 }, 'Temperature', '36.6°C (97.88°F)'],
  ['TEMPERATURE', { temperatureByCelsius: 0 }, 'Temperature', '0°C (32°F)'],
  ['TEMPERATURE', {}, 'Temperature', ''],
  ['TIME', { beltTime: 75_500 }, 'Belt Time', '01:15'],
  ['TIME', { beltTime: 0 }, 'Belt Time', ''],
  ['HUMIDITY', { humidity: 0 }, 'Humidity', '0%'],
  ['NOTE', { note: 'Door open', text: 'else' }, '', 'Door open'],
  ['DATE', { date: '2027-01-03' }, '', '2027-01-03'],
  ['PERCENTAGE', { percentage: 12.5 }, '', '12.5%'],
  ['NUMBER', { number: 0 }, '', '0'],
  [undefined, { text: 'Broken seal', note: 'else' }, '', 'Broken seal'],
])('reads a typed comment: %s %j', (type, typed, title, comment) => {
  expect(getPicklistCommentText(type, typed)).toEqual({ title, comment });
});

// Part seconds are cut off, not rounded, and minutes run on past 59 instead of becoming hours.
it.each([
  [999, '00:00'],
  [60_000, '01:00'],
  [5_400_000, '90:00'],
])('writes %i milliseconds as minutes and seconds', (milliseconds, time) => {
  expect(convertMillisecondsToMMSS(milliseconds).time).toBe(time);
});

// For G without a bizType, an explicit null gives NotAvailable, but a left-out scoringValue gives
// ThumbUp.
it.each([
  [['Y', 'CLEAN', 3], 'Clean'],
  [['G', 'UNHEARD OF'], 'ThumbDown'],
  [['G', undefined, 1], 'NeutralFace'],
  [['G', undefined, 2], 'NotAvailable'],
  [['G', undefined, null], 'NotAvailable'],
  [['G'], 'ThumbUp'],
  [['Y'], 'ThumbDown'],
  [['W'], 'CheckCircle'],
] as const)('gives an answer its icon: %j', ([scoring, bizType, scoringValue], icon) => {
  expect(getPickListIcon(scoring, bizType, scoringValue)).toBe(AppIcons[icon]);
});

it('colours an answer as it is judged', () => {
  expect(getPickListColor('Y')).toEqual({
    textColor: colors.secondary500,
    iconColor: colors.secondary300,
  });
  // An unknown scoring still gets an object, just without an icon colour.
  expect(getPickListColor('X').iconColor).toBeUndefined();
});
