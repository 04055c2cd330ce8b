import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { hearLastWords } from '@/components/hooks/useLastWord';
import { useQuestion } from '@/components/modals/useQuestion';
import { translate } from '@/i18n/translate';
import { useBackGuard } from '@/navigation/useLeaveGuard';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { logClick } from '@/utils/analytics';
import { FEED_STEPS } from '../constants';
import { clearNewPostData, publication } from '../draft/actions';
import type { TComposer } from '../draft/types';

type TOptions = {
  /** Its name in the analytics. */
  where: string;
  /** Whether each step back would lose something. */
  isHeld?: boolean;
};

/**
 * Publishes what a composer holds, which closes once that has arrived. Until then nobody gets out: what is
 * on its way can't be taken back, and needs its files.
 */
export function usePublication(composer: TComposer, { where, isHeld = false }: TOptions) {
  const dispatch = useDispatch();
  const ask = useQuestion();
  const isPublishing = useIsLoading(publication);
  const isUnclear = useIsUnclear(FEED_STEPS.POST, composer);

  /** Asks before the draft is thrown away, and leaves the composer then. */
  const discard = (leave: () => void) =>
    ask({
      subtitle: [
        translate('mobile.feed.createPost.exit.description'),
        ...(isUnclear ? [translate('mobile.common.unclear.leave')] : []),
      ].join(' '),
      confirmButtonText: 'mobile.feed.createPost.exit.confirm',
      cancelButtonText: 'mobile.common.no',
      onConfirm: (close) => {
        hearLastWords();
        leave();
        dispatch(clearNewPostData());
        close();
      },
    });
  useBackGuard(isPublishing || isHeld, (leave) => {
    if (!isPublishing) discard(leave);
  });

  const publish = () => {
    Keyboard.dismiss();
    hearLastWords();
    dispatch(publication.request(undefined, { composer }));
    logClick({ where });
  };
  return { isPublishing, isUnclear, publish, discard };
}
