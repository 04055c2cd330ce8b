import { call, put, select } from 'typed-redux-saga';
import { showSnackbar } from '@/components/snackbar/actions';
import { dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { isScreenOpen } from '@/navigation/service';
import { oneTimeStep } from '@/network/once/once';
import { patchVisitForm } from '../Audit/api';
import type { TServerVisit } from '../Audit/types';
import { getCalendarVisits } from '../Calendar/api';
import { findPlan } from '../Calendar/changes';
import { searchFor } from '../Calendar/search';
import { getActiveVisits } from '../Visits/api';
import { getSubTitleForVisit } from '../Visits/places';
import { selectActiveVisits } from '../Visits/selectors';
import { countryVisitCreation, visitCreation, visitFromEventCreation } from './actions';
import { getNewVisit, postCountryVisit, postVisit, postVisitFromEvent } from './api';
import { selectIsVisitTypeConducted } from './selectors';
import { NEW_COUNTRY_VISIT, NEW_VISIT, STARTED_PLAN, type TNewVisit } from './steps';
import type {
  TCountryVisitCreationParams,
  TStartedEvent,
  TStoreVisitCreationParams,
} from './types';

type TSentVisit<Wanted> = {
  /** As it was entered. */
  body: Wanted;
  /** There are answers to copy only where there has been such a visit. */
  copyNA: boolean;
  /** The visits that were open before, and when that was. */
  known: readonly number[];
  sentAt: string;
  /** The key of the form's screen. */
  form?: string;
};

/** A new visit as it is sent, and what helps to find it again. */
export function* toSent<Wanted extends TNewVisit>(body: Wanted, form?: string) {
  const isConducted = yield* select(selectIsVisitTypeConducted);
  const before = (yield* select(selectActiveVisits)) ?? (yield* call(getActiveVisits));
  const known = before.map(({ id }) => id);
  const sent: TSentVisit<Wanted> = {
    ...{ body, known, form },
    copyNA: body.copyNA && isConducted,
    sentAt: dateNow().format(),
  };
  return sent;
}

/** The one of this type and place that nobody knew of before. */
function* findNew({ body, known }: TSentVisit<TNewVisit>) {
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

/** An open form goes on by itself. */
const isAwaited = ({ form }: { form?: string }) => form !== undefined && isScreenOpen(form);

function* tellCreated() {
  yield* put(showSnackbar({ text: translate('mobile.coach.visit.creation.arrived') }));
}

/** Of a visit that is there already, what can still be changed. */
const toInformation = ({ mod, modMissedReason, type, ...visit }: TStoreVisitCreationParams) => ({
  ...{ mod, modMissedReason, type },
  daypart: visit.daypart,
  testVisit: visit.testVisit,
});

type TSentStoreVisit = TSentVisit<TStoreVisitCreationParams>;

export const storeVisits = oneTimeStep({
  ...NEW_VISIT,
  send: ({ body, copyNA }: TSentStoreVisit) => postVisit({ ...body, copyNA }),
  find: findNew,
  change: async (visit: TServerVisit, { body }) => ({
    ...visit,
    ...(await patchVisitForm(visit.id, toInformation(body))),
  }),
  *arrived(response, sent) {
    if (isAwaited(sent)) return true;
    yield* put(visitCreation.success({ request: sent.body, response }));
    yield* tellCreated();
    return false;
  },
});

type TSentCountryVisit = TSentVisit<TCountryVisitCreationParams>;

export const countryVisits = oneTimeStep({
  ...NEW_COUNTRY_VISIT,
  send: ({ body, copyNA }: TSentCountryVisit) => postCountryVisit({ ...body, copyNA }),
  find: findNew,
  async change(visit: { id: number }, { body: { testVisit } }) {
    await patchVisitForm(visit.id, { testVisit });
    return visit;
  },
  *arrived(response, sent) {
    if (isAwaited(sent)) return true;
    yield* put(countryVisitCreation.success({ request: sent.body, response }));
    yield* tellCreated();
    return false;
  },
});

export const startedPlans = oneTimeStep({
  ...STARTED_PLAN,
  send({ body: { calendarId = 0, eventDate, ...visit }, copyNA }: TSentStoreVisit) {
    const { mod, modMissedReason, daypart, visitTypeId } = visit;
    const duty = mod ? { mod } : { modMissedReason };
    const metadata = { ...duty, daypart, copyNA, visitTypeId };
    return postVisitFromEvent({ id: calendarId, eventDate, metadata });
  },
  /** The calendar tells which visit it has become. */
  *find({ body, sentAt }: TSentStoreVisit) {
    const { corvelNumber: title, calendarId: id = 0, eventDate } = body;
    const search = searchFor({ title, seriesStart: eventDate ?? sentAt });
    const { event, own = event } = findPlan(yield* call(getCalendarVisits, search), {
      id,
      eventDate,
    });
    return own?.metadata.id ? { id: own.id, metadata: { id: own.metadata.id } } : undefined;
  },
  async change(started: TStartedEvent, { body }) {
    const visitId = started.metadata?.id;
    if (visitId) await patchVisitForm(visitId, toInformation(body));
    return started;
  },
  *arrived(response, sent) {
    if (isAwaited(sent)) return true;
    yield* put(visitFromEventCreation.success({ request: sent.body, response }));
    yield* tellCreated();
    return false;
  },
});
