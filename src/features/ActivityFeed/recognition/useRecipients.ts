import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { getFullName } from '@/utils/texts';
import { getGroupName, getViewersToPost } from '../audience/levels';
import {
  selectNewPostSelectedViewers,
  selectNewPostViewersAsCG,
  selectRecipientsGroup,
  selectRecipientsPeople,
} from '../draft/selectors';

/** Whether somebody will see what is written. */
export function useHasViewers() {
  const customGroups = useSelector(selectNewPostViewersAsCG);
  const groups = useSelector(selectNewPostSelectedViewers);
  return customGroups.length > 0 || getViewersToPost(groups).length > 0;
}

/** The names of those whom a recognition is for: people or groups. */
export function useRecipients() {
  const people = useSelector(selectRecipientsPeople);
  const groups = useSelector(selectRecipientsGroup);
  return useMemo(
    () =>
      people.length > 0 ? people.map(getFullName) : getViewersToPost(groups).map(getGroupName),
    [people, groups],
  );
}
