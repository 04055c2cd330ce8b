import type { ReactNode } from 'react';
import type { renderKeyboardScroll as renderNativeScroll } from '.';

/** Browsers bring a focused field into view by themselves. */
export const KeyboardProvider = ({ children }: { children?: ReactNode }) => children;

export const renderKeyboardScroll: typeof renderNativeScroll | undefined = undefined;
