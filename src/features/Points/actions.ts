import { makeApiActions } from '@/state/actions';
import type { TPointReferences } from './types';

const DOMAIN = 'Pointdistributor';

export const pointReferencesFetch = makeApiActions<undefined, TPointReferences>(
  'FETCH_POINT_REFERENCE',
  DOMAIN,
);

/** Anybody's: one's own, or those of a member of the coach's teams. */
export const totalPointsFetch = makeApiActions<
  undefined,
  number | null,
  unknown,
  { velmoraId: string }
>('FETCH_USER_TOTAL_POINT', DOMAIN);
