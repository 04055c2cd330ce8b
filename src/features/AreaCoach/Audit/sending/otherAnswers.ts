import { call, put, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import { isAtFault, isUnreadable } from '@/network/failures';
import { untilRead } from '@/network/handleError';
import { isSame } from '@/utils/records';
import { followChoice, syncVisitsData, type TStandardSelection } from '../actions';
import { getActiveVisit } from '../api';
import { selectAudit } from '../selectors';
import { findNode } from '../tree';
import type { TAuditState, TServerNode } from '../types';
import { putAside } from './aside';
import { findItem } from './work';

/** What was entered with an answer while its standard has got another one, here or on another device. */

/**
 * The visit on record; nothing where the back end won't say, and what waits goes out all the same. Fails while it
 * can't be asked: that could do harm there.
 */
export const lookAtVisit = (visitId: number) =>
  getActiveVisit(visitId).catch((error) => {
    if (isAtFault(error) || isUnreadable(error)) return undefined;
    throw error;
  });

/** Gives an item as the back end has it, as far as that is known. */
export type TLook = (itemId: number) => Promise<TServerNode | undefined>;

/** The chosen answers of a standard on record, with their second choices. */
export const findChosen = ({ standards = [] }: TServerNode): number[] =>
  standards.flatMap((node) => (node.picklistAndSelected ? [node.id, ...findChosen(node)] : []));

/** Some of a standard's answers, as its coach reads them. */
export const nameAnswers = (
  offered: readonly { id: number; name?: string }[] = [],
  ids: readonly number[],
) => offered.flatMap(({ id, name }) => (ids.includes(id) ? (name ?? []) : [])).join(', ');

/** All that a standard offers on this device. */
function findOffered({ visits }: TAuditState, visitId: number, standardId: number) {
  const { pickLists = {}, subPicklists = {} } = visits[visitId] ?? {};
  const answers = [...Object.values(pickLists), ...Object.values(subPicklists)].flat();
  return answers.filter((answer) => answer.standardId === standardId);
}
type TOffered = ReturnType<typeof findOffered>;

const idsOfChosen = (offered: TOffered) =>
  offered.flatMap(({ id, selected }) => (selected ? [id] : []));

/** The answers of which their coach has read that. */
const read = new Set<number>();

/** Each run of the app begins without. */
export const forgetAllRead = () => read.clear();

/** Who chooses an answer once more is told anew when that has changed. */
export function forgetRead(standards: readonly TStandardSelection[]) {
  for (const { picklists, subPicklists } of standards) {
    for (const id of [...picklists, ...subPicklists]) read.delete(id);
  }
}

/**
 * Whether what was entered with an answer has to wait: its coach reads first that the standard has another one by
 * now. It stays with its answer, where she finds it if she chooses that again.
 */
export function* meetOtherAnswerSaga(
  visitId: number,
  itemId: number,
  what: unknown,
  look: TLook,
): SagaGenerator<boolean> {
  const { name: standard, place } = findItem(yield* select(selectAudit), visitId, itemId) ?? {};
  if (!place?.picklistId) return false;
  const findOwn = function* () {
    return findOffered(yield* select(selectAudit), visitId, place.standardId);
  };
  const own = idsOfChosen(yield* findOwn());
  // It may have been chosen again on another device, too.
  if (own.includes(itemId)) read.delete(itemId);
  const node = own.includes(itemId) ? yield* call(look, place.standardId) : undefined;
  // An answer that couldn't be read there may be chosen all the same.
  const chosen = node && findNode([node], itemId) ? findChosen(node) : own;
  const offered = yield* findOwn();
  // She may have answered anew meanwhile.
  const isOutdated = !isSame(idsOfChosen(offered), own);
  if (chosen.includes(itemId) || isOutdated || read.has(itemId)) return false;

  const other = nameAnswers(offered, chosen);
  const params = { standard, other, own: nameAnswers(offered, [itemId]) };
  const title = translate('mobile.coach.audit.errors.answerHasChanged');
  const kind = other ? 'keptWithAnswer' : 'keptWithoutAnswer';
  const subtitle = translate(`mobile.coach.audit.errors.${kind}`, params);
  putAside(visitId, what);
  // The rest doesn't wait for that.
  yield* spawn(function* tell() {
    if (yield* call(untilRead, { title, subtitle })) {
      read.add(itemId);
      const isAsBefore = isSame(idsOfChosen(yield* findOwn()), own);
      if (isAsBefore) yield* put(followChoice({ ...place, chosen }));
    }
    yield* put(syncVisitsData(visitId));
  });
  return true;
}
