import { randomUUID } from 'node:crypto';
import { copyFileSync, mkdirSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Platform } from './linked.ts';
import { type Facility, SharedObject } from './native.ts';

const SIZE = { width: 1280, height: 720 };

const pickerFolder = (home: string) => join(home, 'caches', 'ImagePicker');

/**
 * Takes a photo with the camera that the app has opened. On Android that is another app, which only knows
 * the empty file that it was given, and needs nobody behind it.
 */
export function takePhoto(home: string) {
  const folder = pickerFolder(home);
  const name = readdirSync(folder).find((each) => statSync(join(folder, each)).size === 0);
  if (!name) throw new Error('There is no camera open.');
  writeFileSync(join(folder, name), 'a photo');
}

export type CameraPermission = 'undetermined' | 'denied' | 'granted';

/** What the picker gives when the user has cancelled. */
const CANCELED = { canceled: true, assets: null };

export function createCamera(home: string, platform: Platform) {
  let permission: CameraPermission = 'undetermined';
  /** What the user will say when the system asks. */
  let isAllowed = true;
  /** Its answer goes to whoever opened it: nobody, when the activity has been destroyed since. */
  let open: { photo: string; answer?: (result: object) => void } | undefined;

  const tellPermission = async () => ({
    status: permission,
    granted: permission === 'granted',
    canAskAgain: permission === 'undetermined',
    expires: 'never',
  });

  class Picture extends SharedObject {
    width = SIZE.width;
    height = SIZE.height;
    source: string;

    constructor(source: string) {
      super();
      this.source = source;
    }
    resize() {
      return this;
    }
    async renderAsync() {
      return new Picture(this.source);
    }
    async saveAsync() {
      const folder = join(home, 'caches', 'ImageManipulator');
      mkdirSync(folder, { recursive: true });
      const path = join(folder, `${randomUUID()}.jpg`);
      copyFileSync(fileURLToPath(this.source), path);
      return { uri: pathToFileURL(path).href, ...SIZE };
    }
  }

  const facility: Facility = {
    expoModules: {
      ExponentImagePicker: {
        getCameraPermissionsAsync: tellPermission,
        requestCameraPermissionsAsync() {
          if (permission === 'undetermined') permission = isAllowed ? 'granted' : 'denied';
          return tellPermission();
        },
        async launchCameraAsync() {
          if (open) return CANCELED;
          mkdirSync(pickerFolder(home), { recursive: true });
          const photo = join(pickerFolder(home), `${randomUUID()}.jpeg`);
          writeFileSync(photo, '');
          return new Promise((answer) => {
            open = { photo, answer };
          });
        },
      },
      ExpoImageManipulator: { manipulate: (source: string) => new Picture(source) },
    },
  };

  return {
    facility,
    allow(is: boolean) {
      isAllowed = is;
    },
    isOpen: () => open !== undefined,
    /** What was still waiting ends with the app's script, and takes its file along. */
    tidyUp() {
      if (open) rmSync(open.photo, { force: true });
    },
    /** Nobody hears of a photo any more, and the picker waits for it for good. */
    loseActivity() {
      if (platform === 'android' && open) open.answer = undefined;
    },
    /** The user is back from the camera. */
    close() {
      if (!open?.answer) return;
      const { photo, answer } = open;
      open = undefined;
      if (statSync(photo).size === 0) {
        rmSync(photo);
        answer(CANCELED);
        return;
      }
      const uri = pathToFileURL(photo).href;
      answer({
        canceled: false,
        assets: [{ uri, ...SIZE, fileName: 'photo.jpeg', mimeType: 'image/jpeg' }],
      });
    },
  };
}
