import { useSelector } from 'react-redux';
import { selectHasUnclearNotes, selectHasUnsentNotes } from '../selectors';
import { UnsentNotice } from './UnsentNotice';

/** Tells somebody of their note that hasn't reached the next shift, also after a restart. */
export function UnsentNotes({ onOpen }: { onOpen: () => void }) {
  const isUnclear = useSelector(selectHasUnclearNotes);
  return (
    useSelector(selectHasUnsentNotes) && (
      <UnsentNotice what={isUnclear ? 'unclear' : 'waiting'} does="open" onPress={onOpen} />
    )
  );
}
