import { selectAssignedShift, selectUserName } from '@/auth/profile/selectors';
import { isSubmitted } from '@/features/Routines/queue/filing';
import type { TPendingChecklists } from '@/features/Routines/queue/types';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { groupBy } from '@/utils/lists';
import { itemsOf } from '../../../backend/routines/rules.ts';
import { isSameMoment } from '../moments';
import type { TScene } from '../work';
import { isAskedAfter } from './incidents';
import type { TEntry, TMemory, TPhotoEntry, TSubmission } from './memory';
import {
  isSame,
  kinds,
  type TFacts,
  type THeld,
  type TKind,
  type TRecord,
  type TRoutine,
} from './record';
import { isMarked, selectIsSubmitted, selectRows, type TRow } from './rows';
import type { TWitness } from './witness';

/**
 * A question is sent as a whole, with what the back end said of it a moment before. What a colleague enters
 * in that moment can't be known to the phone; the storm's slowest answer takes this long, in ms.
 */
const MOMENT = 30_000;

const text = (facts: unknown) => JSON.stringify(facts);

/** Holds what was entered, and what the screens say, against the back end's record. */
export function createTruth(
  { phone, network, serverNow }: TScene,
  memory: TMemory,
  witness: TWitness,
  record: TRecord,
) {
  const { factsOf, photosOf } = record;

  /** Whether the record has said this since it was entered, in the name of who entered it. */
  const hasArrived = ({ kind, itemId, facts, by, at }: TEntry, { routine }: THeld) =>
    routine.changes.some(
      (change) =>
        change.item.id === itemId &&
        change.at >= at &&
        change.by === by &&
        isSame(factsOf(kind, change.item), facts),
    );

  // At every step

  function findLiesOf({ item }: TRow, known: THeld): string[] {
    const userName = selectUserName(phone.getState());
    const lies: string[] = kinds.flatMap((kind) => {
      const shown = factsOf(kind, item);
      // What waits for somebody else isn't shown: the record may have said the same before.
      const entry = memory.entries.findLast(
        (one) =>
          one.itemId === item.id &&
          one.kind === kind &&
          one.by === userName &&
          !one.isCutShort &&
          isSame(one.facts, shown),
      );
      const isTrue =
        isSame(factsOf(kind, known.item), shown) ||
        (entry
          ? hasArrived(entry, known)
          : known.history.some((earlier) => isSame(factsOf(kind, earlier), shown)));
      return isTrue ? [] : [`${kind} of ${item.id} is shown as saved: ${text(shown)}`];
    });
    const photos = known.history.flatMap(photosOf);
    const invented = photosOf(item).filter((photo) => !photos.includes(photo));
    return [...lies, ...invented.map((photo) => `photo ${photo} is shown as saved`)];
  }

  /** When the shift ended over which the restaurant is still open. */
  let leftAt = Number.POSITIVE_INFINITY;

  /** What the screens show as saved, and the record has never said. */
  async function findLies(): Promise<string[]> {
    const state = phone.getState();
    const { byId, questions } = await record.read();
    const isOpen = phone.isOpen(EAppNavigatorRoutes.STORE_NAVIGATOR);
    const isLeft = isOpen && !selectAssignedShift(state);
    leftAt = isLeft ? Math.min(leftAt, serverNow()) : Number.POSITIVE_INFINITY;
    const isOnline = network.isUp && selectIsNetworkConnected(state);
    if (!isOnline || !isOpen) return [];
    // The next screen waits for its texts.
    if (serverNow() - leftAt > MOMENT) {
      return ['the restaurant is open to somebody without a shift'];
    }
    const lies = selectRows(state).flatMap((row) => {
      const known = questions.get(row.item.id);
      return known && !isMarked(row.item) ? findLiesOf(row, known) : [];
    });
    const sent = memory.submissions.filter(({ notice }) => notice?.isSent);
    return [...lies, ...sent.flatMap((submission) => findSubmissionLie(submission, byId))];
  }

  // In the end

  /** Whether the routine was closed before this can have arrived: by somebody else, or by its author. */
  const isTooLate = (
    { at, by, savedAt }: TEntry,
    { id, submitted, submittedBy }: TRoutine,
  ): boolean => {
    if (submitted === undefined) return false;
    if (submittedBy !== by) return savedAt === undefined;
    return memory.submissions.some(
      (one) => one.checklistId === id && one.by === by && one.at <= at,
    );
  };

  /** A closed routine takes nothing more: who enters there what it says already has lost nothing. */
  const isRepeated = ({ kind, facts, at }: TEntry, { routine: { submitted }, item }: THeld) =>
    submitted !== undefined && submitted <= at && isSame(factsOf(kind, item), facts);

  /** Corrective actions say nothing without their answer. */
  const isWithoutAnswer = ({ kind, itemId, at }: TEntry) =>
    kind === 'actions' &&
    memory.entries.findLast((one) => one.kind === 'answer' && one.itemId === itemId && one.at <= at)
      ?.isRefused;

  /** Whether its own author had just ended the incident: the question was on its way from the screen. */
  function isUnasked({ itemId, kind, at }: TEntry, { item, routine }: THeld) {
    const parent = itemsOf(routine.sections).find(({ id }) => id === item.dependency?.parentItemId);
    const reading = memory.entries.findLast(
      (one) => one.itemId === parent?.id && one.kind === 'answer' && one.at <= at,
    );
    if (!parent || !reading || itemId !== item.id || kind === 'comment') return false;
    return !isAskedAfter(item, { ...parent, value: String(reading.facts.value) });
  }

  /** They go with the answer that they were for, whoever gives the next one. */
  const isOutdated = ({ kind, itemId, at }: TEntry, { item }: THeld) =>
    kind === 'actions' &&
    item.outOfRange === false &&
    [...memory.entries, ...memory.others].some(
      (one) => one.kind === 'answer' && one.itemId === itemId && one.at > at,
    );

  /** Why an entry may be missing from the record, if it may. */
  const isExcused = (entry: TEntry, known: THeld) =>
    entry.isCutShort ||
    entry.isRefused ||
    isWithoutAnswer(entry) ||
    isUnasked(entry, known) ||
    (entry.kind !== 'comment' && isIncidentOver(known, entry.at)) ||
    isOutdated(entry, known) ||
    isTooLate(entry, known.routine) ||
    isRepeated(entry, known) ||
    // Something else was there that this phone had never seen: who entered this has read both.
    (entry.kind !== 'actions' && witness.isTold(`“${known.item.name}”: `, entry.at)) ||
    // They were for an answer that had changed elsewhere.
    (entry.kind === 'actions' && witness.isTold(known.routine.template.name, entry.at));

  /** Of all that was entered, the record holds the last that nothing excuses. */
  function findLoss(kind: TKind, known: THeld): string[] {
    const { item, routine, history } = known;
    const [first = item] = history;
    const final = factsOf(kind, item);
    // A follow-up goes with its reason, and its answer with it.
    const { dependency } = item;
    if (dependency && dependency.status !== 'FULFILLED' && !item.value) return [];
    // Entering the same once more need not change the record.
    const isFinal = (entry: TEntry) =>
      isSame(entry.facts, final) && hasArrived({ ...entry, at: 0 }, known);
    const isOfIt = (entry: TEntry) => entry.itemId === item.id && entry.kind === kind;
    const lie = (what: string) => [
      `${kind} of ${routine.id}/${item.id}: ${what}, held ${text(final)}`,
    ];
    const told = ({ facts, by }: TEntry) => `entered ${text(facts)} by ${by}`;

    const entries = memory.entries.filter(isOfIt);
    const others = memory.others.filter(isOfIt);
    const elsewhere = others.at(-1);
    const isWrittenOver = routine.changes.some(
      (change) =>
        elsewhere &&
        change.item.id === item.id &&
        change.by !== elsewhere.by &&
        change.at >= elsewhere.at &&
        change.at < elsewhere.at + MOMENT,
    );
    if (isWrittenOver ? others.some(isFinal) : elsewhere && isFinal(elsewhere)) {
      // Who has entered something else that never got there has read so.
      const last = entries.at(-1);
      const isKnown = !last || isSame(last.facts, final) || hasArrived(last, known);
      return isKnown || isExcused(last, known) ? [] : lie(`nobody was told of ${told(last)}`);
    }
    // It was said of an incident that is over.
    const newest = Math.max(...[...entries, ...others].map(({ at }) => at));
    if (kind === 'answer' && !item.value && dependency && isIncidentOver(known, newest)) return [];
    // What was measured takes the place of the same that was typed.
    const asTyped = ({ source, ...facts }: TFacts) =>
      source === undefined ? facts : { ...facts, source: 'USER' };
    // What waited on this phone gives way to what was entered elsewhere since, unless that was here before, too.
    const isNewest = (other: TEntry) =>
      entries.every(
        ({ at, facts }) =>
          at < other.at && ![facts, asTyped(facts)].some((one) => isSame(one, other.facts)),
      );
    // Who ends an incident takes back what they had said of it.
    const isTakenBack = routine.changes.some(
      (change) =>
        elsewhere &&
        change.item.id === item.id &&
        change.by === elsewhere.by &&
        change.at > elsewhere.at &&
        isSame(factsOf(kind, change.item), factsOf(kind, {})),
    );
    if (elsewhere && !isWrittenOver && !isTakenBack && isNewest(elsewhere)) {
      return lie(told(elsewhere));
    }
    let isReplaced = false;
    const isMeasured = final.source !== undefined && final.source !== 'USER';
    for (const entry of entries.toReversed()) {
      if (isFinal(entry) || (isMeasured && isSame(entry.facts, asTyped(final)))) return [];
      // What is refused has taken the place of what was still waiting.
      const isOptional = isReplaced && !hasArrived(entry, known);
      isReplaced ||= Boolean(entry.isRefused);
      if (!isOptional && !isExcused(entry, known)) return lie(told(entry));
    }
    return isSame(factsOf(kind, first), final) ? [] : lie('nobody entered this');
  }

  /** Whether the question that a follow-up hangs on has had an answer since that didn't ask for it. */
  function isIncidentOver({ item, routine }: THeld, since: number) {
    const parentId = item.dependency?.parentItemId;
    const parent = itemsOf(routine.sections).find(({ id }) => id === parentId);
    if (!parent) return false;
    const held = routine.changes
      .filter((change) => change.item.id === parentId)
      .map((change) => ({ at: change.at, value: change.item.value }));
    const entered = [...memory.entries, ...memory.others]
      .filter(({ itemId, kind }) => itemId === parentId && kind === 'answer')
      .map(({ at, facts }) => ({ at, value: String(facts.value) }));
    return [...held, ...entered].some(
      ({ at, value }) => at >= since && !isAskedAfter(item, { ...parent, value }),
    );
  }

  /** What is said of an incident stands as long as that lasts, and says nothing of the next one. */
  function findWrongIncidents(known: THeld): string[] {
    const { item, routine, history } = known;
    const parent = itemsOf(routine.sections).find(({ id }) => id === item.dependency?.parentItemId);
    if (!routine.hasFollowUps || !parent) return [];
    const isEntry = ({ itemId, kind }: TEntry) => itemId === item.id && kind === 'answer';
    const entries = memory.entries.filter(isEntry);
    let { value: said = null } = history[0] ?? {};
    let saidAt = 0;
    let isAskedFor = false;
    let isOver = false;
    // Of what came together, the answer that leads to the other counts first.
    const moments = groupBy(routine.changes, ({ at }) => at);
    for (const [at, changes] of moments) {
      const reading = changes.findLast((change) => change.item.id === parent.id);
      const answer = changes.findLast((change) => change.item.id === item.id);
      if (reading) isAskedFor = isAskedAfter(item, reading.item);
      isOver ||= !isAskedFor;
      const { value = said } = answer?.item ?? {};
      if (value === said) {
        if (isAskedFor && isOver && said)
          return [`${item.id}: ${said} counts for the next incident`];
        continue;
      }
      const isMeant = [...entries, ...memory.others.filter(isEntry)].some(
        ({ facts, at: enteredAt }) => !facts.value && enteredAt >= saidAt,
      );
      // The phone may have asked a moment before a colleague had begun it.
      if (!value && !isOver && !isMeant && !isIncidentOver(known, saidAt - MOMENT)) {
        return [`${item.id}: ${said} was taken while its incident lasted`];
      }
      const isThis = ({ facts }: TEntry) => String(facts.value) === value;
      saidAt = [...entries, ...memory.others.filter(isEntry)].findLast(isThis)?.at ?? at;
      said = value;
      isOver = !isAskedFor;
    }
    return [];
  }

  function findLostPhoto({ itemId, path, savedAt, isExcused: isTold }: TPhotoEntry, known: THeld) {
    const isHeld = photosOf(known.item).some((photo) => photo.endsWith(path));
    return isHeld || isTold ? [] : [`photo ${path} of ${itemId} is lost, saved at ${savedAt}`];
  }

  /** A submission that the user was told of stands on the record, or the user was told otherwise. */
  function findSubmissionLie(
    { checklistId, by, at, notice, isCutShort }: TSubmission,
    byId: Record<number, TRoutine>,
    isOver = false,
  ) {
    // In the end also that counts which the app was ended over.
    const isDue = isOver && !isCutShort;
    const routine = byId[checklistId];
    if (!routine || !(notice ?? isDue)) return [];
    const { submitted = 0, submittedBy, template } = routine;
    const isTrue = memory.submissions.some(
      (one) =>
        one.checklistId === checklistId &&
        one.by === submittedBy &&
        (isSameMoment(submitted, one.at) ||
          // Without a word on it, it may have arrived at any time.
          (submitted >= one.at && submitted <= (one.notice?.at ?? submitted))),
    );
    if (isTrue || witness.isTold(template.name, at)) return [];
    const held = submitted ? `${new Date(submitted).toISOString()} by ${submittedBy}` : 'open';
    const pressed = new Date(at).toISOString();
    return [`${checklistId} was submitted by ${by}, ${pressed}, held is ${held}`];
  }

  function findDifference({ item, address }: TRow, { item: held, routine }: THeld): string[] {
    const lies: string[] = [];
    const compare = (what: string, shown: unknown, known: unknown) => {
      if (isSame(shown, known)) return;
      lies.push(`${what} of ${item.id}: shown ${text(shown)}, held ${text(known)}`);
    };
    const state = phone.getState();
    compare('submission', selectIsSubmitted(state, address), routine.submitted !== undefined);
    compare('upload', Boolean(item.isUploading || item.isUploadingPhoto), false);
    if (isMarked(item)) return lies;
    for (const kind of kinds) compare(kind, factsOf(kind, item), factsOf(kind, held));
    compare('photos', photosOf(item), photosOf(held));
    compare('snooze', Boolean(item.snooze), Boolean(held.snooze));
    return lies;
  }

  /** Everything in which the record differs from what was entered, or the screens from the record. */
  async function findFinalLies(): Promise<string[]> {
    if (!phone.isOpen(EAppNavigatorRoutes.STORE_NAVIGATOR)) return ['nobody can go on working'];
    const state = phone.getState();
    const { byId, questions } = await record.read();
    const of = (itemId: number, compare: (known: THeld) => string[]) => {
      const known = questions.get(itemId);
      return known ? compare(known) : [];
    };
    // A change of which nobody knows whether it arrived is no work that waits.
    const waiting = Object.values<TPendingChecklists[string]>(state.checklists.pending)
      .flatMap((stores) => Object.values(stores).flatMap((ofStore) => Object.values(ofStore)))
      .filter(
        (one) =>
          one.items.length > 0 ||
          one.actions ||
          Object.keys(one.withdrawnActions ?? {}).length > 0 ||
          one.notices?.length ||
          isSubmitted(one),
      );
    return [
      ...waiting.map((one) => `still waiting: ${text(one)}`),
      ...[...questions.values()].flatMap((known) => kinds.flatMap((kind) => findLoss(kind, known))),
      ...[...questions.values()].flatMap(findWrongIncidents),
      ...memory.photos.flatMap((photo) => of(photo.itemId, (known) => findLostPhoto(photo, known))),
      ...memory.submissions.flatMap((submission) => findSubmissionLie(submission, byId, true)),
      ...selectRows(state).flatMap((row) => of(row.item.id, (known) => findDifference(row, known))),
    ];
  }

  return { findLies, findFinalLies };
}
