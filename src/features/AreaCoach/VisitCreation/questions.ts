import { call, put } from 'typed-redux-saga';
import {
  EAppNavigatorRoutes,
  EAreaCoachHomeRoutes,
  EVisitCreationRoutes,
} from '@/navigation/routes';
import { isShown, resetWithinAppNavigator } from '@/navigation/service';
import { isRefusal } from '@/network/failures';
import { once, oneTimeStep } from '@/network/once/once';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { fetchActiveVisits } from '../Visits/actions';
import { getActiveVisits } from '../Visits/api';
import { EVisitRatingsStatus } from '../Visits/constants';
import { smartVisitGeneration } from './actions';
import { postGenerateSmartVisitStandardsApi } from './api';
import { NEW_QUESTIONS } from './steps';
import type { TChosenFocusArea } from './types';

type TSentAreas = { body: readonly TChosenFocusArea[]; visitId: number; storeId?: number };

/** A visit is a draft as long as it has none. */
function* findQuestions({ visitId }: TSentAreas) {
  const visits = yield* call(getActiveVisits);
  const status = visits.find(({ id }) => id === visitId)?.status;
  return status && status !== EVisitRatingsStatus.DRAFT ? { visitId } : undefined;
}

/** The visit can begin: whoever still chooses is led to it. */
function* leadOn({ visitId, storeId }: TSentAreas) {
  logEvent(ECustomEvents.VisitGenerated, { visit_id: visitId, store_id: storeId });
  yield* put(fetchActiveVisits());
  if (isShown(EVisitCreationRoutes.SmartVisitCreation)) {
    const screen = EAreaCoachHomeRoutes.AreaCoachHome;
    resetWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_HOME, { screen });
  }
}

const questions = oneTimeStep({
  ...NEW_QUESTIONS,
  async send({ visitId, body }: TSentAreas) {
    await postGenerateSmartVisitStandardsApi(visitId, body);
    return { visitId };
  },
  find: findQuestions,
  *arrived({ visitId }, sent) {
    yield* put(smartVisitGeneration.success(visitId));
    yield* leadOn(sent);
  },
});

/** Has a Smart Visit's questions made, which is done once: each further try would be refused. */
export function* makeQuestions(sent: TSentAreas) {
  try {
    yield* once(questions, sent.visitId, sent);
  } catch (error) {
    // Another device may have been faster.
    if (!isRefusal(error) || !(yield* findQuestions(sent))) throw error;
  }
  yield* leadOn(sent);
}
