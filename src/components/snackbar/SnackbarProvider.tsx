import { type ReactNode, useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { resetSnackbar } from './actions';
import { MaterialSnackbar } from './MaterialSnackbar';
import { selectSnackbarState } from './selectors';

/** Draws the app's short messages above its children. Mounted once, by the app's root. */
export function SnackbarProvider({ children }: { children?: ReactNode }) {
  const dispatch = useDispatch();
  const { visible, text, action, duration, isIndefinite } = useSelector(selectSnackbarState);
  const hide = useCallback(() => dispatch(resetSnackbar()), [dispatch]);
  return (
    <>
      {children}
      <MaterialSnackbar
        visible={visible}
        text={text}
        action={action}
        duration={duration}
        onDismiss={isIndefinite ? undefined : hide}
      />
    </>
  );
}
