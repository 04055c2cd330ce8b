import { selectModal } from '@/components/modals/selectors';
import { selectVisitById } from '@/features/AreaCoach/Audit/selectors';
import { isSameMoment } from '../moments';
import type { TScene } from '../work';
import {
  findDifferences,
  heldFacts,
  heldReport,
  join,
  shownFacts,
  shownReport,
  type TFacts,
  type THeldVisit,
} from './facts';

type TEntry = { visitId: number; key: string; values: readonly (string | undefined)[]; at: number };

/** A visit as its coach sent the report, who may have been told that it arrived. */
export type TReport = { facts: TFacts; isTold: boolean };

/** The device needs a moment to keep something. */
const MOMENT = 1000;
const VISIT = 'the visit';
const isTime = (key: string) => key === 'begin' || key === 'end';

/** Remembers what a coach was shown after each thing that they did. */
export function createMemory({ phone, storage, serverNow }: TScene) {
  const visits = new Map<number, TFacts>();
  const reports = new Map<number, TReport[]>();
  /** When each visit was really finished, by the back end's clock. */
  const ends = new Map<number, number[]>();
  let entries: TEntry[] = [];
  /** What may be there or not: the app was ended before the device can have kept it. */
  let loose: TEntry[] = [];

  /** What the app has said in words: which comment of the coach's own gives way to another one of hers. */
  const told = new Set<string>();
  phone.subscribe((state) => {
    // Several that are read at once aren't drawn one by one.
    const { params, queue } = selectModal(state);
    for (const { subtitle } of [params, ...queue.map((next) => next.params)].map(Object)) {
      if (subtitle) told.add(subtitle);
    }
  });
  const hasRead = (words: string) => [...told].some((notice) => notice.includes(`“${words}”`));
  const isTold = (comment = '') => {
    const [, text] = /"text","([^"]*)"/.exec(comment) ?? [];
    return text !== undefined && hasRead(text);
  };

  phone.onEnd(() => {
    const isUnsaved = ({ at }: TEntry) => at > serverNow() - MOMENT || storage.hasFailedSince(at);
    loose = [...loose, ...entries.filter(isUnsaved)];
    entries = entries.filter((entry) => !isUnsaved(entry));
    // A full device goes on with photos that have been filed elsewhere since.
    if (!storage.isFull) return;
    for (const [visitId, facts] of visits) {
      const photos = [...facts.keys()].filter((key) => key.startsWith('photo'));
      loose.push(...photos.map((key) => ({ visitId, key, values: [undefined], at: serverNow() })));
    }
  });

  const isLoose = (visitId: number, key: string, value?: string) =>
    loose.some(
      (entry) => entry.visitId === visitId && entry.key === key && entry.values.includes(value),
    );

  /** Ends doubts, until the device loses also what ended them. */
  function decide(isDecided: (entry: TEntry) => boolean) {
    const decided = loose.filter(isDecided);
    entries.push(...decided.map((entry) => ({ ...entry, at: serverNow() })));
    loose = loose.filter((entry) => !decided.includes(entry));
  }

  /** Whether the device still has the last of what was in doubt: then it has lost nothing. */
  function isKept({ visitId, key }: TEntry, facts: TFacts) {
    if (key === VISIT) return true;
    const said = loose
      .filter((entry) => entry.visitId === visitId && entry.key === key)
      .flatMap(({ values }) => values);
    return said.indexOf(facts.get(key)) === said.length - 1;
  }

  const isItsEnd = (visitId: number, key: string, value?: string) =>
    key === 'end' &&
    (ends.get(visitId) ?? []).some((end) => isSameMoment(Date.parse(value ?? ''), end));

  /** The answers and comments entered so far, by visit and key, and how far the back end has got. */
  const histories = new Map<string, { values: (string | undefined)[]; reached: number }>();

  const shown = (visitId: number) =>
    join(shownFacts(phone.getState(), visitId), shownReport(phone.getState(), visitId));

  const memory = {
    isLoose,
    told,
    hasRead,
    hasLoose: (visitId: number) => loose.some((entry) => entry.visitId === visitId),

    /** The back end has had its say: nothing is in doubt any more, once the device has kept that. */
    settle: (visitId: number) => decide((entry) => entry.visitId === visitId),

    /** What has changed on the screens without anybody's doing. */
    findSurprises(visitId: number) {
      const known = visits.get(visitId);
      if (memory.isReported(visitId)) return [];
      if (!selectVisitById(phone.getState(), visitId)) {
        // With a report that arrived unheard, the visit is closed: the coach is told so.
        const isExplained = !known || reports.has(visitId) || isLoose(visitId, VISIT);
        visits.delete(visitId);
        return isExplained ? [] : [{ key: VISIT, one: 'there', other: undefined }];
      }
      const facts = shown(visitId);
      visits.set(visitId, facts);
      if (known) {
        const surprises = findDifferences(known, facts).filter(
          ({ key, one, other }) =>
            !isLoose(visitId, key, other) &&
            !isTold(one ?? other) &&
            // A wrong clock's times are put right later; what counts is the report.
            !(isTime(key) && Date.parse(one ?? '') && Date.parse(other ?? '')),
        );
        decide((entry) => entry.visitId === visitId && isKept(entry, facts));
        return surprises;
      }
      entries.push({ visitId, key: VISIT, values: [undefined], at: serverNow() });
      return [];
    },

    /** The coach has done something, and seen what the visit says now. Gives what it should say. */
    note(visitId: number, entered: readonly [key: string, value?: string][]) {
      const facts = shown(visitId);
      for (const { key, one, other } of findDifferences(visits.get(visitId) ?? facts, facts)) {
        const isDoubt = (entry: TEntry) => entry.visitId === visitId && entry.key === key;
        // Should the device lose this, too, what was in doubt before is so again.
        const doubts = loose.filter(isDoubt).flatMap(({ values }) => values);
        loose = loose.filter((entry) => !isDoubt(entry));
        // A new label doesn't bring back a photo whose removal the device has lost.
        if (key.startsWith('photo') && other && doubts.includes(undefined)) {
          loose.push({ visitId, key, values: [undefined], at: serverNow() });
        }
        // A comment that is taken back says nothing: what was in doubt before it may come back.
        if (key.startsWith('comment') && other === undefined) {
          const earlier = entries.findLast(isDoubt)?.values.slice(0, -2) ?? [];
          loose.push({ visitId, key, values: [...doubts, ...earlier], at: serverNow() });
        }
        entries.push({ visitId, key, values: [...doubts, one, other], at: serverNow() });
        if (/^(answer|comment)/.test(key)) {
          const name = `${visitId} ${key}`;
          const { values, reached } = histories.get(name) ?? { values: [one], reached: 0 };
          histories.set(name, { values: [...values, other], reached });
        }
      }
      visits.set(visitId, facts);
      return entered
        .map(([key, one]) => ({ key, one, other: facts.get(key) }))
        .filter(({ one, other }) => one !== other);
    },

    /** Where an older entry has taken the place of a newer one on the record. */
    findRelapses(visit: THeldVisit) {
      return [...heldFacts(visit)].flatMap(([key, value]) => {
        const history = histories.get(`${visit.id} ${key}`);
        if (!history) return [];
        const { values, reached } = history;
        const now = values.lastIndexOf(value);
        // What was entered twice may still be the first one.
        if (now === values.indexOf(value)) history.reached = Math.max(now, reached);
        return now >= 0 && now < reached ? [{ key, one: values[reached], other: value }] : [];
      });
    },

    finish(visitId: number) {
      ends.set(visitId, [...(ends.get(visitId) ?? []), serverNow()]);
    },

    /** The coach sends the visit's report. */
    report(visitId: number): TReport {
      const report = { facts: shown(visitId), isTold: false };
      reports.set(visitId, [...(reports.get(visitId) ?? []), report]);
      return report;
    },
    /** Whether the coach knows that it has arrived. */
    isReported: (visitId: number) => reports.get(visitId)?.some(({ isTold }) => isTold) ?? false,

    /** Where a completed visit says something else than its coach. */
    findMisreported(visit: THeldVisit) {
      const made = reports.get(visit.id) ?? [];
      const told = made.filter(({ isTold }) => isTold);
      const held = join(heldFacts(visit), heldReport(visit));
      // A report that arrived unheard stands, also when the visit was finished once more since.
      const differences = (told.length > 0 ? told : made).map(({ facts }) =>
        findDifferences(facts, held).filter(({ key, other }) => !isItsEnd(visit.id, key, other)),
      );
      return differences.toSorted((one, other) => one.length - other.length)[0] ?? [];
    },
  };
  return memory;
}
export type TMemory = ReturnType<typeof createMemory>;
