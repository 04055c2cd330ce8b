/** What an audit's form consists of, and how its answers are judged. */
import { colors } from '@/theme/colors';

type TValues<Names> = Names[keyof Names];

export const EDataType = {
  Category: 'Category',
  SubCategory: 'SubCategory',
  Standard: 'Standard',
  Picklist: 'Picklist',
  SubPicklist: 'SubPicklist',
} as const;
export type EDataType = TValues<typeof EDataType>;

/** How an answer is judged: as it should be, a small or a great deviation, not applicable, or not at all. */
export const EScoring = { G: 'G', Y: 'Y', R: 'R', NA: 'NA', W: 'W' } as const;
export type EScoring = TValues<typeof EScoring>;

/** How grave a standard's deviation is. */
export const EBizLevel = { Level0: 0, Level1: 1, Level2: 2, Level3: 3 } as const;
export type EBizLevel = TValues<typeof EBizLevel>;
export const ACCEPTED_OXA_BIZ_LEVELS = [1, 2, 3] as const;

export const EBizType = {
  CLEAN: 'CLEAN',
  RM: 'RM',
  EXM: 'EXM',
  GROW: 'GROW',
  OSAT: 'OSAT',
  PEOPLE: 'PEOPLE',
  PROFITABILITY: 'PROFITABILITY',
  'PLEK/KDSP': 'PLEK/KDSP',
  SALES: 'SALES',
  SPEED: 'SPEED',
  TASTE: 'TASTE',
  XM: 'XM',
  CXM: 'CXM',
} as const;

/** There is no 2. */
export const EQAScoringValue = { SCORE_0: 0, SCORE_1: 1, SCORE_3: 3 } as const;
export const EQAScoring = {
  AVERAGE_SCORE: 'average',
  SCORE_0: 'score0',
  SCORE_1: 'score1',
  SCORE_3: 'score3',
} as const;

export const EStandardTextColors = {
  NotDeviated: colors.green500,
  DeviatedLowLevel: colors.secondary500,
  DeviatedHighLevel: colors.orange800,
  DeviatedRiskLevel: colors.primary800,
  NotAvailableStandard: colors.gray400,
  NotAvailablePickList: colors.black,
  DataOnly: colors.gray400,
} as const;
export const EStandardIconColors = {
  NotDeviated: colors.green400,
  DeviatedLowLevel: colors.secondary300,
  DeviatedHighLevel: colors.orange500,
  DeviatedRiskLevel: colors.primary400,
  NotAvailablePickList: colors.black,
  DataOnly: colors.black,
} as const;

// Typed comments

/** What is typed with an answer. Belt times are in milliseconds, temperatures in Celsius. */
export const EPhotoCommentType = {
  TIME: 'TIME',
  TEMPERATURE: 'TEMPERATURE',
  HUMIDITY: 'HUMIDITY',
  NOTE: 'NOTE',
  NUMBER: 'NUMBER',
  PERCENTAGE: 'PERCENTAGE',
  DATE: 'DATE',
} as const;
export type EPhotoCommentType = TValues<typeof EPhotoCommentType>;
export const PHOTO_COMMENT_TYPES: readonly string[] = [
  EPhotoCommentType.NOTE,
  EPhotoCommentType.NUMBER,
  EPhotoCommentType.PERCENTAGE,
  EPhotoCommentType.DATE,
];
/** One character, not three full stops. */
export const RANGE_SEPARATOR = '…';
