import lt from 'semver/functions/lt';
import valid from 'semver/functions/valid';

/** Whether the first version is older than the second; false when either isn't a version. */
export const isVersionLower = (first: string, second: string): boolean =>
  valid(first) !== null && valid(second) !== null && lt(first, second);
