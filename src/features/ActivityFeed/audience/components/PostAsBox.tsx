/*
 * Shows the author chosen for the draft, or a prompt to choose one, and opens the screen for that
 * choice. The author is read from the store, so the row follows a change made on that screen
 * without being handed a result.
 */
import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { translate } from '@/i18n/translate';
import { EActivityFeedNavigatorRoutes } from '../../constants';
import { selectPostAs } from '../../draft/selectors';
import { ComposerRow } from './ComposerRow';

/** In whose name a post is written. */
export function PostAsBox() {
  const { navigate } = useNavigation<NavigationProp<ParamListBase>>();
  const author = useSelector(selectPostAs);
  return (
    <ComposerRow
      title={translate('mobile.feed.postAs')}
      summary={author?.name ?? translate('mobile.common.pleaseChoose')}
      isChosen={author !== undefined}
      onPress={() => navigate(EActivityFeedNavigatorRoutes.POST_AS)}
    />
  );
}
