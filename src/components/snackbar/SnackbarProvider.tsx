/*
 * Connects the snackbar's state in the store with the strip that draws it, and gives the children
 * a function with which they keep room free below the strip.
 */
import { type ReactNode, useCallback, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useHasBeen } from '@/components/hooks/useHasBeen';
import { lazyScreen } from '@/navigation/lazyScreen';
import { resetSnackbar } from './actions';
import { MessageRoomContext } from './BottomBar';
import { selectSnackbarState } from './selectors';

/** Loaded with the first message: few starts have one. */
const MaterialSnackbar = lazyScreen(
  async () => (await import('./MaterialSnackbar')).MaterialSnackbar,
);

/** Draws the app's short messages above its children. Mounted once, by the app's root. */
export function SnackbarProvider({ children }: { children?: ReactNode }) {
  const dispatch = useDispatch();
  const { visible, text, action, duration, isIndefinite } = useSelector(selectSnackbarState);
  // It has to stay the same function between renders: the strip's timer depends on it and would
  // start anew with each change of `room`.
  const hide = useCallback(() => dispatch(resetSnackbar()), [dispatch]);
  const hasShown = useHasBeen(visible);
  const [room, setRoom] = useState(0);
  // Heights add up, and each caller gets a function that takes back its own: 60 and 40 make 100,
  // and 40 are left when the first one goes.
  const leaveFree = useCallback((height: number) => {
    setRoom((others) => others + height);
    return () => setRoom((all) => all - height);
  }, []);
  return (
    <MessageRoomContext value={leaveFree}>
      {children}
      {hasShown && (
        <MaterialSnackbar
          visible={visible}
          text={text}
          action={action}
          duration={duration}
          bottomRoom={room}
          onDismiss={isIndefinite ? undefined : hide}
        />
      )}
    </MessageRoomContext>
  );
}
