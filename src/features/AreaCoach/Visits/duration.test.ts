/*
 * Checks the text of a duration against pairs of start and end, including reversed, missing and
 * unreadable ones.
 */
import { getDuration } from './duration';

const START = '2027-01-01T08:00:00Z';

// 59 minutes and 40 seconds round to 60 minutes, hence a full hour; 12:10 at +02:00 is 10:10 UTC,
// hence 2 hours 10.
it.each([
  [START, '2027-01-01T08:00:30Z', '01m'],
  [START, '2027-01-01T08:05:00+00:00', '05m'],
  [START, '2027-01-01T08:59:40Z', '01h 00m'],
  [START, '2027-01-01T12:10:00+02:00', '02h 10m'],
  [START, '2027-01-02T12:00:00Z', '01d 04h 00m'],
  // Two clocks that disagree.
  [START, '2027-01-01T07:50:00Z', '10m'],
  [undefined, START, '00m'],
  ['soon', START, '00m'],
  [START, 'later', '00m'],
])('says how long a visit lasted: from %s to %s %s', (startedAt, finishedAt, duration) => {
  expect(getDuration(startedAt, finishedAt)).toBe(duration);
});
