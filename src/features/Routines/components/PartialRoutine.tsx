/*
 * Shows a retry notice for a routine that is flagged as partial; the retry reloads the lists, and
 * the notice goes once the flag is no longer set.
 */
import { useDispatch, useSelector } from 'react-redux';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { translate } from '@/i18n/translate';
import { selectCheckListItemById } from '../dynamic/selectors';
import { refreshLists } from '../lists/actions';
import { selectChecklistData } from '../lists/selectors';

type TState = Parameters<typeof selectCheckListItemById>[0];

/** Says why a routine can't be submitted of which something couldn't be read. */
export function PartialRoutine({ id }: { id: number }) {
  const dispatch = useDispatch();
  // The list's flag wins even when it is false: `??` moves on to the other record only for null or
  // undefined.
  const isPartial = useSelector(
    (state: TState) =>
      selectChecklistData(state, id).isPartial ?? selectCheckListItemById(state, id)?.isPartial,
  );
  return isPartial ? (
    <RefreshFailed
      text={translate('mobile.checklists.details.isPartial')}
      onRetry={() => dispatch(refreshLists())}
    />
  ) : null;
}
