/*
 * Makes up believable answers for the questions of a routine. fillIn walks the questions in order
 * and changes them in place, taking each value from answerFor, which leaves measured ones to
 * readingFor. What is drawn comes from the random source passed in, so an equal source and equal
 * questions give equal answers, and adding or moving a draw changes all later ones.
 */
import { photoUrl } from '../photos/routes.ts';
import { pick, type Random } from '../random.ts';
import { isAsked, itemsOf, reviewFollowUps, setValue } from './rules.ts';
import type { Item, Limits, Section } from './schemas.ts';

const remarks = [
  'All good',
  'Nothing to report',
  'Told the team',
  'Done before opening',
  'See the photo',
];
const reasons = ['The door was left open', 'Just filled after a delivery', 'The fan makes a noise'];

/** A reading in the middle of what is allowed, or now and then one a little beyond. */
function readingFor({ gte, gt, lte, lt }: Limits, random: Random): string {
  // Limits of 2 to 4 give 2.4 to 3.6 normally and 4.5 to 7.5 beyond. With only a lower limit the
  // range is 8 wide, and a reading beyond falls below it.
  const low = gte ?? gt;
  const high = lte ?? lt;
  const from = low ?? (high ?? 0) - 6;
  const to = high ?? from + 8;
  const isBeyond = random() < 0.08;
  const reading = isBeyond
    ? high === undefined
      ? from - 3 * random() - 0.5
      : to + 3 * random() + 0.5
    : from + (to - from) * (0.2 + 0.6 * random());
  return reading.toFixed(1);
}

function answerFor({ type, name, inputTypes, correctiveActions }: Item, random: Random) {
  const limits = correctiveActions?.value ?? { gte: 2, lte: 4 };
  if (type.name === 'YESNO') return random() < 0.93 ? 'yes' : 'no';
  if (type.name === 'TEMPERATURE' || inputTypes.includes('MFT_OIL'))
    return readingFor(limits, random);
  if (type.name === 'INTEGER') return String(Math.floor(random() * 12));
  if (type.name === 'CURRENCY') return (random() * 400).toFixed(2);
  // The month is a single digit from 1 to 9, so the zero before it keeps the date well formed.
  if (inputTypes.includes('DATE')) return `2026-0${1 + Math.floor(random() * 9)}-15`;
  if (name.includes('Pin Pad')) {
    return `SN: ${10_000_000 + Math.floor(random() * 9e7)}, DUD: 7F3A91C04E2B`;
  }
  return pick(remarks, random) ?? '';
}

/** Answers questions as a team would have, with the photos and actions that they ask for. */
export function fillIn(sections: readonly Section[], random: Random, origin: string, share = 1) {
  const all = itemsOf(sections);
  // The share counts questions that aren't asked too, rounded up: 0.4 of 11 takes the first 5.
  for (const item of all.slice(0, Math.ceil(all.length * share))) {
    if (!isAsked(item)) continue;
    setValue(item, answerFor(item, random), false);
    reviewFollowUps(item, all);

    const { type, correctiveActions: record } = item;
    if (item.outOfRange && record) {
      const chosen = pick(record.actions, random);
      if (chosen) chosen.selected = true;
      record.comment = pick(reasons, random);
      if (record.imageRequired) record.imageUrl = photoUrl(origin, record.id);
      // An answer out of range is explained in its record, so it gets no ordinary comment or photo
      // as well.
      continue;
    }
    if (type.commentRequired || (type.commentSupported && random() < 0.1)) {
      item.comment = pick(remarks, random);
    }
    if (type.imageRequired || (type.imageSupported && random() < 0.1)) {
      const imageUrl = photoUrl(origin, item.id);
      item.attachments = [{ id: item.id, imageUrl, imageThumbnail: imageUrl }];
    }
  }
}
