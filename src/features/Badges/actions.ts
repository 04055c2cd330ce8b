import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TBadgeDetails, TBadgeId, TBadgeRecord, TBadgesMeta, TBadgesPage } from './types';

const DOMAIN = EReducerBasename.Badges.toUpperCase();

/** All that somebody could earn, and how far they are. At offset 0 as many as are known already. */
export const badgesFetch = makeApiActions<
  undefined,
  TBadgesPage,
  unknown,
  TBadgesMeta & { offset: number }
>('FETCH_CURRENT_BADGE_RECORDS', DOMAIN);

/** Those that somebody has earned. */
export const achievedBadgesFetch = makeApiActions<undefined, TBadgeRecord[], unknown, TBadgesMeta>(
  'FETCH_ACHIEVED_BADGE_RECORDS',
  DOMAIN,
);

/** One badge, with the dates on which it was earned. */
export const badgeDetailsFetch = makeApiActions<
  undefined,
  TBadgeDetails,
  unknown,
  TBadgesMeta & { badgeId: TBadgeId }
>('FETCH_BADGE_RECORD_HISTORY', DOMAIN);
