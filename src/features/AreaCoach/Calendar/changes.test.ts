/*
 * Plays one plan on two devices through `rebaseChange`: `save` lays the other device's change over
 * the plan as it is by now, and this one's over the plan as it was shown. No case has a day of a
 * series.
 */
import { isNotFound } from '@/network/failures';
import { rebaseChange } from './changes';
import type { TCalendarEvent, TShownPlan } from './types';

const ann = { id: 'm1', firstName: 'Ann' };
const bo = { id: 'm2', firstName: 'Bo' };
const metadata = { visitTypeId: 61, type: 'Announced', testVisit: false, mod: ann };
const seriesStart = '2027-01-08T00:00:00Z';
const shown: TShownPlan = { title: '1', location: { corvelNumber: '1' }, metadata };
const training = { type: 'Training', testVisit: true };
/**
 * `mod` is named although undefined: spread over the plan, it takes Ann off duty.
 */
const noManager = { mod: undefined, modMissedReason: 'OTHER' };

/** What is saved of a change here, where another device has changed the plan as well. */
function save(
  here: object,
  there: object,
  { corvelNumber = '1', to = '', from = seriesStart } = {},
) {
  // Nothing here has a visit's `id` and `visitStatus`; with both, the plan would have begun and
  // each case would throw.
  const now: TCalendarEvent = {
    id: 1,
    seriesStart: from,
    recurrencePattern: undefined,
    location: { corvelNumber },
    metadata: { ...metadata, ...there },
  };
  const change = { ...shown, id: 1, metadata: { ...metadata, ...here } };
  // An empty `to` leaves `seriesStart` out altogether, which is a change that moves nothing.
  return rebaseChange(
    [now],
    { ...shown, seriesStart },
    { ...change, ...(to && { seriesStart: to }) },
  );
}

/**
 * Any other error gives false, as does a change that goes through.
 */
const isGone = (change: () => unknown) => {
  try {
    change();
  } catch (error) {
    return isNotFound(error);
  }
  return false;
};

it.each([
  ['a manager here, no manager there', { mod: bo }, noManager, { mod: bo, modMissedReason: null }],
  [
    'the nature here, a test there',
    { type: 'Remote' },
    training,
    { type: 'Remote', testVisit: false },
  ],
  ['a test here, the manager there', training, { mod: bo }, { ...training, mod: bo }],
])('mixes no halves of two changes: %s', (_, here, there, saved) => {
  expect(save(here, there).metadata).toMatchObject(saved);
});

it('puts nobody of the former restaurant on duty in the one that another device has chosen', () => {
  const there = { corvelNumber: '2' };
  // A reason names nobody, so it can go along to restaurant 2; Bo can't.
  expect(save(noManager, {}, there)).toMatchObject({ location: there, metadata: noManager });
  expect(isGone(() => save({ mod: bo }, {}, there))).toBe(true);
});

it('moves no visit that another device has moved to another day', () => {
  const [to, other] = ['2027-01-11T00:00:00Z', '2027-01-12T00:00:00Z'];
  expect(isGone(() => save({}, {}, { to, from: other }))).toBe(true);
  // Still on the 8th it can move, and already on the 11th it is where it should go.
  for (const from of [seriesStart, to]) {
    expect(save({}, {}, { to, from })).toHaveProperty('seriesStart', to);
  }
  // Without a move of its own, the change leaves the visit on the 12th.
  expect(save({ mod: bo }, {}, { from: other })).not.toHaveProperty('seriesStart');
});
