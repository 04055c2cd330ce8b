/*
 * Makes up the content of a visit from its head alone: answers, and the comments and photos that
 * those answers ask for. All draws come from one random source seeded with the visit's id, so an
 * added or moved draw changes everything that is drawn after it. fillIn walks the standards in the
 * order of the form and stamps them with rising times.
 */
import { pick, type Random, randomFrom } from '../random.ts';
import { DAY } from '../time.ts';
import { formOf } from './forms.ts';
import type { Visit, VisitHead } from './records.ts';
import type { Comment, Picklist, Standard, SubPicklist } from './schemas.ts';

const notes = [
  'Talked it through with the team',
  'The part has been ordered',
  'Seen twice during the visit',
  'See the photo',
];
const labels = ['', 'Left side', 'Before it was cleaned', 'Second shelf from above', 'Label'];

/** A value within its bounds, and a moment's date for one that has to be a date. */
function commentFor(item: Picklist | SubPicklist, random: Random, moment: number): Comment {
  // A range is written like "2…8"; an item without one gets 0 to 100.
  const [low = 0, high = 100] = (item.photoCommentRange ?? '').split('…').map(Number);
  // For 2…8 and a draw of 0.25 this is 3.5, which rounds to 4 as a whole number.
  const value = low + (high - low) * random();
  const whole = Math.round(value);
  switch (item.photoCommentType) {
    case 'TIME':
      // Always a multiple of 1000 and at least 1000: 3.5 becomes 210, then 210000.
      return { beltTime: Math.max(1, Math.round(value * 60)) * 1000 };
    case 'TEMPERATURE':
      return { temperatureByCelsius: Math.round(value * 10) / 10 };
    case 'HUMIDITY':
      return { humidity: whole };
    case 'NUMBER':
      return { number: whole };
    case 'PERCENTAGE':
      return { percentage: whole };
    case 'DATE':
      // Up to 30 days before the moment of the answer, cut to the ten characters of the calendar
      // date.
      return { date: new Date(moment - 30 * DAY * random()).toISOString().slice(0, 10) };
    default:
      return { note: pick(notes, random) };
  }
}

function choiceFor({ standards: choices }: Standard, random: Random): Picklist | undefined {
  const chance = random();
  // The bounds add up: 5% NA, 77% G, 12% Y and the remaining 6% R.
  const wanted = chance < 0.05 ? 'NA' : chance < 0.82 ? 'G' : chance < 0.94 ? 'Y' : 'R';
  // A standard may offer no answer with the wanted scoring; then its first one is taken. The
  // result is undefined only for a standard without answers, which the caller skips.
  return (
    pick(
      choices.filter(({ scoring }) => scoring === wanted),
      random,
    ) ?? choices[0]
  );
}

/** The visit as its coach has left it, with so many of its standards answered in full. */
export function fillIn(head: VisitHead, answered = Number.POSITIVE_INFINITY): Visit {
  const visit: Visit = { ...head, answers: {}, comments: {}, photos: {} };
  const random = randomFrom(visit.id);
  // A visit without a start counts from its creation.
  const started = Date.parse(visit.startedAt ?? visit.createdAt);

  // Infinity as the end of the slice takes every standard.
  for (const [index, standard] of formOf(visit).standards.slice(0, answered).entries()) {
    const choice = choiceFor(standard, random);
    if (!choice) continue;
    // Answers are 20 seconds apart, the first 20 seconds after the start and the third a minute
    // after it.
    const moment = started + (index + 1) * 20_000;
    const stamp = { by: visit.visitor.userName, at: new Date(moment).toISOString() };
    const detail = pick(choice.standards, random);
    visit.answers[standard.id] = {
      picklists: [choice.id],
      subPicklists: detail ? [detail.id] : [],
      ...stamp,
    };
    // The answer and its detail can each ask for a comment and a photo, kept under their own ids.
    for (const item of detail ? [choice, detail] : [choice]) {
      if (item.photoCommentType) {
        visit.comments[item.id] = { comment: commentFor(item, random, moment), ...stamp };
      }
      if (item.picklistPhotoRequired) {
        const photoLabel = pick(labels, random) ?? '';
        const fileName = `IMG_${item.id}.jpg`;
        // Ten times the item's id gives every item a different photo id: item 70125 has photo
        // 701250.
        visit.photos[item.id] = [{ id: item.id * 10, fileName, photoLabel, ...stamp }];
      }
    }
  }
  return visit;
}
