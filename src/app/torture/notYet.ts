const also = process.env.TORTURE_ALSO?.split(',') ?? [];
const isOn = (name: string) => also.includes(name) || also.includes('everything');

/**
 * What the app is known to get wrong: it isn't played, or not looked at, until that is mended, and
 * then its line goes. `TORTURE_ALSO=sharedRoutines npm run torture` plays one of them all the same,
 * `TORTURE_ALSO=everything` all.
 */
export const plays = {
  /** A list, a restart and a reconnection take away the mark of an answer that still waits. */
  marksOfWaitingAnswers: isOn('marksOfWaitingAnswers'),
  /** Corrective actions that are saved take away the mark of their answer, which was refused. */
  actionsForRefusedAnswers: isOn('actionsForRefusedAnswers'),
  /** A comment carries the answer that this phone knows, over one given elsewhere since. */
  sharedRoutines: isOn('sharedRoutines'),
  /**
   * What still waits when the next leader signs in is recorded in that one's name, or replaces what
   * they have answered since.
   */
  unsentWorkOfOthers: isOn('unsentWorkOfOthers'),
  /**
   * What the phone can't store while it is connected, it doesn't know after a restart: it sends old
   * answers again, over newer ones, and comments carry what the question said long ago.
   */
  storageTroubleOnline: isOn('storageTroubleOnline'),
};
