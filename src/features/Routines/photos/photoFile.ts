import { files } from '@/platform/files';

/** A photo's content as the back end takes it; nothing unless it is a file of ours that is still there. */
export async function readPhoto(path: string | null | undefined): Promise<string | undefined> {
  return path && (await files.exists(path)) ? files.readBase64(path) : undefined;
}
