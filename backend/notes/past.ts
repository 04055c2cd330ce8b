/*
 * Fills the first section of a past shift's form with invented remarks, by changing the items it
 * is given. Each choice is drawn from a generator seeded with the form's id, so the order of the
 * draws is part of the result: one more draw in between changes the notes that follow.
 */
import { photoUrl } from '../photos/routes.ts';
import { pick, randomFrom } from '../random.ts';
import type { Section } from '../routines/schemas.ts';
import { HOUR, toLocalText } from '../time.ts';
import type { World } from '../worlds.ts';
import { notes } from './held.ts';

const remarks = [
  'Fryer 2 is slow to heat up. The engineer comes on Thursday between 9 and 11.',
  'We are nearly out of large boxes. Borrow some from Abbey Square if the delivery is late.',
  'Sam swaps his Saturday with Leila.',
  'The door of the walk-in chiller doesn’t close by itself: push it.',
  'A guest left a blue umbrella. It is in the office.',
  'Till 1 was 10 short. Counted twice.',
  'Please thank the team: busiest evening of the month, and no complaint.',
];

type Past = {
  id: number;
  storeId: number;
  zone: string;
  submitted?: number;
  lead?: string;
  /** The last one before the world began. */
  isLast: boolean;
  sections: readonly Section[];
};

/** Writes down what a shift's lead had to say, the same at each look. */
export function leaveNotes(world: World, past: Past, origin: string) {
  const { id, submitted, lead = '', isLast, storeId, zone, sections } = past;
  // Restaurant 1101 says nothing for its last shift, while 2102 does. Earlier shifts aren't held
  // back by this list.
  const isSilent = isLast && !notes(world).leftBefore.includes(storeId);
  if (isSilent || !submitted) return;
  const random = randomFrom(id);
  // The last shift leaves two notes, if the form has that many items; an earlier one leaves none
  // to three.
  const count = isLast ? 2 : Math.floor(random() * 4);
  const [firstName = '', lastName = ''] = lead.split(' ');
  for (const item of sections[0]?.items.slice(0, count) ?? []) {
    item.value = pick(remarks, random) ?? null;
    item.updatedBy = { firstName, lastName };
    // Falls within the hour before the form was submitted: a draw of 0.5 gives half an hour
    // before.
    item.updatedAt = toLocalText(submitted - random() * HOUR, zone);
    // About three notes in ten go on to get a photo.
    if (random() < 0.7) continue;
    item.imageUrl = photoUrl(origin, item.id);
    item.imageThumbnail = item.imageUrl;
  }
}
