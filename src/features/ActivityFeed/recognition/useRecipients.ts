import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { translate } from '@/i18n/translate';
import { getFullName } from '@/utils/texts';
import { getGroupName, getViewersToPost } from '../audience/levels';
import {
  selectNewPostSelectedViewers,
  selectNewPostViewersAsCG,
  selectPostAs,
  selectRecipientsGroup,
  selectRecipientsPeople,
} from '../draft/selectors';

/** Whether somebody will see what is written. */
export function useHasViewers() {
  const customGroups = useSelector(selectNewPostViewersAsCG);
  const groups = useSelector(selectNewPostSelectedViewers);
  return customGroups.length > 0 || getViewersToPost(groups).length > 0;
}

/** What nobody has said yet: who writes, and to whom. The first comes first, since the second waits for it. */
export function useMissingAudience() {
  const author = useSelector(selectPostAs);
  if (useHasViewers()) return [];
  return [
    ...(author ? [] : [translate('mobile.feed.postAs')]),
    translate('mobile.feed.createPost.viewers.title'),
  ];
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
