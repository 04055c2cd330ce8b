import {
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { useProgress } from '@/components/hooks/useRequest';
import { showSnackbar } from '@/components/snackbar/actions';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { makeSelectIsLoading } from '@/state/loading';
import { EActivityFeedNavigatorRoutes } from '../../constants';
import { newPostGroupsFetch } from '../../draft/actions';
import { selectNewPostViewers, selectPostAs } from '../../draft/selectors';
import { ViewersSection } from '../components/ViewersSection';

type TParams = { POST_VIEWERS: { isSelectRecipients?: boolean } | undefined };

const selectAreGroupsLoading = makeSelectIsLoading(newPostGroupsFetch);

/** Chooses who sees what is written or, among the recipients' tabs, which groups a recognition is for. */
export function PostViewers() {
  const dispatch = useDispatch();
  const { params } = useRoute<RouteProp<TParams>>();
  const isForRecipients = params?.isSelectRecipients ?? false;
  const { goBack, navigate } = useNavigation<NavigationProp<ParamListBase>>();

  // Every author has viewers of their own.
  const [hasAuthor] = useState(useSelector(selectPostAs) !== undefined);
  useEffect(() => {
    if (hasAuthor) return;
    goBack();
    dispatch(showSnackbar({ text: translate('mobile.feed.viewers.authorFirst'), duration: 2000 }));
  }, [hasAuthor, goBack, dispatch]);

  const store = useStore<Parameters<typeof selectAreGroupsLoading>[0]>();
  const load = useCallback(() => {
    // They are asked for as soon as an author is chosen.
    if (!selectAreGroupsLoading(store.getState())) {
      dispatch(newPostGroupsFetch.request(undefined, {}));
    }
  }, [store, dispatch]);

  const viewers = useSelector(selectNewPostViewers);
  const { isLoading, hasFailed } = useProgress(newPostGroupsFetch);
  const leave = () => {
    if (isForRecipients) {
      navigate(EActivityFeedNavigatorRoutes.CREATE_RECOGNITION, undefined, { pop: true });
    } else {
      goBack();
    }
  };
  if (!hasAuthor) return null;
  return (
    <Loaded
      data={viewers}
      isLoading={isLoading}
      // Later on it is about the groups within one, which the picker asks for itself.
      hasFailed={hasFailed && !viewers}
      load={load}
      onlyMissing
      skeleton={<LoadingOverlay />}
    >
      {(offered) => (
        <ViewersSection viewers={offered} isForRecipients={isForRecipients} onDone={leave} />
      )}
    </Loaded>
  );
}
