import type { TAttachment } from '../questions/types';

/** A photo as the picker gives it, before the back end knows it. */
export type TNewAttachment = Omit<TAttachment, 'id'> & { imageUrl: string };
