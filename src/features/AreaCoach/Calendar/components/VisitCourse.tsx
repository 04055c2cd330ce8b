/*
 * Adds two lines to a visit's details, its duration and its visitor's full name, both read from
 * the ratings that the store holds under the visit's id.
 */
import { useSelected } from '@/components/hooks/useSelected';
import { translate } from '@/i18n/translate';
import { getFullName } from '@/utils/texts';
import { getDuration } from '../../Visits/duration';
import { selectVisitRatings } from '../../Visits/selectors';
import { ItemInfo } from './ItemInfo';

/** How long a visit that is over took, and who made it. */
export function VisitCourse({ visitId }: { visitId: number }) {
  const ratings = useSelected(selectVisitRatings, visitId);
  // Until the store has ratings for this visit nothing is drawn, so neither line ever appears
  // without the other.
  if (!ratings) return null;
  const { startedAt, finishedAt, visitor } = ratings;
  return (
    <>
      <ItemInfo
        label={translate('mobile.coach.calendar.detail.duration')}
        value={getDuration(startedAt, finishedAt)}
      />
      <ItemInfo
        label={translate('mobile.coach.calendar.detail.auditor')}
        value={getFullName(visitor)}
      />
    </>
  );
}
