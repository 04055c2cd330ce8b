import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { resetSnackbar, showSnackbar } from '@/components/snackbar/actions';
import { DEFAULT_SNACKBAR_ANIMATION_DELAY } from '@/components/snackbar/sagas';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { translate } from '@/i18n/translate';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { whitelistedDomainsFetch } from '../actions';
import { selectWhitelistedDomains } from '../selectors';
import { linksOf } from '../text/links';
import type { TMarkedText } from '../text/types';

/**
 * The links of what is being written. As long as one leads to where posts may not lead, a message says
 * so. Until it is known where they may, none is held against the user: the publication looks again.
 */
export function useLinks(written: TMarkedText) {
  const store = useStore<Parameters<typeof selectSnackbarState>[0]>();
  const dispatch = useDispatch();
  const domains = useSelector(selectWhitelistedDomains);
  const load = () => {
    if (!domains) dispatch(whitelistedDomainsFetch.request());
  };
  useCallOnce(load);
  useNetworkReturn(load);

  const { allowed, blocked } = linksOf(written, domains ?? []);
  const isBlocked = domains !== undefined && blocked.length > 0;
  const isMessageShown = useSelector(selectSnackbarState).visible;
  const text = translate('mobile.feed.createPost.unauthorizedLink');

  // biome-ignore lint/correctness/useExhaustiveDependencies: an address is typed letter by letter
  useEffect(() => {
    if (!isBlocked || isMessageShown) return;
    const timer = setTimeout(
      () => dispatch(showSnackbar({ text, isIndefinite: true })),
      DEFAULT_DEBOUNCE_WAIT,
    );
    return () => clearTimeout(timer);
  }, [isBlocked, isMessageShown, written.text, dispatch, text]);

  const withdraw = useEffectEvent(() => {
    const shown = selectSnackbarState(store.getState());
    if (shown.visible && shown.text === text) dispatch(resetSnackbar());
  });
  useEffect(() => {
    if (!isBlocked) return;
    // It may be on its way.
    return () => void setTimeout(() => withdraw(), 2 * DEFAULT_SNACKBAR_ANIMATION_DELAY);
  }, [isBlocked]);

  return { links: domains ? allowed : [], isBlocked };
}
