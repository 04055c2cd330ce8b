/*
 * Sums up who will see the draft and opens the screen where that is chosen. Everything is read
 * from the draft in the store: custom groups if there are some, otherwise the groups of the
 * organisation reduced to those the post goes to. A note appears above the row when one of the
 * latter isn't the author's own.
 */
import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { Note } from '@/components/status/Note';
import { translate } from '@/i18n/translate';
import { logClick } from '@/utils/analytics';
import { EActivityFeedEventLogger, EActivityFeedNavigatorRoutes } from '../../constants';
import {
  selectNewPostDirectViewers,
  selectNewPostSelectedViewers,
  selectNewPostViewersAsCG,
  selectPostAs,
} from '../../draft/selectors';
import type { TViewersByLevel } from '../../types';
import { getChooseViewersText, getGroupName, getViewersToPost } from '../levels';
import { ComposerRow } from './ComposerRow';

/** In a group that the author doesn't belong to, the post is a guest's. */
function isGuestSomewhere(chosen?: TViewersByLevel, own: TViewersByLevel = {}) {
  // The author's groups of all levels go into one set, while the chosen ones are first reduced to
  // those the post is sent to. With own ids 1 and 2, a post to 2 and 5 is a guest's because of 5.
  // Nothing chosen gives false.
  const ownIds = new Set(Object.values(own).flatMap((groups) => groups.map(({ id }) => id)));
  return getViewersToPost(chosen).some(({ id }) => !ownIds.has(id));
}

/** Who will see what is written. */
export function ViewersBox() {
  const { navigate } = useNavigation<NavigationProp<ParamListBase>>();
  const author = useSelector(selectPostAs);
  const customGroups = useSelector(selectNewPostViewersAsCG);
  const chosen = useSelector(selectNewPostSelectedViewers);
  const own = useSelector(selectNewPostDirectViewers);

  // Custom groups come first, the same precedence that audienceOf has when the post is sent, so
  // the row names the groups that will really be used.
  const names =
    customGroups.length > 0
      ? customGroups.map(({ name }) => name)
      : getViewersToPost(chosen).map(getGroupName);
  const isChosen = names.length > 0;
  // The note is left out for custom groups, as the organisation's groups don't count then. The row
  // can't be opened until an author has been chosen. For three names it shows the first one and +
  // 2.
  return (
    <>
      {customGroups.length === 0 && isGuestSomewhere(chosen, own) && (
        <Note
          noteIconName={AppIcons.InfoIcon}
          noteText={translate('mobile.feed.createPost.viewers.warning.text')}
        />
      )}
      <ComposerRow
        title={translate('mobile.feed.createPost.viewers.title')}
        summary={
          isChosen
            ? getChooseViewersText(names[0], names.length)
            : translate('mobile.feed.createPost.viewers.choose.text')
        }
        isChosen={isChosen}
        isDisabled={!author}
        onPress={() => {
          navigate(EActivityFeedNavigatorRoutes.POST_VIEWERS);
          logClick({ where: EActivityFeedEventLogger.VIEWER_SECTION });
        }}
      />
    </>
  );
}
