import { colors } from '@/theme/colors';
import { DATE_SEPARATED_BY_COMMA_FORMAT } from '@/utils/time';

/** How an audit rated a part of the restaurant, in the back end's words. */
export const EOXACategoryValues = {
  AT_STANDARD: 'At Standard',
  UNDERPERFORMING: 'Underperforming',
  MARGINAL: 'Marginal',
} as const;
export const EPlekCategoryValues = {
  AT_STANDARD: 'At Standard',
  UNDERPERFORMING: 'Underperforming',
} as const;

export const OXA_CARD_DATE_FORMAT = DATE_SEPARATED_BY_COMMA_FORMAT;
export const PLEK_CARD_DATE_FORMAT = DATE_SEPARATED_BY_COMMA_FORMAT;
export const SALES_CARD_DATE_FORMAT = 'MMM D, YY, HH:mm';

// Sales

/** The region under which the sales service knows its restaurants. */
export const SALES_UK_REGION = 5;

/** The countries with sales figures, and what they pay with. */
export const currencyMapping: Readonly<Partial<Record<string, string>>> = { GBR: 'GBP' };
export const salesValidCountryISOCodes: readonly string[] = Object.keys(currencyMapping);

export const ESalesByChannelPeriod = {
  Today: 'today',
  LastWeek: 'last_week',
  LastSixWeeks: 'last_6_weeks',
  LastYear: 'last_year',
} as const;
export type ESalesByChannelPeriod =
  (typeof ESalesByChannelPeriod)[keyof typeof ESalesByChannelPeriod];

export const ESalesByChannelTabNavigatorRoutes = {
  ACTUAL: 'SALES_BY_CHANNEL_ACTUAL',
  HISTORY: 'SALES_BY_CHANNEL_HISTORY',
} as const;

export const SALES_TRACKER_CHART_HEIGHT = 316;
export const SALES_BY_CHANNEL_GRAPH_HEIGHT = 250;

/** By the channel's place in the list; any further one is grey. */
const CHANNELS_COLORS: readonly string[] = [
  colors.primary500,
  colors.secondary200,
  colors.blue700,
  colors.green400,
];
export const getChannelColor = (place: number) => CHANNELS_COLORS[place] ?? colors.gray500;
