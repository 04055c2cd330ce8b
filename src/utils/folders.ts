import { files } from '@/platform/files';

/** What was taken or picked, whatever it is for: kept as long as the state speaks of it. */
export const PHOTOS_FOLDER = `${files.documentsDirectory}/photos`;

/** Photos of audits that may still have to be sent: kept until their visit has ended. */
export const AUDIT_IMAGES_FOLDER = `${files.documentsDirectory}/visitPhotos`;
