/*
 * Checks which kinds of unsent changes make standard 12, whose one answer is 121, count as
 * pending.
 */
import type { TPendingVisit } from '../Audit/types';
import { getIsStandardPending } from './InfoBar';

// An empty list under key 12 still counts. In 'c:12_s:1' the 12 is the category, so it must not
// match the standard.
it.each<[boolean, string, TPendingVisit]>([
  [true, 'its answers', { pendingPicklistIds: { 12: [] } }],
  [true, 'an answer’s comment', { pendingComments: { 121: { text: 'a' } } }],
  [true, 'a photo of its own', { pendingStandardsPhotos: { 'c:1_s:12': ['local_a'] } }],
  [true, 'an answer’s label', { pendingPicklistsPhotoLabel: { 's:12_p:121': ['5'] } }],
  [false, 'another standard’s photo', { pendingStandardsPhotos: { 'c:12_s:1': ['local_a'] } }],
  [false, 'a second choice’s photo', { pendingSubpicklistsPhotos: { 'p:121_sp:9': ['local_a'] } }],
])('says %s of a standard when what waits is %s', (expected, _, pending) => {
  expect(getIsStandardPending(12, [{ id: 121 }], pending)).toBe(expected);
});
