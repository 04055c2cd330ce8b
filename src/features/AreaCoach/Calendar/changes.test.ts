import { isNotFound } from '@/network/failures';
import { rebaseChange } from './changes';
import type { TCalendarEvent, TShownPlan } from './types';

const ann = { id: 'm1', firstName: 'Ann' };
const bo = { id: 'm2', firstName: 'Bo' };
const metadata = { visitTypeId: 61, type: 'Announced', testVisit: false, mod: ann };
const shown: TShownPlan = { title: '1', location: { corvelNumber: '1' }, metadata };
const training = { type: 'Training', testVisit: true };
const noManager = { mod: undefined, modMissedReason: 'OTHER' };

/** What is saved of a change here, where another device has changed the plan as well. */
function save(here: object, there: object, corvelNumber = '1') {
  const now: TCalendarEvent = {
    id: 1,
    seriesStart: '2027-01-08T00:00:00Z',
    recurrencePattern: undefined,
    location: { corvelNumber },
    metadata: { ...metadata, ...there },
  };
  return rebaseChange([now], shown, { ...shown, id: 1, metadata: { ...metadata, ...here } });
}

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
  expect(save(noManager, {}, '2')).toMatchObject({
    location: { corvelNumber: '2' },
    metadata: noManager,
  });
  let failure: unknown;
  try {
    save({ mod: bo }, {}, '2');
  } catch (error) {
    failure = error;
  }
  expect(isNotFound(failure)).toBe(true);
});
