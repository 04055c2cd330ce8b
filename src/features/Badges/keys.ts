import type { TBadgesMeta } from './types';

export const OWN = 'current';

/** Under what somebody's badges are kept. */
export const keyOf = (userId: TBadgesMeta['userId']) => String(userId ?? OWN);
