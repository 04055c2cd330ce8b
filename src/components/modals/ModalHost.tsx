import {
  Component,
  type ReactNode,
  useCallback,
  useEffect,
  useLayoutEffect,
  useState,
} from 'react';
import { Keyboard, KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { IsThereContext } from '@/components/buttons/usePress';
import { isTypingAtRest, whenTypingRests } from '@/components/inputs/typing';
import { crashReporter } from '@/platform/crashReporter';
import { ModalLayer } from '@/platform/ModalLayer';
import { colors } from '@/theme/colors';
import { colorWithOpacity } from '@/utils/colors';
import { viewChanged } from '@/utils/taps';
import { closeModal, dropQuestions } from './actions';
import { MODAL_TITLE_ID } from './constants';
import type { TModalState } from './reducer';
import { modalManager } from './registry';
import { selectModal } from './selectors';

/**
 * Whether a modal that is asked for may come up. Many do so by themselves, and take the focus from the field
 * in which the user types: that would save half a number.
 */
function useMayShow(isAsked: boolean) {
  const [mayShow, setMayShow] = useState(false);
  useLayoutEffect(() => {
    if (!isAsked) return;
    let isAwaited = true;
    const show = () => {
      if (!isAwaited) return;
      Keyboard.dismiss();
      setMayShow(true);
    };
    if (isTypingAtRest()) show();
    else void whenTypingRests().then(show);
    return () => {
      isAwaited = false;
      setMayShow(false);
    };
  }, [isAsked]);
  return mayShow;
}

/** Draws the modal that shows, above everything else. Mounted once, by the app's root. */
export function ModalHost() {
  const dispatch = useDispatch();
  const { getState } = useStore<{ modal: TModalState }>();
  const modal = useSelector(selectModal);
  const { params } = modal;
  const isThere = useCallback(() => selectModal(getState()).params === params, [getState, params]);
  const mayShow = useMayShow(modal.isVisible);
  const Body = modalManager.getModal(modal.name);
  // The next modal can have the same body: it begins anew.
  const [shown, setShown] = useState({ modal, turn: 0 });
  if (shown.modal.name !== modal.name || shown.modal.params !== modal.params) {
    setShown({ modal, turn: shown.turn + 1 });
  }

  // Nothing draws this name: it must not hold up the ones behind it.
  useEffect(() => {
    if (modal.isVisible && !modalManager.getModal(modal.name)) dispatch(closeModal());
  }, [modal, dispatch]);

  // An answer would go to a screen that the system has taken away.
  useEffect(() => () => void dispatch(dropQuestions()), [dispatch]);

  const close = () => dispatch(closeModal());

  return (
    <ModalLayer
      titleId={MODAL_TITLE_ID}
      // Between two modals the layer stays up.
      isVisible={modal.isVisible && mayShow && (Body !== undefined || modal.queue.length > 0)}
      onBack={() => {
        modalManager.getModalBackHandler(modal.name)?.();
        close();
      }}
    >
      <View style={[StyleSheet.absoluteFill, styles.backdrop]} />
      <KeyboardAvoidingView behavior="padding" style={styles.content}>
        {Body && mayShow && (
          <BodyBoundary key={shown.turn} onFault={close}>
            <IsThereContext value={isThere}>
              <Body />
            </IsThereContext>
          </BodyBoundary>
        )}
      </KeyboardAvoidingView>
    </ModalLayer>
  );
}

/** A body that can't be drawn is closed, and takes neither the queue nor the app with it. */
class BodyBoundary extends Component<{ children: ReactNode; onFault: () => void }> {
  state = { hasFailed: false };

  componentDidMount() {
    viewChanged();
  }

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  componentDidCatch(error: unknown) {
    crashReporter.captureException(error, { place: 'modal' });
    this.props.onFault();
  }

  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: colorWithOpacity(colors.black, 0.5) },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
