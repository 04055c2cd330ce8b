const also = process.env.TORTURE_ALSO?.split(',') ?? [];
const isOn = (name: string) => also.includes(name) || also.includes('everything');

/**
 * What the app is known to get wrong: it isn't played, or not looked at, until that is mended, and
 * then its line goes. `TORTURE_ALSO=storageTroubleOnline npm run torture` plays one of them all the same,
 * `TORTURE_ALSO=everything` all.
 */
export const plays = {
  /**
   * What the phone can't store while it is connected, it doesn't know after a restart: it sends old
   * answers again, over newer ones, and comments carry what the question said long ago.
   */
  storageTroubleOnline: isOn('storageTroubleOnline'),
};
