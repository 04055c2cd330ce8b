import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';
import type { TStep } from './types';

const typeOf = (name: string) => `${name}@${EReducerBasename.OneTimeSteps}`;

/** A step is taken, in place of whatever stood there. */
export const stepBegun = createAction<TStep>(typeOf('STEP_BEGUN'));
/** News of the step with this id. */
export const stepChange = createAction<Pick<TStep, 'id'> & Partial<TStep>>(typeOf('STEP_CHANGE'));
/** Nothing is left to be done about it. */
export const stepOver = createAction<string>(typeOf('STEP_OVER'));

/** Somebody looks at what is unclear, and wants to know. */
export const askAfterSteps = createAction(typeOf('ASK_AFTER_STEPS'));
