import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { showSnackbar } from '@/components/snackbar/actions';
import { dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { isScreenOpen } from '@/navigation/service';
import { oneTimeStep } from '@/network/once/once';
import { MIN_IN_MS } from '@/utils/time';
import { patchVisitForm } from '../Audit/api';
import type { TServerVisit, TVisitInformation } from '../Audit/types';
import { getCalendarVisits } from '../Calendar/api';
import { findPlan } from '../Calendar/changes';
import { searchFor, searchWide } from '../Calendar/search';
import { getActiveVisits } from '../Visits/api';
import { getSubTitleForVisit } from '../Visits/places';
import { selectActiveVisits } from '../Visits/selectors';
import type { TVisit } from '../Visits/types';
import { countryVisitCreation, visitCreation, visitFromEventCreation } from './actions';
import { getNewVisit, postCountryVisit, postVisit, postVisitFromEvent } from './api';
import { dayPartOf, toDutyOption } from './forms/options';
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
  /** The open visits that the coach knew of, and when that was. */
  known: readonly number[];
  sentAt: string;
  /** The key of the form's screen. */
  form?: string;
};

/** A new visit as it is sent, and what helps to find it again. */
export function* toSent<Wanted extends TNewVisit>(body: Wanted, form?: string) {
  const isConducted = yield* select(selectIsVisitTypeConducted);
  const known = ((yield* select(selectActiveVisits)) ?? []).map(({ id }) => id);
  const sent: TSentVisit<Wanted> = {
    body,
    known,
    form,
    copyNA: body.copyNA && isConducted,
    sentAt: dateNow().format(),
  };
  return sent;
}

/** The one of this type and place that nobody knew of before, and that isn't older. */
function* findNew({ body, known, sentAt }: TSentVisit<TNewVisit>) {
  const visits = yield* call(getActiveVisits);
  const isOlder = ({ creationDate }: TVisit) =>
    creationDate !== undefined && Date.parse(sentAt) - Date.parse(creationDate) > MIN_IN_MS;
  const found = visits.find(
    (visit) =>
      !isOlder(visit) &&
      visit.visitType === body.visitTypeName &&
      getSubTitleForVisit({ ...visit, corvelNumber: visit.storeCorvelNumber }) ===
        getSubTitleForVisit(body) &&
      !known.includes(visit.id),
  );
  return found && (yield* call(getNewVisit, found.id));
}

type TCreated<Wanted, Made> = { request: Wanted; response: Made };

/** An open form goes on by itself; else the coach is told. */
const follow = <Wanted, Made>(success: (created: TCreated<Wanted, Made>) => UnknownAction) =>
  function* arrived(response: Made, { body: request, form }: TSentVisit<Wanted>) {
    if (form !== undefined && isScreenOpen(form)) return true;
    yield* put(success({ request, response }));
    yield* put(showSnackbar({ text: translate('mobile.coach.visit.creation.arrived') }));
    return false;
  };

/** It isn't there after all. */
function* missed({ body }: TSentVisit<TNewVisit>) {
  const title = translate('mobile.coach.visit.creation.errors.unableToCreateVisit');
  const subtitle = [body.visitTypeName, getSubTitleForVisit(body)].join(', ');
  yield* put(openModal({ name: EModals.HANDLE_ERROR, params: { title, subtitle } }));
}

/** Of a visit that is there already, what can still be changed. */
const toInformation = ({ mod, modMissedReason, type, ...visit }: TStoreVisitCreationParams) => ({
  mod,
  modMissedReason,
  type,
  daypart: visit.daypart,
  testVisit: visit.testVisit,
});

type TCopy = Pick<TSentVisit<unknown>, 'copyNA'>;

/**
 * Whether its N/A answers are copied is settled when a visit is made. Whoever has changed that since must
 * not take for looked at what was copied.
 */
function* tellCopied(wanted: TCopy, { copyNA }: TCopy) {
  if (wanted.copyNA === copyNA) return;
  const title = translate('mobile.coach.visit.creation.arrived');
  const subtitle = translate(`mobile.coach.visit.creation.${copyNA ? 'copied' : 'notCopied'}`);
  yield* put(openModal({ name: EModals.HANDLE_ERROR, params: { title, subtitle } }));
}

type TSentStoreVisit = TSentVisit<TStoreVisitCreationParams>;

export const storeVisits = oneTimeStep({
  ...NEW_VISIT,
  send: ({ body, copyNA }: TSentStoreVisit) => postVisit({ ...body, copyNA }),
  find: findNew,
  *change(visit: TServerVisit, sent, earlier) {
    const changed = yield* call(patchVisitForm, visit.id, toInformation(sent.body));
    yield* tellCopied(sent, earlier);
    return { ...visit, ...changed };
  },
  arrived: follow(visitCreation.success),
  missed,
});

type TSentCountryVisit = TSentVisit<TCountryVisitCreationParams>;

export const countryVisits = oneTimeStep({
  ...NEW_COUNTRY_VISIT,
  send: ({ body, copyNA }: TSentCountryVisit) => postCountryVisit({ ...body, copyNA }),
  find: findNew,
  *change(visit: { id: number }, sent, earlier) {
    yield* call(patchVisitForm, visit.id, { testVisit: sent.body.testVisit });
    yield* tellCopied(sent, earlier);
    return visit;
  },
  arrived: follow(countryVisitCreation.success),
  missed,
});

/**
 * What the form shows may be planned for another restaurant by now, or lie months away: the visit would be
 * about that one.
 */
export async function isReplanned(shown: TStoreVisitCreationParams) {
  const { corvelNumber, calendarId: id = 0, eventDate } = shown;
  const planned = await getCalendarVisits(searchWide(eventDate ?? dateNow().format()));
  const { event, own } = findPlan(planned, { id, eventDate });
  return (own?.location ?? event?.location)?.corvelNumber !== corvelNumber;
}

type TDetails = Pick<TVisitInformation, 'daypart' | 'mod' | 'modMissedReason'>;

const describeDetails = (details: TDetails) => {
  const key = dayPartOf(details.daypart)?.key;
  return [key ? translate(key) : details.daypart, toDutyOption(details)?.label]
    .filter(Boolean)
    .join(', ');
};

/** Two devices can start the same plan: there is one visit, which is as the first of them has begun it. */
export function* tellBegunBefore(wanted: TDetails, begun: TDetails) {
  // Beside a reason, the answer can have whom the plan had on duty.
  const mod = wanted.mod || !begun.modMissedReason ? begun.mod : undefined;
  const [own, held] = [wanted, { ...begun, mod }].map(describeDetails);
  if (own === held) return;
  const title = translate('mobile.coach.visit.creation.begunBefore.title');
  const subtitle = translate('mobile.coach.visit.creation.begunBefore.subtitle', { own, held });
  yield* put(openModal({ name: EModals.HANDLE_ERROR, params: { title, subtitle } }));
}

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
    return own?.metadata.id ? { id: own.id, metadata: own.metadata } : undefined;
  },
  *change(started: TStartedEvent, sent, earlier) {
    const visitId = started.metadata?.id;
    if (visitId) yield* call(patchVisitForm, visitId, toInformation(sent.body));
    yield* tellCopied(sent, earlier);
    return { ...started, metadata: { id: visitId } };
  },
  arrived: follow(visitFromEventCreation.success),
  missed,
});
