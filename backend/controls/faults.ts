import { z } from 'zod';
import { pathMatcher } from './paths.ts';

export const faultSchema = z.strictObject({
  method: z.enum(['GET', 'POST', 'PUT', 'PATCH', 'DELETE']).optional(),
  path: z.string(),
  /** How many calls it meets; "always" until the faults are cleared. */
  times: z.union([z.int().positive(), z.literal('always')]).default(1),
  /** Milliseconds by which the answer comes later. */
  delay: z.int().nonnegative().optional(),
  /** Answers this in place of doing what was asked. */
  status: z.int().min(200).max(599).optional(),
  body: z.unknown().optional(),
  /** The connection breaks before the call is done, or when it is done but not answered. */
  lose: z.enum(['request', 'answer']).optional(),
});
export type Fault = z.output<typeof faultSchema>;

/** Gives the first fault that waits for such a call, and counts it down. */
export function takeFault(faults: Fault[], method: string, path: string): Fault | undefined {
  const index = faults.findIndex(
    (fault) => (fault.method ?? method) === method && pathMatcher(fault.path)(path),
  );
  const fault = faults[index];
  if (fault && fault.times !== 'always') {
    fault.times -= 1;
    if (fault.times === 0) faults.splice(index, 1);
  }
  return fault;
}
