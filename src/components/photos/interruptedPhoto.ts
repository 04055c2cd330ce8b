import type { UnknownAction } from '@reduxjs/toolkit';
import { isInSession } from '@/network/inNameOf';
import { networkManager } from '@/network/networkManager';
import { files } from '@/platform/files';
import { keyValueStore } from '@/platform/keyValueStore';
import { findTakenPhoto } from '@/platform/photos';
import { randomUUID } from '@/platform/random';
import { IMAGE_FILE_SIZE_LIMIT_IN_MEGABYTES } from '@/utils/constants';
import { PHOTOS_FOLDER } from '@/utils/folders';
import { EImageQualityPreset, getImagePickerQualityPreset } from './constants';
import { resizePhotoIfNeeded } from './resizePhotoIfNeeded';

/** Where a photo belongs that the app may not be there to receive. */
export type TPhotoPlace = {
  /** Gives the action that files the photo there, by the path at which it will lie. */
  file: (path: string) => UnknownAction;
  /** Photos lie among those of the camera unless they have a folder of their own. */
  folderPath?: string;
};

type TNote = { userId?: number | string; path: string; action: UnknownAction };

const ENTRY = 'interruptedPhoto';

/**
 * Android may end the app behind its camera. So what is to become of the photo is stored before the camera
 * opens, and holds until it has answered.
 */
export async function notePhotoPlace({ file, folderPath = PHOTOS_FOLDER }: TPhotoPlace) {
  const path = `${folderPath}/photo-${randomUUID()}.jpg`;
  const note: TNote = { userId: networkManager.session.userId, path, action: file(path) };
  await keyValueStore.setItems([[ENTRY, JSON.stringify(note)]]);
}

export const forgetPhotoPlace = () => keyValueStore.removeItems([ENTRY]);

/** Puts the photo where its note says, if one was taken. */
async function keepPhoto(path: string) {
  const photo = await findTakenPhoto(getImagePickerQualityPreset(EImageQualityPreset.HD));
  if (!photo) return;
  const small = await resizePhotoIfNeeded(photo, IMAGE_FILE_SIZE_LIMIT_IN_MEGABYTES);
  await files.copy(small.uri, path);
  for (const uri of new Set([photo.uri, small.uri])) await files.remove(uri);
}

/** What is stored of a photo that isn't filed yet. */
export async function readPhotoNote(): Promise<TNote | undefined> {
  const [text] = await keyValueStore.getItems([ENTRY]);
  return text ? JSON.parse(text) : undefined;
}

/** Keeps the photo for the next start: the camera's own copy goes with this one. */
export async function keepInterruptedPhoto() {
  const note = await readPhotoNote();
  if (note) await keepPhoto(note.path);
}

/** Gives what files a photo whose camera has outlived the app. Another user's waits for them. */
export async function takeInterruptedPhoto(): Promise<UnknownAction | undefined> {
  const note = await readPhotoNote();
  if (!note || !isInSession(note.userId)) return undefined;
  const { path, action } = note;
  if (!(await files.exists(path))) await keepPhoto(path);
  await forgetPhotoPlace();
  return (await files.exists(path)) ? action : undefined;
}
