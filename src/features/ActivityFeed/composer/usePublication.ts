import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import type { UnknownAction } from '@reduxjs/toolkit';
import { useRef } from 'react';
import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useQuestion } from '@/components/modals/useQuestion';
import { useBackGuard } from '@/navigation/useLeaveGuard';
import type { TRequestFamily } from '@/state/loading';
import { logClick } from '@/utils/analytics';
import { clearNewPostData } from '../draft/actions';

type TCreation<Written> = TRequestFamily & {
  request: (written: Written, meta: { onSuccess: () => void }) => UnknownAction;
};

type TOptions = {
  /** Its name in the analytics. */
  where: string;
  /** Comes before each step back, unless that is free. */
  guard?: { isHeld: boolean; ask: (leave: () => void) => void };
};

/**
 * Publishes what a composer holds, and goes back once it has arrived. Until then nobody gets out: what is
 * on its way can't be taken back, needs its files, and would be found and sent once more.
 */
export function usePublication<Written>(creation: TCreation<Written>, { where, guard }: TOptions) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { key } = useRoute();
  const isPublishing = useIsLoading(creation);
  const hasArrived = useRef(false);
  useBackGuard(isPublishing || guard?.isHeld === true, (leave) => {
    if (hasArrived.current) leave();
    else if (!isPublishing) guard?.ask(leave);
  });

  const publish = (written: Written, finish = () => {}) => {
    Keyboard.dismiss();
    const onSuccess = () => {
      hasArrived.current = true;
      finish();
      // Only the composer goes: a post that a notification has opened stays over what was below.
      navigation.dispatch({
        ...StackActions.pop(),
        source: key,
        target: navigation.getState()?.key,
      });
    };
    dispatch(creation.request(written, { onSuccess }));
    logClick({ where });
  };
  return { isPublishing, publish };
}

/** Asks before the draft is thrown away, and leaves the composer then. */
export function useDiscard() {
  const dispatch = useDispatch();
  const ask = useQuestion();
  return (leave: () => void) =>
    ask({
      subtitle: 'mobile.feed.createPost.exit.description',
      confirmButtonText: 'mobile.feed.createPost.exit.confirm',
      cancelButtonText: 'mobile.common.no',
      onConfirm: (close) => {
        leave();
        dispatch(clearNewPostData());
        close();
      },
    });
}
