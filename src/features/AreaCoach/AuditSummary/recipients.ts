import { createUuid } from '@/utils/random';

/** A row of the form that sends a report again. */
export type TEmailRecipient = { id: string; email: string };

export const generateNewEmailWithId = (): TEmailRecipient => ({ id: createUuid(), email: '' });
