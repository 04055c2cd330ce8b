import { renewTimes } from '@/utils/notedTimes';
import { EScoreMatrix } from '../Visits/constants';
import { getIsOXAOrKDSPVisitType, isEquipmentVisitType, isQAVisitType } from '../Visits/families';
import { addTried } from './changes/comments';
import { hasPendingWork } from './pending';
import { waitingEntries } from './perishable';
import { standardsAdapter } from './standards';
import type { TAuditState, TAuditVisit, TStandard } from './types';

/** What becomes of the audits from one run of the app to the next. */

type TStored = Partial<TAuditState>;

/** A start opens no visit by itself. */
const auditStateBlacklist = ['activeVisitId', 'activeCategoryId'] as const;

const mapVisits = (
  visits: TAuditState['visits'],
  change: (visit: TAuditVisit) => TAuditVisit,
): TAuditState['visits'] =>
  Object.fromEntries(Object.entries(visits).map(([id, visit]) => [id, change(visit)]));

/** Visits once held their standards themselves; now these stand in a table of their own. */
function moveStandards({ visits = {} }: TStored): TStored {
  const moved = new Map<number, TStandard>();
  const idOf = (item: number | TStandard) => {
    if (typeof item === 'number') return item;
    moved.set(item.id, item);
    return item.id;
  };
  const changed = mapVisits(visits, (visit) => ({
    ...visit,
    standards: Object.fromEntries(
      Object.entries(visit.standards).map(([id, list]) => [id, list.map(idOf)]),
    ),
  }));
  if (moved.size === 0) return {};
  const visitsStandards = standardsAdapter.getInitialState(undefined, [...moved.values()]);
  return { visits: changed, visitsStandards };
}

function scoreMatrixOf(visitTypeName?: string) {
  if (getIsOXAOrKDSPVisitType(visitTypeName)) return EScoreMatrix.Audit;
  if (isQAVisitType(visitTypeName)) return EScoreMatrix.QA;
  return isEquipmentVisitType(visitTypeName) ? EScoreMatrix.NonScoring : undefined;
}

/** How a visit is scored was once told by its type's name; now it says so itself. */
function nameScoreMatrices({ visits }: TStored): TStored {
  if (!visits) return {};
  return {
    visits: mapVisits(visits, (visit) => {
      const { scoreMatrix, visitTypeName } = visit.info;
      if (scoreMatrix) return visit;
      return { ...visit, info: { ...visit.info, scoreMatrix: scoreMatrixOf(visitTypeName) } };
    }),
  };
}

/** A visit's unsure times now carry what puts them right. */
function renewVisitTimes({ visits }: TStored): TStored {
  if (!visits) return {};
  return {
    visits: mapVisits(visits, (visit) => ({
      ...visit,
      progress: renewTimes(visit.progress ?? {}),
    })),
  };
}

/**
 * No request outlives the app: all that waits is to be sent anew. Its comments may have gone out before,
 * though the device couldn't note that any more.
 */
function forgetRequests({
  pendingVisits = {},
  heldComments = {},
  madeChoices,
  replacedChoices,
}: TStored): TStored {
  const waiting = Object.entries(pendingVisits)
    .filter(([, pending]) => hasPendingWork(pending))
    .map(([id, { pendingActions: _, ...work }]) => [id, work]);
  const comments = Object.values(pendingVisits).flatMap(({ pendingComments = {} }) =>
    Object.entries(pendingComments),
  );
  const tried = comments.flatMap(([itemId, comment]) => {
    const held = heldComments[itemId];
    return held ? [[itemId, addTried(held, comment)]] : [];
  });
  const answered = Object.values(pendingVisits).flatMap(({ pendingPicklistIds = {} }) =>
    Object.keys(pendingPicklistIds),
  );
  const ofAnswered = <Value>(choices: Record<string, Value> = {}) =>
    Object.fromEntries(Object.entries(choices).filter(([id]) => answered.includes(id)));
  return {
    pendingVisits: Object.fromEntries(waiting),
    heldComments: Object.fromEntries(tried),
    madeChoices: ofAnswered(madeChoices),
    replacedChoices: ofAnswered(replacedChoices),
  };
}

export const auditPersistence = {
  blacklist: auditStateBlacklist,
  migrations: [moveStandards, nameScoreMatrices, renewVisitTimes],
  tidyUp: forgetRequests,
  perishable: waitingEntries,
};
