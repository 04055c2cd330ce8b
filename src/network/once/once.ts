/**
 * For what may exist only once: a post, a visit, a report. It is remembered from before it is sent until
 * its fate is known, also over a restart. What the answer leaves open is looked up, now or as soon as there
 * is an answer again, and until then nothing else is sent in its place.
 */
import { call, delay, put, select, spawn } from 'typed-redux-saga';
import { openModal, withdrawModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectModalParams } from '@/components/modals/selectors';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { now } from '@/utils/clock';
import { createUuid } from '@/utils/random';
import { isSame, type TRecord } from '@/utils/records';
import { DAY_IN_MS, SEC_IN_MS } from '@/utils/time';
import { requireConnection } from '../connectivity/requireConnection';
import { hasBrokenOff, isAtFault, isGivenUp, isUndone } from '../failures';
import { networkManager } from '../networkManager';
import { ofEndedSession } from '../responseError';
import { begin, inTurn, whenOver } from '../turns';
import { stepBegun, stepChange, stepOver } from './actions';
import { ArrivedBefore, NobodyKnows, toNotice } from './errors';
import {
  isGone,
  LONGEST,
  selectOwnInDoubt,
  selectOwnUnclear,
  selectStep,
  selectStepAt,
  timeLeft,
} from './selectors';
import type { TSent, TStep } from './types';

export type TOneTimeStep<Sent extends TSent, Made extends TRecord> = {
  /** Its name in what is stored. */
  kind: string;
  send: (sent: Sent) => Promise<Made>;
  /** Looks for what was sent, which the back end may have all the same. Fails where it can't tell. */
  find: (sent: Sent) => Generator<unknown, Made | undefined>;
  /**
   * Makes of what was sent `earlier`, and has arrived, what its author means now. Where it can't, that is
   * another one.
   */
  change?: (made: Made, sent: Sent, earlier: Sent) => Generator<unknown, Made | undefined>;
  /**
   * It is there, though nobody waits for the answer any more: its draft goes, and its author is told. True
   * leaves that to its form, which is still open: see `useSentForm`.
   */
  arrived: (made: Made, sent: Sent, about: string) => Generator<unknown, unknown>;
  /** It isn't there, and its author has been told that nobody knows. It can be sent again: see `tellMissed`. */
  missed?: (sent: Sent, about: string) => Generator;
  /** The slice that holds its draft, where that outlives the app. */
  draftIn?: EReducerBasename;
};

/** A request whose connection has broken off may arrive for so long … */
const LONG = 10 * SEC_IN_MS;
/** … and one that was answered otherwise than well. */
const SHORT = SEC_IN_MS;

export function durationAfter(error: unknown) {
  if (isGivenUp(error)) return LONGEST;
  return hasBrokenOff(error) ? LONG : SHORT;
}

/** Looks for something until it can't arrive any more. Fails where that takes long. */
export function* lookInTime<Found>(
  look: () => Generator<unknown, Found | undefined>,
  begun: Pick<TStep, 'triedAt' | 'lasts'> & Partial<TStep>,
) {
  const found = yield* look();
  const left = timeLeft(begun);
  if (found || left <= 0) return found;
  if (left > LONG) throw new NobodyKnows();
  // Its author waits for the answer. When they try again, there is time to look once more.
  yield* delay(begun.state === 'out' ? Math.min(left, SHORT) : left);
  return yield* look();
}

/** Finds out what has become of it. Fails as long as nobody can say. */
function* settle<Sent extends TSent, Made extends TRecord>(
  { find }: TOneTimeStep<Sent, Made>,
  begun: TStep,
): Generator<unknown, Made | undefined> {
  const { id, sent, made, triedAt } = begun;
  // Only steps of this kind are stored under its name.
  if (made) return made as Made;
  const isOver = networkManager.followSession();
  try {
    const found = yield* lookInTime(() => find(sent as Sent), begun);
    if (isOver()) throw new NobodyKnows();
    if (found) yield* put(stepChange({ id, made: found, state: 'arrived' }));
    return found;
  } catch (error) {
    // What it was about has gone for good.
    if (isAtFault(error) && Math.abs(now() - triedAt) > DAY_IN_MS) return undefined;
    yield* put(stepChange({ id, state: 'unclear' }));
    throw new NobodyKnows();
  }
}

/** Forgets it once its draft is gone for good: a start that finds both would offer to send it again. */
function* forget(id: string, draftIn?: EReducerBasename) {
  // Whoever waits for the answer takes the draft away.
  yield* delay(0);
  if (!draftIn || (yield* call(storeNow, draftIn))) yield* put(stepOver(id));
}

const toPlace = ({ kind }: { kind: string }, about: string | number) => ({
  kind,
  about: String(about),
  userId: String(networkManager.session.userId),
});

const subjectOf = ({ kind }: { kind: string }, about: string) => ({
  key: `once/${kind}`,
  part: about,
});

/**
 * Has something made that may exist only once. Gives it, also where only the answer got lost. Fails with
 * the back end's own "no", with `NobodyKnows`, or with `ArrivedBefore`; `handleSaveError` says each.
 *
 *     const comment = yield* once(comments, postId, { body, known });
 */
export function* once<Sent extends TSent, Made extends TRecord>(
  step: TOneTimeStep<Sent, Made>,
  about: string | number,
  sent: Sent,
): Generator<unknown, Made> {
  const { draftIn } = step;
  const place = toPlace(step, about);
  const isOver = networkManager.followSession();

  function* finish(id: string, made: Made) {
    // Whose session is over hears of it, and loses the draft, when they come back.
    yield* put(stepChange({ id, made, state: isOver() ? 'unclear' : 'done' }));
    if (!isOver()) yield* spawn(forget, id, draftIn);
    return made;
  }

  /** Somebody else may have signed in while this waited, and it would count as theirs. */
  function stayInSession() {
    if (isOver()) throw ofEndedSession();
  }

  function* send() {
    const id = createUuid();
    yield* put(stepBegun({ ...place, id, sent, triedAt: now(), state: 'out' }));
    // Before it goes out: the app may end before the answer comes.
    yield* call(storeNow, EReducerBasename.OneTimeSteps);
    try {
      stayInSession();
      return yield* finish(id, yield* call(step.send, sent));
    } catch (error) {
      if (isUndone(error)) {
        yield* put(stepOver(id));
        throw error;
      }
      const lasts = durationAfter(error);
      yield* put(stepChange({ id, triedAt: now(), lasts, state: isOver() ? 'unclear' : 'out' }));
      if (isOver()) throw error;
      const begun = yield* select(selectStep, id);
      const made = begun && (yield* settle(step, begun));
      if (made) return yield* finish(id, made);
      yield* put(stepChange({ id, state: 'missed' }));
      throw error;
    }
  }

  function* sendOrFind(running?: TStep) {
    // An earlier step that was still on its way when this one was asked for counts even if it is settled by now.
    const last = (yield* select(selectStepAt, place)) ?? running;
    const earlier = last && isGone(last) ? undefined : last;
    const isOpen = earlier && (earlier.state !== 'done' || earlier.id === running?.id);
    // Known to be offline, it fails here: nothing has gone out, so nothing is in doubt.
    if (!isOpen || earlier.state === 'missed') yield* requireConnection();
    const before = isOpen && (yield* settle(step, earlier));
    if (!before) return yield* send();
    if (isSame(earlier.sent.body, sent.body)) return yield* finish(earlier.id, before);
    const changed = step.change && (yield* step.change(before, sent, earlier.sent as Sent));
    if (changed) return yield* finish(earlier.id, changed);
    if (earlier.state === 'done') return yield* send();
    yield* call(step.arrived, before, earlier.sent as Sent, place.about);
    yield* put(stepOver(earlier.id));
    throw new ArrivedBefore();
  }

  const subject = subjectOf(step, place.about);
  const running = yield* select(selectStepAt, place);
  const isFree = whenOver(subject);
  const end = begin(subject);
  try {
    yield* call(() => isFree);
    stayInSession();
    // What was over by then is another one, in the same words too.
    return yield* sendOrFind(running?.state === 'done' ? undefined : running);
  } finally {
    end();
  }
}

/** Its author has given it up. If it has arrived, it stays: what they send next is another one. */
export function* letGo(step: { kind: string }, about: string | number) {
  const place = toPlace(step, about);
  const given = yield* select(selectStepAt, place);
  if (!given) return;
  const { id, state } = given;
  yield* put(state === 'missed' ? stepOver(id) : stepChange({ id, about: `${about}/${id}` }));
}

/** What the same was about that may have arrived unheard: it was perhaps sent from a form that has been left. */
export function* findSame({ kind }: { kind: string }, body: unknown) {
  const steps = yield* select(selectOwnInDoubt);
  return steps.find((step) => step.kind === kind && isSame(step.sent.body, body))?.about;
}

const unclearNotice = () => toNotice(new NobodyKnows());

/** Says that it can be sent again. Whoever still reads that nobody knows would miss a short message under that. */
export function* tellMissed(text?: string) {
  const { title } = yield* select(selectModalParams<{ title?: string }>);
  if (title === unclearNotice().title) {
    const subtitle = text ?? translate('mobile.common.notSaved.again');
    const params = { title: translate('mobile.common.notSaved.title'), subtitle };
    yield* put(openModal({ name: EModals.OFFLINE, params }));
  } else if (text) {
    yield* put(showSnackbar({ text }));
  }
}

/** Takes away the notice that nobody knows, once that isn't so any more. */
function* withdrawNotice() {
  const unclear = yield* select(selectOwnUnclear);
  if (unclear.length === 0) yield* put(withdrawModal(unclearNotice()));
}

type TAsk = (step: TStep) => Generator;

const kinds = new Map<string, TAsk>();

/** Asks after a step whose author doesn't wait for an answer any more. */
export function* askAfter(step: TStep) {
  const ask = kinds.get(step.kind);
  if (ask) yield* inTurn(subjectOf(step, step.about), () => ask(step));
}

/** Describes what may exist only once. What an earlier run of the app has left open is asked after, too. */
export function oneTimeStep<Sent extends TSent, Made extends TRecord>(
  step: TOneTimeStep<Sent, Made>,
) {
  kinds.set(step.kind, function* ask({ id, about }) {
    const isOver = networkManager.followSession();
    const asked = yield* select(selectStep, id);
    // Its author may have tried again meanwhile.
    if (asked?.state !== 'unclear') return;
    const made = yield* settle(step, asked);
    if (isOver()) return;
    const sent = asked.sent as Sent;
    if (!made) {
      // The next press looks once more before it sends.
      yield* put(stepChange({ id, state: 'missed' }));
      yield* step.missed ? call(step.missed, sent, about) : call(tellMissed);
    } else if ((yield* step.arrived(made, sent, about)) !== true) {
      yield* call(forget, id, step.draftIn);
    }
    yield* withdrawNotice();
  });
  return step;
}
