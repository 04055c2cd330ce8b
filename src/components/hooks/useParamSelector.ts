import { useSelector } from 'react-redux';

/** What a selector gives for a parameter, or the fallback when that is empty, zero or false. */
export const useParamSelector = <State, Param, Result>(
  selector: (state: State, param: Param) => Result,
  param: Param,
  fallback: NonNullable<Result>,
) => useSelector((state: State) => selector(state, param) || fallback);
