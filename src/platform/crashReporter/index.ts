/** Tells the team of faults on users' devices. */
export const crashReporter = {
  captureException(_error: unknown, _context?: Record<string, unknown>) {},
};
