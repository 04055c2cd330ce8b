import { createHash } from 'node:crypto';
import { files } from '@/platform/files';

/** The back end takes pictures only: each begins as one, and goes on with what the photo shows. */
const START = '\xff\xd8\xff';

export function takePictures() {
  const { readBase64 } = files;
  files.readBase64 = async (path) => btoa(START + atob(await readBase64(path)));
}

/** What the back end has to hold of the photo that was taken under this path. */
export const pictureAt = (path: string) =>
  createHash('sha256')
    .update(START + path, 'latin1')
    .digest('hex');
