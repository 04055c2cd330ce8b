import { heldInWorld } from '../worlds.ts';

/**
 * In most restaurants the shift before the world began had nothing to say, so that nobody who opens
 * the app for something else is greeted with notes. In these it left some.
 */
export const notes = heldInWorld(() => ({ leftBefore: [2102, 3103, 4102] }));
