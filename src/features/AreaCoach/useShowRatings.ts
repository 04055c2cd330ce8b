import { useStore } from 'react-redux';
import { clearVisitInfoFromStore } from './Audit/actions';
import { selectActiveVisitId } from './Audit/selectors';
import { resetNavigatorFromRatingScreen } from './navigation';

type TState = Parameters<typeof selectActiveVisitId>[0];
type TVisit = Omit<Parameters<typeof resetNavigatorFromRatingScreen>[0], 'isToClearVisitInfo'>;

/** Leads on from a visit that has just ended. Whoever has left it before the answer came stays there. */
export function useShowRatings() {
  const { getState, dispatch } = useStore<TState>();
  return (visit: TVisit) => {
    if (selectActiveVisitId(getState()) === visit.visitId) {
      resetNavigatorFromRatingScreen({ ...visit, isToClearVisitInfo: true });
    } else dispatch(clearVisitInfoFromStore(visit.visitId));
  };
}
