import { now } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { isInSession } from '../inNameOf';
import type { TStep, TStepPlace } from './types';

type TState = { oneTimeSteps: { steps: readonly TStep[] } };

/** Nobody has heard how its request ended: the back end may be at it for so long. */
export const LONGEST = 2 * MIN_IN_MS;

/** For how long it can still arrive. */
export const timeLeft = ({ triedAt, lasts = LONGEST }: Pick<TStep, 'triedAt' | 'lasts'>) =>
  lasts - Math.abs(now() - triedAt);

/** It wasn't there, and can't arrive any more: what is found from now on is another one. */
export const isGone = ({ state, triedAt }: TStep) =>
  state === 'missed' && Math.abs(now() - triedAt) > LONGEST;

export const isAt = (place: TStepPlace) => (step: TStep) =>
  step.kind === place.kind && step.about === place.about && step.userId === place.userId;

export const selectStepAt = (state: TState, place: TStepPlace) =>
  state.oneTimeSteps.steps.find(isAt(place));

export const selectStep = (state: TState, stepId: string) =>
  state.oneTimeSteps.steps.find(({ id }) => id === stepId);

const isOwnUnclear = ({ state, userId }: TStep) => state === 'unclear' && isInSession(userId);

/** What somebody has to ask after. */
export const selectOwnUnclear = (state: TState) => state.oneTimeSteps.steps.filter(isOwnUnclear);

/** What may be there, though nobody has heard of it. */
export const selectOwnInDoubt = (state: TState) =>
  state.oneTimeSteps.steps.filter(
    (step) =>
      isOwnUnclear(step) || (step.state === 'missed' && !isGone(step) && isInSession(step.userId)),
  );

/** Whether the user has sent this, and there is no answer yet: it may be on its way. */
export const selectIsSent = (state: TState, kind: string, about: string | number) =>
  state.oneTimeSteps.steps.some(
    (step) =>
      step.kind === kind &&
      step.about === String(about) &&
      (step.state === 'out' || step.state === 'unclear') &&
      isInSession(step.userId),
  );

/** What is there, though its form is still open. */
export const selectArrived = (state: TState, kind: string, about: string) =>
  state.oneTimeSteps.steps.find(
    (step) =>
      step.kind === kind &&
      step.about === about &&
      step.state === 'arrived' &&
      isInSession(step.userId),
  );

/** Whether the user has sent this, and nobody knows yet if it has arrived. */
export const selectIsUnclear = (state: TState, kind: string, about: string | number) =>
  state.oneTimeSteps.steps.some(
    (step) =>
      step.kind === kind && step.about === String(about) && isOwnUnclear(step) && !step.made,
  );
