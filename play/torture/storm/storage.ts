import { keyValueStore } from '@/platform/keyValueStore';
import type { TRandom } from '../random';

const { setItems: write, removeItems: remove } = keyValueStore;
const report = console.error;

/** The phone's storage for the app's state, which can be slow or full. */
export function createStorage(random: TRandom, serverNow: () => number) {
  let lastTrouble = 0;
  let slowWrites = 0;
  const storage = {
    isFull: false,
    isSlow: false,
    /** The app is being ended: what isn't written yet never will be. */
    isCut: false,
    /** Whether something can't have been written since that moment, by the back end's clock. */
    hasFailedSince: (moment: number) =>
      storage.isFull || storage.isSlow || slowWrites > 0 || lastTrouble >= moment,
  };

  // The persistence facility has its own words for each refused write.
  console.error = (...args) => {
    if (args[0] !== 'Error storing data') report(...args);
  };
  keyValueStore.setItems = async (items) => {
    // What still waits when the app ends must not reach the next run's storage.
    if (storage.isSlow && !storage.isCut) {
      slowWrites += 1;
      await new Promise((resolve) => setTimeout(resolve, random.within(100, 4000)));
      slowWrites -= 1;
      lastTrouble = serverNow();
    }
    if (storage.isFull) lastTrouble = serverNow();
    if (storage.isFull || storage.isCut) throw new Error('The storage is full');
    await write(items);
  };
  // Also a full storage lets go of something.
  keyValueStore.removeItems = async (names) => {
    if (!storage.isCut) await remove(names);
  };
  return storage;
}
export type TStorage = ReturnType<typeof createStorage>;
