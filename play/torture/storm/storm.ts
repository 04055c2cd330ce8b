/*
 * Disturbs a simulated phone at random through the switches of its network and storage and through
 * the phone itself. Each strike sets off one event at most, and a toggled trouble lasts until the
 * same event comes again or the storm ends.
 */
import { HOUR_IN_MS, MIN_IN_MS } from '@/utils/time';
import type { TDiary } from '../diary';
import type { TPhone } from '../phone';
import type { TRandom } from '../random';
import type { TNetwork } from './network';
import type { TStorage } from './storage';

/** What happens to a phone, whatever is done with it. */
export function createStorm(
  phone: TPhone,
  network: TNetwork,
  storage: TStorage,
  random: TRandom,
  diary: TDiary,
) {
  const events = {
    connection() {
      network.isUp = !network.isUp;
      // Otherwise the open requests stay, and learn of the loss only when they next check the
      // connection.
      if (!network.isUp && random.chance(0.5)) network.breakOff();
    },
    server() {
      network.isServerDown = !network.isServerDown;
    },
    fullStorage() {
      storage.isFull = !storage.isFull;
    },
    slowStorage() {
      storage.isSlow = !storage.isSlow;
    },
    async kill() {
      await phone.kill();
      await phone.start();
    },
    /** Somebody sets it, right or wrong, and uses the phone for some time before anything else happens. */
    async clock() {
      if (storage.isFull || storage.isSlow) return;
      const error = random.chance(0.5) ? 0 : random.within(-5, 5) * HOUR_IN_MS;
      phone.turnClock(error, random.chance(0.5));
      await phone.pass(10_000);
    },
    sleep: () => phone.sleep(random.within(1, 20) * MIN_IN_MS),
  };
  type TEvent = keyof typeof events;
  // Rolled in this order until one hits, so a later event gets slightly less than its share:
  // server 0.96 × 0.02 = 0.0192. About 87% of strikes do nothing.
  const shares: [TEvent, share: number][] = [
    ['connection', 0.04],
    ['server', 0.02],
    ['fullStorage', 0.015],
    ['slowStorage', 0.01],
    ['kill', 0.03],
    ['sleep', 0.01],
    ['clock', 0.01],
  ];

  return {
    begin() {
      network.isWild = true;
    },
    /** Does one of these things, or mostly none. */
    async strike() {
      for (const [event, share] of shares) {
        if (!random.chance(share)) continue;
        diary.noteStorm(event);
        await events[event]();
        return;
      }
    },
    // Sets fixed values instead of toggling, so it works from any state. Slow writes already begun
    // still run out their delay.
    end() {
      diary.noteStorm('over');
      network.isUp = true;
      network.isWild = false;
      network.isServerDown = false;
      storage.isFull = false;
      storage.isSlow = false;
    },
  };
}
