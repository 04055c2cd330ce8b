import { makeApiActions } from '@/state/actions';

/** Sends the answers and submissions that were given without a network. */
export const { request: syncPendingChecklists } = makeApiActions(
  'SYNC_PENDING_CHECKLISTS',
  'Checklists',
);
