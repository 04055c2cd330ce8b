import { lazy, type ReactNode, Suspense, useCallback, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { resetSnackbar } from './actions';
import { selectSnackbarState } from './selectors';

/** Loaded with the first message: few starts have one. */
const MaterialSnackbar = lazy(async () => ({
  default: (await import('./MaterialSnackbar')).MaterialSnackbar,
}));

/** Draws the app's short messages above its children. Mounted once, by the app's root. */
export function SnackbarProvider({ children }: { children?: ReactNode }) {
  const dispatch = useDispatch();
  const { visible, text, action, duration, isIndefinite } = useSelector(selectSnackbarState);
  const hide = useCallback(() => dispatch(resetSnackbar()), [dispatch]);
  const [hasShown, setHasShown] = useState(visible);
  if (visible && !hasShown) setHasShown(true);
  return (
    <>
      {children}
      {hasShown && (
        <Suspense fallback={null}>
          <MaterialSnackbar
            visible={visible}
            text={text}
            action={action}
            duration={duration}
            onDismiss={isIndefinite ? undefined : hide}
          />
        </Suspense>
      )}
    </>
  );
}
