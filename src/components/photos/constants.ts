import { DEVICE_WIDTH } from '@/utils/device';

export const EMimeType = {
  PlainText: 'text/plain',
  Html: 'text/html',
  Css: 'text/css',
  Javascript: 'text/javascript',
  Gif: 'image/gif',
  Jpeg: 'image/jpeg',
  Png: 'image/png',
  Svg: 'image/svg+xml',
  Webp: 'image/webp',
  Midi: 'audio/midi',
  Mpeg: 'audio/mpeg',
  WebmAudio: 'audio/webm',
  OggAudio: 'audio/ogg',
  Wav: 'audio/wav',
  Avi: 'video/x-msvideo',
  MpegVideo: 'video/mpeg',
  Mp4: 'video/mp4',
  WebmVideo: 'video/webm',
  OggVideo: 'video/ogg',
  Json: 'application/json',
  Pdf: 'application/pdf',
  Xml: 'application/xml',
  Zip: 'application/zip',
  Gzip: 'application/gzip',
  Woff: 'font/woff',
  Woff2: 'font/woff2',
  Ttf: 'font/ttf',
  Otf: 'font/otf',
} as const;

export const EImageQualityPreset = { SD: 0, HD: 1 } as const;

const SD = { quality: 0.5, maxWidth: 854, maxHeight: 480 };
const HD = { quality: 0.5, maxWidth: 1280, maxHeight: 720 };

/** How a photo is stored; what is no preset counts as HD. */
export const getImagePickerQualityPreset = (preset: number) =>
  preset === EImageQualityPreset.SD ? SD : HD;

export const BYTES_IN_KILOBYTE = 1024;
export const BYTES_IN_MEGABYTE = 1024 * BYTES_IN_KILOBYTE;

/** Photos stand in a grid between the margins of a screen. */
export const PHOTO_GRID_WIDTH = DEVICE_WIDTH - 32;
export const PHOTO_GRID_GAP = 8;
/** The height of one of two photos side by side. */
export const PHOTO_BASE_HEIGHT = (PHOTO_GRID_WIDTH - PHOTO_GRID_GAP) / 2;
