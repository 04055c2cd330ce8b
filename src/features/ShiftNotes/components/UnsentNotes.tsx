import { useSelector } from 'react-redux';
import { selectHasUnsentNotes } from '../selectors';
import { UnsentNotice } from './UnsentNotice';

/** Tells somebody of their note that hasn't reached the next shift, also after a restart. */
export const UnsentNotes = ({ onOpen }: { onOpen: () => void }) =>
  useSelector(selectHasUnsentNotes) && <UnsentNotice what="waiting" does="open" onPress={onOpen} />;
