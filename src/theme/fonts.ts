import { IS_IOS } from '@/platform/facts';
import { familyOf } from '@/platform/fonts';
import { colors } from './colors';

export const FONT_WEIGHT_BOLD = 'FONT_WEIGHT_BOLD';
export const FONT_WEIGHT_SEMIBOLD = 'FONT_WEIGHT_SEMIBOLD';
export const FONT_WEIGHT_MEDIUM = 'FONT_WEIGHT_MEDIUM';
export const FONT_WEIGHT_REGULAR = 'FONT_WEIGHT_REGULAR';

/** The family of a weight, as the platform's font files are called. */
export const weightToFamily = {
  FONT_WEIGHT_HEAVY: familyOf(IS_IOS ? 'SFProText-Heavy' : 'Roboto-Black'),
  FONT_WEIGHT_BOLD: familyOf(IS_IOS ? 'SFProText-Bold' : 'Roboto-Bold'),
  FONT_WEIGHT_SEMIBOLD: familyOf(IS_IOS ? 'SFProText-Semibold' : 'Roboto-Medium'),
  FONT_WEIGHT_MEDIUM: familyOf(IS_IOS ? 'SFProText-Medium' : 'Roboto-Medium'),
  FONT_WEIGHT_REGULAR: familyOf(IS_IOS ? 'SFProText-Regular' : 'Roboto-Regular'),
};

type TWeight = 'HEAVY' | 'BOLD' | 'SEMIBOLD' | 'MEDIUM' | 'REGULAR';

/** Each name says all: weight, size, line height. */
const presetNames = [
  'HEAVY_10_20',
  'HEAVY_12_18',
  'HEAVY_14_20',
  'BOLD_10_12',
  'BOLD_10_20',
  'BOLD_10_24',
  'BOLD_12_16',
  'BOLD_12_20',
  'BOLD_12_24',
  'BOLD_14_16',
  'BOLD_14_18',
  'BOLD_14_20',
  'BOLD_14_24',
  'BOLD_16_24',
  'BOLD_16_28',
  'BOLD_18_26',
  'BOLD_20_20',
  'BOLD_20_24',
  'BOLD_20_30',
  'BOLD_22_32',
  'BOLD_24_32',
  'BOLD_28_24',
  'BOLD_28_32',
  'BOLD_32_48',
  'SEMIBOLD_10_24',
  'SEMIBOLD_12_12',
  'SEMIBOLD_12_18',
  'SEMIBOLD_14_20',
  'SEMIBOLD_14_22',
  'SEMIBOLD_14_24',
  'SEMIBOLD_16_24',
  'SEMIBOLD_16_28',
  'SEMIBOLD_18_26',
  'SEMIBOLD_20_24',
  'SEMIBOLD_24_24',
  'MEDIUM_10_10',
  'MEDIUM_10_14',
  'MEDIUM_10_16',
  'MEDIUM_10_20',
  'MEDIUM_10_24',
  'MEDIUM_11_16',
  'MEDIUM_12_16',
  'MEDIUM_14_16',
  'MEDIUM_14_20',
  'MEDIUM_14_24',
  'MEDIUM_16_20',
  'MEDIUM_16_24',
  'MEDIUM_16_26',
  'MEDIUM_16_28',
  'MEDIUM_18_20',
  'MEDIUM_20_24',
  'MEDIUM_20_26',
  'MEDIUM_20_28',
  'MEDIUM_24_24',
  'MEDIUM_24_32',
  'REGULAR_10_12',
  'REGULAR_10_20',
  'REGULAR_12_16',
  'REGULAR_12_18',
  'REGULAR_12_20',
  'REGULAR_12_24',
  'REGULAR_14_18',
  'REGULAR_14_20',
  'REGULAR_14_22',
  'REGULAR_14_24',
  'REGULAR_16_18',
  'REGULAR_16_19',
  'REGULAR_16_20',
  'REGULAR_16_24',
  'REGULAR_16_28',
  'REGULAR_20_24',
  'REGULAR_24_28',
  'REGULAR_28_32',
  'REGULAR_32_38',
  'REGULAR_32_48',
  'REGULAR_40_100',
] as const satisfies `${TWeight}_${number}_${number}`[];

export type TFontName = (typeof presetNames)[number];
export type TTextPreset = {
  fontFamily: string;
  fontSize: number;
  lineHeight: number;
  color: string;
};

function presetOf(name: TFontName): TTextPreset {
  const [weight, size, lineHeight] = name.split('_') as [TWeight, string, string];
  return {
    fontFamily: weightToFamily[`FONT_WEIGHT_${weight}`],
    fontSize: Number(size),
    lineHeight: Number(lineHeight),
    color: colors.black,
  };
}

/** Text styles. Spread one into a style first, and what differs from it after. */
export const fonts = Object.fromEntries(
  presetNames.map((name) => [name, presetOf(name)]),
) as Record<TFontName, TTextPreset>;
