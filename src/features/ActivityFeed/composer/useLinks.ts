import { useDispatch, useSelector } from 'react-redux';
import { useDebounce } from 'use-debounce';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { whitelistedDomainsFetch } from '../actions';
import { selectWhitelistedDomains } from '../selectors';
import { linksOf } from '../text/links';
import type { TMarkedText } from '../text/types';

/**
 * The links of what is being written, and whether one leads to where posts may not lead. Until it is known
 * where they may, none is held against the user: the publication looks again.
 */
export function useLinks(written: TMarkedText) {
  const dispatch = useDispatch();
  const domains = useSelector(selectWhitelistedDomains);
  const load = () => {
    if (!domains) dispatch(whitelistedDomainsFetch.request());
  };
  useCallOnce(load);
  useNetworkReturn(load, false);

  // An address is typed letter by letter.
  const [settled] = useDebounce(written, DEFAULT_DEBOUNCE_WAIT);
  const hasBlocked = (text: TMarkedText) =>
    domains !== undefined && linksOf(text, domains).blocked.length > 0;
  const isBlocked = hasBlocked(written);
  return {
    links: domains ? linksOf(written, domains).allowed : [],
    isBlocked,
    isToBeTold: isBlocked && hasBlocked(settled),
  };
}
