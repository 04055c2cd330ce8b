/*
 * Turns the codes of an answer and the values typed with it into colours, icons and texts to show.
 * The lookups are partial maps keyed by enum value: a code without an entry gets a fallback icon,
 * or no colour. For typed values, one switch on the comment's type picks the field that counts and
 * formats it with its unit. Reading a single field goes through the same switch, by way of a table
 * from field to type, so both ways give the same text.
 */
import { AppIcons } from '@/components/icons/AssetsManager';
import type { TMappedIcon } from '@/components/icons/names';
import { translate } from '@/i18n/translate';
import { celsiusToFahrenheit, temperatureRoundUp } from '@/utils/temperature';
import { MIN_IN_MS, SEC_IN_MS } from '@/utils/time';
import {
  EBizType,
  EPhotoCommentType,
  EQAScoringValue,
  EScoring,
  EStandardIconColors,
  EStandardTextColors,
} from '../Visits/standards';
import type { TAuditComment } from './types';

/** How levels, answers and typed comments read and look. */

export const getLevelName = (bizLevel?: number) => (bizLevel ? `L${bizLevel}` : '');

// Answers

const tones: Partial<Record<string, keyof typeof EStandardIconColors>> = {
  [EScoring.NA]: 'NotAvailablePickList',
  [EScoring.G]: 'NotDeviated',
  [EScoring.R]: 'DeviatedRiskLevel',
  [EScoring.Y]: 'DeviatedLowLevel',
  [EScoring.W]: 'DataOnly',
};
export function getPickListColor(scoring?: string) {
  // Text and icon colour share one tone name, so they can't drift apart. A missing or unlisted
  // scoring has no tone, and both colours come out undefined.
  const tone = tones[scoring ?? ''];
  return {
    textColor: tone && EStandardTextColors[tone],
    iconColor: tone && EStandardIconColors[tone],
  };
}

const bizTypeIcons: Partial<Record<string, TMappedIcon>> = {
  [EBizType.CLEAN]: 'Clean',
  [EBizType.RM]: 'Repair',
  [EBizType.EXM]: 'EXM',
  [EBizType.GROW]: 'Grow',
  [EBizType.OSAT]: 'OSAT',
  [EBizType.PEOPLE]: 'People',
  [EBizType.PROFITABILITY]: 'Profitability',
  [EBizType['PLEK/KDSP']]: 'PLEKKDSP',
  [EBizType.SALES]: 'Sales',
  [EBizType.SPEED]: 'Speed',
  [EBizType.TASTE]: 'Taste',
  [EBizType.XM]: 'XM',
  [EBizType.CXM]: 'CXM',
};
const scoreIcons: Partial<Record<string, TMappedIcon>> = {
  [EQAScoringValue.SCORE_3]: 'SmilingFace',
  [EQAScoringValue.SCORE_1]: 'NeutralFace',
  [EQAScoringValue.SCORE_0]: 'FrowningFace',
};
const scoringIcons: Partial<Record<string, TMappedIcon>> = {
  [EScoring.G]: 'ThumbUp',
  [EScoring.NA]: 'NotAvailable',
  [EScoring.W]: 'CheckCircle',
};

/** By the answer's business area, else by its score for quality, else by how it is judged. */
export function getPickListIcon(
  scoring?: string,
  bizType?: string | null,
  scoringValue?: number | null,
): string {
  // A business area decides alone: one that has no icon of its own gets the thumb down, and the
  // score is not looked at.
  if (bizType) return AppIcons[bizTypeIcons[bizType] ?? 'ThumbDown'];
  // Only undefined passes on to the scoring. A null score stops here: it becomes the text "null",
  // matches no key and shows as not available. Hence the strict comparison, which also lets a
  // score of 0 through.
  if (scoringValue !== undefined) return AppIcons[scoreIcons[`${scoringValue}`] ?? 'NotAvailable'];
  // Scorings without an entry, such as R and Y, show the thumb down, and so does a missing one.
  return AppIcons[scoringIcons[scoring ?? ''] ?? 'ThumbDown'];
}

// Comments

/** Minutes go on beyond an hour. */
export function convertMillisecondsToMMSS(milliseconds: number) {
  // 3,725,000 ms gives 62 minutes and 5 seconds, so "62:05". Parts of a second are dropped: 59,999
  // ms reads "00:59".
  const minutes = Math.floor(milliseconds / MIN_IN_MS);
  const seconds = Math.floor((milliseconds % MIN_IN_MS) / SEC_IN_MS);
  const time = [minutes, seconds].map((part) => String(part).padStart(2, '0')).join(':');
  return { time, minutes, seconds };
}

/**
 * Compares with undefined so that a typed 0 still shows, as "0%" for example.
 */
const withUnit = (value: number | undefined, unit = '') =>
  value === undefined ? '' : `${value}${unit}`;

/**
 * Fahrenheit is worked out from the exact Celsius value and rounded by itself, so it may differ
 * from what the rounded Celsius number would convert to.
 */
const inBothUnits = (celsius: number) =>
  `${temperatureRoundUp(celsius)}°C (${temperatureRoundUp(celsiusToFahrenheit(celsius))}°F)`;

/** The caption and the value of what is typed with an answer. */
export function getPicklistCommentText(
  type: string | undefined,
  { temperatureByCelsius, beltTime, ...typed }: TAuditComment,
): { title: string; comment: string } {
  switch (type) {
    case EPhotoCommentType.TEMPERATURE:
      return {
        title: translate('mobile.coach.audit.temperature'),
        comment: temperatureByCelsius === undefined ? '' : inBothUnits(temperatureByCelsius),
      };
    // Unlike a temperature of 0, a belt time of 0 counts as nothing typed and gives an empty text.
    case EPhotoCommentType.TIME:
      return {
        title: translate('mobile.coach.audit.beltTime'),
        comment: beltTime ? convertMillisecondsToMMSS(beltTime).time : '',
      };
    case EPhotoCommentType.HUMIDITY:
      return {
        title: translate('mobile.coach.audit.humidity'),
        comment: withUnit(typed.humidity, '%'),
      };
    case EPhotoCommentType.NOTE:
      return { title: '', comment: typed.note ?? '' };
    case EPhotoCommentType.DATE:
      return { title: '', comment: typed.date ?? '' };
    case EPhotoCommentType.PERCENTAGE:
      return { title: '', comment: withUnit(typed.percentage, '%') };
    case EPhotoCommentType.NUMBER:
      return { title: '', comment: withUnit(typed.number) };
    default:
      return { title: '', comment: typed.text ?? '' };
  }
}

/**
 * The full Record makes the type check fail when a comment gets a new field without an entry here.
 * The undefined for text leads to the default case of the switch.
 */
const typeOfField: Readonly<Record<keyof TAuditComment, EPhotoCommentType | undefined>> = {
  text: undefined,
  note: EPhotoCommentType.NOTE,
  beltTime: EPhotoCommentType.TIME,
  temperatureByCelsius: EPhotoCommentType.TEMPERATURE,
  humidity: EPhotoCommentType.HUMIDITY,
  number: EPhotoCommentType.NUMBER,
  percentage: EPhotoCommentType.PERCENTAGE,
  date: EPhotoCommentType.DATE,
};
/** One field of a comment, as its coach reads it; an empty text when nothing is typed there. */
export const readCommentField = (field: keyof TAuditComment, comment: TAuditComment = {}) =>
  getPicklistCommentText(typeOfField[field], comment).comment;
