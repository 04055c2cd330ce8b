import { files } from '@/platform/files';
import { getImageSize, type TPickedPhotos } from '@/platform/photos';
import { BYTES_IN_KILOBYTE } from './constants';

export type TImageInfo = {
  width: number;
  height: number;
  /** In kilobytes, with two decimals. */
  fileSize?: string;
  fileSizeMetric: 'KB';
  filePath: string;
  /** The next two are known of picked photos only. */
  fileName?: string;
  type?: string;
};

const toKilobytes = (bytes: number) => (bytes / BYTES_IN_KILOBYTE).toFixed(2);

async function measureWebImage(address: string) {
  const { headers } = await fetch(address);
  return { filePath: new URL(address).pathname, bytes: Number(headers.get('Content-Length')) };
}

async function measureFile(path: string) {
  const file = await files.stat(path);
  if (!file) throw new Error(`No such image: ${path}`);
  return { filePath: path, bytes: file.size };
}

/** Sizes of picked photos, of one file of ours, or of one image on the web. */
export async function getImageInfo(source: TPickedPhotos | string): Promise<TImageInfo[]> {
  if (typeof source !== 'string') {
    return (source.assets ?? []).map(({ uri, fileSize, ...photo }) => ({
      ...photo,
      fileSize: toKilobytes(fileSize),
      fileSizeMetric: 'KB',
      filePath: uri,
    }));
  }
  const [{ filePath, bytes }, { width, height }] = await Promise.all([
    source.startsWith('http') ? measureWebImage(source) : measureFile(source),
    getImageSize(source),
  ]);
  return [{ width, height, fileSize: toKilobytes(bytes), fileSizeMetric: 'KB', filePath }];
}
