import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';

const DOMAIN = EReducerBasename.Calendar.toUpperCase();

/** A visit is gone: the calendar drops what was planned for it. */
export const deleteEventByVisitId = createAction<{ visitId: number }>(
  `DELETE_EVENT_BY_VISIT_ID@${DOMAIN}`,
);
