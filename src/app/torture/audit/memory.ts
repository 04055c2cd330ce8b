import type { TScene } from '../work';
import { findDifferences, shownFacts, type TFacts } from './facts';

type TEntry = { visitId: number; key: string; values: readonly (string | undefined)[]; at: number };

/** The device needs a moment to keep something. */
const MOMENT = 1000;

/** Remembers what a coach was shown after each thing that they did. */
export function createMemory({ phone, storage, serverNow }: TScene) {
  const visits = new Map<number, TFacts>();
  let entries: TEntry[] = [];
  /** What may be there or not: the app was ended before the device can have kept it. */
  let loose: TEntry[] = [];

  phone.onEnd(() => {
    const isUnsaved = ({ at }: TEntry) => at > serverNow() - MOMENT || storage.hasFailedSince(at);
    loose = [...loose, ...entries.filter(isUnsaved)];
    entries = entries.filter((entry) => !isUnsaved(entry));
  });

  const shown = (visitId: number) => shownFacts(phone.getState().audit, visitId);

  return {
    visits,
    hasLoose: (visitId: number) => loose.some((entry) => entry.visitId === visitId),

    /** The back end has had its say: nothing is in doubt any more. */
    settle(visitId: number) {
      loose = loose.filter((entry) => entry.visitId !== visitId);
    },

    /** What has changed on the screens without anybody's doing. */
    findSurprises(visitId: number) {
      const facts = shown(visitId);
      const known = visits.get(visitId) ?? facts;
      visits.set(visitId, facts);
      return findDifferences(known, facts).filter(
        ({ key, other }) =>
          !loose.some((entry) => entry.key === key && entry.values.includes(other)),
      );
    },

    /** The coach has done something, and seen what the visit says now. */
    note(visitId: number) {
      const facts = shown(visitId);
      for (const { key, one, other } of findDifferences(visits.get(visitId) ?? facts, facts)) {
        loose = loose.filter((entry) => entry.key !== key);
        entries.push({ visitId, key, values: [one, other], at: serverNow() });
      }
      visits.set(visitId, facts);
    },
  };
}
