import { call, select } from 'typed-redux-saga';
import { dateNow } from '@/i18n/dates';
import { createOrFind, untilAppEnds } from '@/network/once';
import { getCalendarVisits } from '../Calendar/api';
import { findPlan } from '../Calendar/changes';
import { searchFor } from '../Calendar/search';
import { getActiveVisits } from '../Visits/api';
import { getSubTitleForVisit } from '../Visits/places';
import { selectActiveVisits } from '../Visits/selectors';
import {
  getNewVisit,
  postCountryVisit,
  postVisit,
  postVisitFromEvent,
  type TEventStart,
} from './api';
import type { TCountryVisitCreationParams, TStoreVisitCreationParams } from './types';

type TNewVisit = TStoreVisitCreationParams | TCountryVisitCreationParams;
type TSentVisit<Wanted> = { body: Wanted; known?: readonly number[] };

/** The one of this type and place that nobody knew of before. */
function* findNew({ body, known }: TSentVisit<TNewVisit>) {
  if (!known) return undefined;
  const visits = yield* call(getActiveVisits);
  const found = visits.find(
    (visit) =>
      visit.visitType === body.visitTypeName &&
      getSubTitleForVisit({ ...visit, corvelNumber: visit.storeCorvelNumber }) ===
        getSubTitleForVisit(body) &&
      !known.includes(visit.id),
  );
  return found && (yield* call(getNewVisit, found.id));
}

function visitsMadeBy<Wanted extends TNewVisit, Visit>(post: (visit: Wanted) => Promise<Visit>) {
  const memory = untilAppEnds<TSentVisit<Wanted>>();
  return { ...memory, create: ({ body }: TSentVisit<Wanted>) => post(body), find: findNew };
}
const storeVisits = visitsMadeBy(postVisit);
const countryVisits = visitsMadeBy(postCountryVisit);

function* selectKnown() {
  return (yield* select(selectActiveVisits))?.map(({ id }) => id);
}

export function* createOrFindVisit(body: TStoreVisitCreationParams) {
  return yield* createOrFind(storeVisits, { body, known: yield* selectKnown() });
}

export function* createOrFindCountryVisit(body: TCountryVisitCreationParams) {
  return yield* createOrFind(countryVisits, { body, known: yield* selectKnown() });
}

/** One plan becomes one visit, whatever else is entered for another try. */
type TSentStart = {
  body: Pick<TEventStart, 'id' | 'eventDate'>;
  start: TEventStart;
  corvelNumber: string;
};

const eventStarts = {
  ...untilAppEnds<TSentStart>(),
  create: ({ start }: TSentStart) => postVisitFromEvent(start),
  /** The calendar tells which visit it has become. */
  *find({ body, corvelNumber: title }: TSentStart) {
    const seriesStart = body.eventDate ?? dateNow().format();
    const planned = yield* call(getCalendarVisits, searchFor({ title, seriesStart }));
    const { event, own = event } = findPlan(planned, body);
    return own?.metadata.id ? { id: own.id, metadata: { id: own.metadata.id } } : undefined;
  },
};

export function startOrFindVisit(start: TEventStart, corvelNumber: string) {
  const { id, eventDate } = start;
  return createOrFind(eventStarts, { body: { id, eventDate }, start, corvelNumber });
}
