import { files } from '@/platform/files';

/** Photos of audits that may still have to be sent: kept until their visit has ended. */
export const AUDIT_IMAGES_FOLDER = `${files.documentsDirectory}/visitPhotos`;
