import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { endTyping } from '@/components/inputs/typing';
import { EAppNavigatorType } from './routes';

/** Tells `ask` what leaves the screen after all. */
type TAsk = (leave: () => void) => void;

function useGuard(isHeld: boolean, isFree: (actionType: string) => boolean, ask: TAsk) {
  const navigation = useNavigation();
  usePreventRemove(isHeld, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action);
    if (isFree(action.type)) return leave();
    // Who wants to leave has done typing: the question doesn't wait.
    endTyping();
    ask(leave);
  });
}

/**
 * Holds the user on a screen, and asks at each try to leave it. Where the app itself leads elsewhere,
 * since the session or the shift has ended, nobody is asked.
 */
export const useLeaveGuard = (isHeld: boolean, ask: TAsk) =>
  useGuard(isHeld, (type) => type === EAppNavigatorType.Reset, ask);

const STEPS_BACK = ['GO_BACK', 'POP', 'POP_TO_TOP'];

/** Holds the user only against steps back: where the work leads on, the screen may go. */
export const useBackGuard = (isHeld: boolean, ask: TAsk) =>
  useGuard(isHeld, (type) => !STEPS_BACK.includes(type), ask);
