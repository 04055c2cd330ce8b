/*
 * Decides which cards appear and in what order. The routine card needs nothing, while the others
 * need a store id, which each of them sends with its request, and a flag from useMetricCards. The
 * satisfaction flag brings three cards at once, with OsatCard used twice.
 */
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { RoutineCard } from '@/features/Dashboard/components/RoutineCard';
import { useMetricCards } from '../hooks';
import { OsatCard } from './OsatCard';
import { OXACard } from './OXACard';
import { PlekCard } from './PlekCard';
import { SalesCard } from './SalesCard';

/** The cards with a restaurant's figures, as far as its brand and country have them. */
export function Metrics() {
  // The id is turned into a boolean before it guards the cards, since a bare 0 would be rendered
  // as text outside a Text element, which React Native refuses.
  const storeId = useSelector(selectAssignedStoreId);
  const { hasOXA, hasSales, hasSatisfaction } = useMetricCards();
  return (
    <>
      <RoutineCard />
      {!!storeId && (
        <>
          {hasOXA && <OXACard storeId={storeId} />}
          {hasSales && <SalesCard storeId={storeId} />}
          {hasSatisfaction && (
            <>
              <OsatCard storeId={storeId} />
              <PlekCard storeId={storeId} />
              <OsatCard storeId={storeId} isB2b />
            </>
          )}
        </>
      )}
    </>
  );
}
