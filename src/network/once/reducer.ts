import { createReducer } from '@reduxjs/toolkit';
import { cleanProfile } from '@/auth/session/actions';
import { stepBegun, stepChange, stepOver } from './actions';
import { isAt, isGone } from './selectors';
import type { TStep } from './types';

/** Each waits for its author, whoever signs in meanwhile. */
export const oneTimeStepsReducer = createReducer({ steps: [] as readonly TStep[] }, (builder) =>
  builder
    .addCase(stepBegun, ({ steps }, { payload }) => ({
      steps: [...steps.filter((step) => !isAt(payload)(step)), payload],
    }))
    .addCase(stepChange, ({ steps }, { payload }) => ({
      steps: steps.map((step) => (step.id === payload.id ? { ...step, ...payload } : step)),
    }))
    .addCase(stepOver, ({ steps }, { payload }) => ({
      steps: steps.filter(({ id }) => id !== payload),
    }))
    // Its form has gone with the session, perhaps before anybody looked at it: its author is told when they come back.
    .addCase(cleanProfile, ({ steps }) => ({
      steps: steps.map((step) => (step.state === 'arrived' ? { ...step, state: 'unclear' } : step)),
    })),
);

export const oneTimeStepsPersistence = {
  /** Whatever was going on has ended with the app. What can't arrive any more is forgotten. */
  tidyUp: ({ steps = [] }: { steps?: readonly TStep[] }) => ({
    steps: steps
      .filter((step) => !isGone(step))
      .map((step): TStep => (step.state === 'missed' ? step : { ...step, state: 'unclear' })),
  }),
};
