import { File, Paths } from 'expo-file-system';
import { randomUUID } from '@/platform/random';

/**
 * A name for this installation of the app. iOS keeps the secrets of an app that is deleted, and the
 * next installation must not find its last user signed in.
 */
export function readInstallation(): string {
  const file = new File(Paths.document, 'installation');
  if (!file.exists) file.writeSync(randomUUID());
  return file.textSync();
}
