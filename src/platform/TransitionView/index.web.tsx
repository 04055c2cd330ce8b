import { View, type ViewProps } from 'react-native';
import type { TransitionView as native } from './index';

/** The browser knows transitions itself, without a package that the start would have to load. */
export const TransitionView = View as (props: ViewProps) => ReturnType<typeof native>;
