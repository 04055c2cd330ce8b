import { call, select } from 'typed-redux-saga';
import { isAtFault } from '@/network/failures';
import { getActiveVisit } from '../Audit/api';
import { getActiveVisits } from '../Visits/api';
import { getSubTitleForVisit } from '../Visits/places';
import { selectActiveVisits } from '../Visits/selectors';
import type { TVisit } from '../Visits/types';
import type { TCountryVisitCreationParams, TStoreVisitCreationParams } from './types';

type TNewVisit = TStoreVisitCreationParams | TCountryVisitCreationParams;

/** One of this type and place that nobody knew of before. */
async function findNew(wanted: TNewVisit, known: readonly TVisit[]) {
  const isWanted = (visit: TVisit) =>
    visit.visitType === wanted.visitTypeName &&
    getSubTitleForVisit({ ...visit, corvelNumber: visit.storeCorvelNumber }) ===
      getSubTitleForVisit(wanted) &&
    !known.some(({ id }) => id === visit.id);
  const found = (await getActiveVisits()).find(isWanted);
  return found && getActiveVisit(found.id);
}

/**
 * Creates a visit. Where no answer came, or none that can be read, it may exist all the same: with
 * another try there would be two.
 */
export function* createOrFind<Visit extends { id: number }>(
  wanted: TNewVisit,
  create: () => Promise<Visit>,
) {
  const known = yield* select(selectActiveVisits);
  try {
    return yield* call(create);
  } catch (error) {
    if (!known || isAtFault(error)) throw error;
    const found = yield* call(() => findNew(wanted, known).catch(() => undefined));
    if (!found) throw error;
    return found;
  }
}
