import * as v from 'valibot';
import { detail, detailOr, listOf, searchPageOf, timestamp } from '@/network/answers';
import type { EUserBadgeTypeRoute } from './constants';

const text = detailOr(v.string(), '');
const number = detail(v.number());

const fields = {
  id: v.union([v.number(), v.string()]),
  title: text,
  description: text,
  category: text,
  /** The address of an SVG document, or its text. */
  iconUrl: detail(v.string()),
  badgeCode: text,
  calculationPeriod: text,
  currentValue: number,
  requiredValue: number,
  /** How many times it was earned. */
  totalAchievement: detailOr(v.number(), 0),
  /** By this name the points for it are known. */
  pointRef: detail(v.string()),
};

const badge = v.object(fields);
export type TBadgeRecord = v.InferOutput<typeof badge>;
export const badges = listOf(badge);
export const badgesPage = searchPageOf(badge);
export type TBadgesPage = v.InferOutput<typeof badgesPage>;

export const badgeDetails = v.object({
  ...fields,
  badgeAchievedDates: detailOr(listOf(timestamp), []),
});
export type TBadgeDetails = v.InferOutput<typeof badgeDetails>;

export type TBadgeId = TBadgeRecord['id'];
/** Whose badges; one's own without. */
export type TBadgesMeta = { userId?: number | string };

type TBadgeList = {
  items: readonly TBadgeRecord[];
  totalElements: number;
  nextOffset: number;
};

type TByKey<Value> = Readonly<Record<string, Value | undefined>>;

/** All by whose they are. */
export type TBadgesState = {
  lists: TByKey<TBadgeList>;
  details: TByKey<TByKey<TBadgeDetails>>;
  achieved: TByKey<readonly TBadgeRecord[]>;
};

export type TBadgesParams = {
  USER_RECOGNITION_AND_OTHER_BADGES: { initialRouteName?: EUserBadgeTypeRoute };
  BADGES: TBadgesMeta | undefined;
  BADGES_DETAILS: TBadgesMeta & { badgeId: TBadgeId };
};
