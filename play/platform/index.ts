import { pressBackKey } from '@/platform/backKey/stack';
import { files } from '@/platform/files';
import { clearRecords } from '@/platform/records';
import { secrets } from '@/platform/secureStore/memory';
import { databases } from './indexedDb';

export { databases, pressBackKey, secrets };

/** Empties all that the device keeps, as after a fresh install. For unit tests. */
export async function clearDevice() {
  for (const database of databases.values()) database.clear();
  secrets.clear();
  clearRecords();
  // The files' own list of them outlives that.
  await files.remove(files.documentsDirectory);
  await files.remove(files.cachesDirectory);
}
