import type { useReducedMotion as native } from './index';

const REDUCED_MOTION = window.matchMedia('(prefers-reduced-motion: reduce)');

/** Asks the browser itself: the animation package would make every start longer. */
export const useReducedMotion: typeof native = () => REDUCED_MOTION.matches;
