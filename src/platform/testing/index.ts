import { pressBackKey } from '@/platform/backKey/stack';
import { clearRecords } from '@/platform/records';
import { secrets } from '@/platform/secureStore/memory';
import { databases } from './indexedDb';

export { databases, pressBackKey, secrets };

/** Empties all that the device keeps, as after a fresh install. For unit tests. */
export function clearDevice() {
  for (const database of databases.values()) database.clear();
  secrets.clear();
  clearRecords();
}
