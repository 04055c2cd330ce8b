/*
 * Runs real actions through feedDraftReducer, starting from its own initial state, and reads the
 * result through the selectors, so a case checks both together. Answers of the server are imitated
 * with newPostGroupsFetch.success, with or without a group id, and no saga takes part. The cases
 * cover the offered audience, a change of author, the end of commenting for a group, and the
 * separate drafts of the two composers.
 */
import { cleanUserSessionData } from '@/auth/launch/actions';
import { setProfile } from '@/auth/profile/actions';
import type { TViewerGroup } from '../types';
import {
  addPoll,
  clearNewPostData,
  newPostGroupsFetch,
  openComposer,
  setFeedFormInfoCommentAs,
  updateNewPostAuthor,
  updateNewPostSelectedViewers,
  updateNewPostText,
  updateRecognitionRecipients,
  updateRecognitionText,
} from './actions';
import { feedDraftReducer } from './reducer';
import { pollOf, selectCommentAs, selectNewPostData } from './selectors';

const group = (id: number, level: TViewerGroup['level'], assigned = true): TViewerGroup => ({
  id,
  level,
  levelId: `${level}-${id}`,
  assigned,
});
const brand = group(1, 'BRAND');
const region = group(2, 'REGION');
const area = group(3, 'AREA');
const restaurant = group(4, 'STORE', false);

type TAction = Parameters<typeof feedDraftReducer>[1];
/**
 * An undefined state and an action type that no case handles yield the initial state. It is built
 * anew on every call, so the tests share nothing.
 */
const after = (...actions: readonly TAction[]) => ({
  feedDraft: actions.reduce(feedDraftReducer, feedDraftReducer(undefined, { type: '' })),
});
const reduce = (...actions: readonly TAction[]) => selectNewPostData(after(...actions));
const answer = (groups: readonly TViewerGroup[], groupId?: number) =>
  newPostGroupsFetch.success(groups, { groupId });

const me = { id: -1, name: 'Mia Hartley' };
const crew = { id: 7, name: 'Night crew', groups: [area] };

it('offers the broadest of the author’s groups first, and then those within the chosen ones', () => {
  // The restaurant comes first in the answer and is still not offered: BRAND is the broader level.
  // Being unassigned, it also becomes the viewer outside of the hierarchy.
  const own = [updateNewPostAuthor(me), answer([restaurant, brand])];
  expect(reduce(...own)).toMatchObject({
    viewers: { BRAND: [brand] },
    directViewers: { BRAND: [brand], STORE: [restaurant] },
    viewerOutsideOfHierarchy: restaurant,
  });

  // The answer for group 1 adds REGION and AREA below BRAND. The one for group 2, the region, then
  // drops AREA as narrower and puts STORE in its place.
  const narrowed = reduce(...own, answer([region, area], 1), answer([restaurant], 2));
  expect(narrowed.viewers).toEqual({ BRAND: [brand], REGION: [region], STORE: [restaurant] });
});

it('begins with other people when the author changes, and only then', () => {
  const chosen = [
    updateNewPostAuthor(me),
    addPoll(),
    updateNewPostSelectedViewers({ BRAND: [brand] }),
    updateRecognitionRecipients([{ velmoraId: 'V1', firstName: 'Ana', lastName: 'Diaz' }]),
  ];
  // A copy with equal values is still the same author, so the chosen viewers and recipients stay.
  expect(reduce(...chosen, updateNewPostAuthor({ ...me }))).toEqual(reduce(...chosen));

  // The crew's own groups have filled the viewers before the answer arrives, so the brand doesn't
  // replace them.
  const asCrew = reduce(...chosen, updateNewPostAuthor(crew), answer([brand]));
  const ofCrew = { AREA: [expect.objectContaining({ id: area.id })] };
  expect(asCrew).toMatchObject({ postAs: crew, viewers: ofCrew, selectedViewers: ofCrew });
  expect(asCrew.recipientPeople).toBeUndefined();
  // A group holds no polls. The author's own waits for them.
  expect(pollOf(asCrew)).toBeUndefined();
  const alone = reduce(...chosen, updateNewPostAuthor(crew), updateNewPostAuthor(me));
  expect(pollOf(alone)).toEqual(reduce(...chosen).pollAttachment);
  const menu = { id: 'menu', path: 'menu.pdf', fileName: 'Menu.pdf', size: 8 };
  expect(pollOf({ ...alone, postAttachments: [menu] })).toBeUndefined();
});

it.each([clearNewPostData(), cleanUserSessionData(), setProfile({ id: 8 })])(
  'comments in a group’s name no longer after %p',
  (end) => {
    // The first profile makes 7 the owner. Without an owner, the profile of 8 would merely claim
    // the state and leave commentAs in it.
    const begun = [setProfile({ id: 7 }), setFeedFormInfoCommentAs(crew)];
    expect(selectCommentAs(after(...begun))).toEqual(crew);
    expect(selectCommentAs(after(...begun, end))).toBeUndefined();
  },
);

it('keeps a post that was begun while a recognition is written, published or thrown away', () => {
  const written = { text: 'Fridge 3 is back', mentions: [] };
  const turned = [
    openComposer('CREATE_POST'),
    updateNewPostText(written),
    openComposer('CREATE_RECOGNITION'),
  ];
  expect(reduce(...turned)).toEqual({});
  // Without a payload the clearing goes to the composer in hand, here the recognition.
  const recognition = [updateRecognitionText('Thanks!'), clearNewPostData()];
  expect(reduce(...turned, ...recognition, openComposer('CREATE_POST'))).toEqual({ written });
  expect(
    reduce(
      ...turned,
      ...recognition,
      openComposer('CREATE_POST'),
      openComposer('CREATE_RECOGNITION'),
    ),
  ).toEqual({});
});
