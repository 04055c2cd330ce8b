import { useSelector } from 'react-redux';

/** What a selector gives for these arguments: `useSelected(selectStoreSchedule, storeId)`. */
export const useSelected = <State, Arguments extends unknown[], Result>(
  selector: (state: State, ...args: Arguments) => Result,
  ...args: Arguments
) => useSelector((state: State) => selector(state, ...args));
