import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { usePrevious } from '@/components/hooks/usePrevious';
import { countryVisitCreation, visitCreation, visitFromEventCreation } from './actions';
import { selectVisitCreationFormParams } from './selectors';

/** What has become of the visit that was asked for last, as long as the screen is there. */
export function useOutcome(wasAsked = false) {
  const isCreating = useIsLoading(visitCreation, countryVisitCreation, visitFromEventCreation);
  const wasCreating = usePrevious(isCreating);
  const { hasError } = useSelector(selectVisitCreationFormParams);
  const latest = hasError ? 'failed' : 'created';
  const [outcome, setOutcome] = useState<'created' | 'failed' | undefined>(
    wasAsked && !isCreating ? latest : undefined,
  );
  if (wasCreating && !isCreating && outcome !== latest) setOutcome(latest);
  return { isCreating, outcome };
}
