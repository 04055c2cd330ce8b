import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { EAppNavigatorType } from './routes';

/**
 * Holds the user on a screen. `ask` is told of each try to leave it, and given what leaves it after
 * all. Where the app itself leads elsewhere, since the session or the shift has ended, nobody is asked.
 */
export function useLeaveGuard(isHeld: boolean, ask: (leave: () => void) => void) {
  const navigation = useNavigation();
  usePreventRemove(isHeld, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action);
    if (action.type === EAppNavigatorType.Reset) leave();
    else ask(leave);
  });
}
