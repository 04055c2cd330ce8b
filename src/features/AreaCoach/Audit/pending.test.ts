/*
 * Checks the bookkeeping of what a visit still has to send: requests from start to end, answers
 * confirmed or kept, the place of an item's photos, the total that waits, and the tidying of
 * stored state. The functions take a record and return the next one, so results are passed on from
 * step to step. Where nothing may change, toBe demands the very same object and not just an equal
 * one.
 */
import {
  getNewPendingVisitForPicklists,
  getPhotoStateRefKey,
  getStandardsToSelect,
  getTotalPendingVisits,
  updatePendingVisitOnFailedAction,
  updatePendingVisitOnRequestAction,
  updatePendingVisitOnSuccessAction,
} from './pending';
import { auditPersistence } from './stored';

it('follows a request from its start to its end', () => {
  // Starts without any record, as for a visit that has nothing pending yet.
  const sent = updatePendingVisitOnRequestAction(undefined, ['a', 'b']);
  expect(sent).toEqual({ pendingActions: { IN_PROGRESS: ['a', 'b'] } });
  // "b" is already on its way and must not be listed twice.
  const both = updatePendingVisitOnRequestAction(sent, ['b', 'c']);
  expect(both.pendingActions?.IN_PROGRESS).toEqual(['a', 'b', 'c']);

  const failed = updatePendingVisitOnFailedAction(sent, 'b');
  expect(failed).toEqual({ pendingActions: { IN_PROGRESS: ['a'], FAILED: ['b'] } });
  // "b" is no longer in progress, so a second failure hands back the same object.
  expect(updatePendingVisitOnFailedAction(failed, 'b')).toBe(failed);
  // Trying again takes "b" out of the failed ones, and the emptied FAILED list disappears with it.
  expect(updatePendingVisitOnRequestAction(failed, ['b'])).toEqual(sent);

  // The last request in progress is gone, so its list is removed and not left empty. Once "b" is
  // done too, pendingActions itself goes.
  const half = updatePendingVisitOnSuccessAction(failed, 'a');
  expect(half).toEqual({ pendingActions: { FAILED: ['b'] } });
  expect(updatePendingVisitOnSuccessAction(half, 'b')).toEqual({});
});

describe('answers', () => {
  // Standard 9 has an empty list on purpose: its answers were taken back, which has to be sent as
  // well. The second choices are kept by picklist, here 1, not by standard.
  const pending = {
    pendingPicklistIds: { 10: [1, 2], 9: [] },
    pendingSubPicklistIds: { 1: [11, 12] },
  };

  it('go out by standard, also those taken back', () => {
    // 9 comes before 10 although it is written after it, because whole-number keys of an object
    // are listed in ascending order.
    expect(getStandardsToSelect(pending.pendingPicklistIds, pending.pendingSubPicklistIds)).toEqual(
      [
        { id: 9, picklists: [], subPicklists: [] },
        { id: 10, picklists: [1, 2], subPicklists: [11, 12] },
      ],
    );
  });

  it('are confirmed by a request that said the same', () => {
    // The order of the ids doesn't matter. With standard 10 confirmed, the second choices of
    // picklist 1 go too, and their emptied map is removed.
    const left = getNewPendingVisitForPicklists(pending, 10, [2, 1], [11, 12]);
    expect(left).toEqual({ pendingPicklistIds: { 9: [] } });
    expect(getNewPendingVisitForPicklists(left, 9, [])).toEqual({});
  });

  // Each row gives what was sent, and its name tells what has changed since. "One more" sent only
  // 1, while 1 and 2 are pending by now.
  it.each([
    ['one more', [1], [11, 12]],
    ['one less', [1, 2, 3], [11, 12]],
    ['all taken back, but for others', [3], []],
    ['one more second choice', [1, 2], [11]],
    ['one second choice less', [1, 2], [11, 12, 13]],
  ])('stay pending when they have changed since: %s', (_, picklists, subPicklists) => {
    expect(getNewPendingVisitForPicklists(pending, 10, picklists, subPicklists)).toBe(pending);
  });
});

// A picklist with a second choice needs no standard. A picklist alone needs its standard, for
// which a category is no substitute, and a standard needs its category.
it.each([
  [{ standardId: 5, categoryId: 2 }, 'standardsPhotos', 'c:2_s:5'],
  [{ standardId: 5, categoryId: 2, picklistId: 9 }, 'picklistsPhotos', 's:5_p:9'],
  [{ picklistId: 9, subPicklistId: 4 }, 'subpicklistsPhotos', 'p:9_sp:4'],
  [{ categoryId: 2, picklistId: 9 }, undefined, undefined],
  [{ standardId: 5 }, undefined, undefined],
])('finds the photos of %p', (ids, stateKey, photoKey) => {
  const place = getPhotoStateRefKey(ids);
  expect([place?.stateKey, place?.photoKey]).toEqual([stateKey, photoKey]);
});

it('tells how much of a visit waits', () => {
  const work = {
    pendingActions: { IN_PROGRESS: ['a'] },
    pendingPicklistIds: { 1: [2], 3: [] },
    pendingComments: { 5: { text: 'cold' } },
    pendingPicklistsPhotos: { 's:1_p:2': ['a', 'b', 'c'] },
  };
  // Two standards with answers, the empty one included, one comment and one item with photos make
  // 4. The three photos count once, and the running request doesn't count.
  expect(getTotalPendingVisits(work)).toBe(4);
  expect(getTotalPendingVisits(undefined)).toBe(0);
});

it('counts a comment that waited when the app ended as sent, and forgets what was known of items that don’t wait', () => {
  const pendingVisits = {
    7: { pendingComments: { 701: { number: 2 } }, pendingPicklistIds: { 701: [1] } },
  };
  // Only 701 has something pending. Its waiting comment is added after the one already held, while
  // 702 is dropped from all three maps.
  const heldComments = { 701: [{ number: 1 }], 702: [{ number: 3 }] };
  const madeChoices = { 701: { '': 1, 1: 1 }, 702: { '': 1 } };
  const replacedChoices = { 702: [''] };
  const stored = { pendingVisits, heldComments, madeChoices, replacedChoices };
  expect(auditPersistence.tidyUp(stored)).toEqual({
    pendingVisits,
    madeChoices: { 701: { '': 1, 1: 1 } },
    replacedChoices: {},
    heldComments: { 701: [{ number: 1 }, { number: 2 }] },
  });
});
