/*
 * Tests what the audit selectors read from a state that the reducer has built, and that they
 * return stable objects. `load` puts standards into one visit and makes it active; `standard`
 * supplies a standard full of photos and comments. Besides the values, the tests check two
 * properties that matter for drawing: a standard's selectors don't touch the entries of other
 * standards, and their results stay identical while others change. The remaining tests cover
 * missing input, synchronization status, finished visits and empty states.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { EScoring } from '../Visits/standards';
import {
  fetchActiveVisitSuccess,
  fetchCategoryIconsSuccess,
  setActiveVisitId,
  setAuditPhotos,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
} from './actions';
import { auditInitialState, auditReducer } from './reducer';
import {
  selectAllActiveVisitStandards,
  selectAllPicklistsPhotosForStandard,
  selectCategoriesWithIconByVisit,
  selectComment,
  selectIsPhotoRequired,
  selectIsStandardNotApplicable,
  selectIsSubPicklistRequired,
  selectPhotos,
  selectPickListsIdsWithComment,
  selectPicklistSelectedSubPicklists,
  selectPicklistsPhotos,
  selectRequiredCommentType,
  selectStandardPickLists,
  selectStandardSelectedPicklists,
  selectSubPicklistsIdsWithComment,
  selectSubPicklistsPhotos,
  selectUnfinishedStandards,
  selectVisitInfoById,
  selectVisitSynchronizationPrimaryStatus,
  selectVisitTimestamps,
} from './selectors';
import type { TAuditState, TAuditVisit, TPendingVisit, TServerNode } from './types';

const visitId = 5;
const chosen = { picklistAndSelected: true };
const photo = (id: number) => ({ id, fileName: `${id}.jpg` });

/** Standard 1 has the answers 11 and 12, and 11 the second choices 111 and 112: with photos and comments. */
const standard = (id: number): TServerNode => {
  // Ids are built by appending digits, so they collide on purpose-built pairs: `standard(1)` has
  // the second choices 111 and 112, and `standard(11)` has answers with the same numbers. A
  // selector that mixes up the two levels would find the wrong item.
  const [first, second] = [id * 10 + 1, id * 10 + 2];
  return {
    id,
    standards: [
      {
        id: first,
        ...chosen,
        photos: [photo(first)],
        comment: { note: 'cold' },
        standards: [
          { id: first * 10 + 1, ...chosen, photos: [photo(first * 10 + 1)], comment: 'old' },
          { id: first * 10 + 2 },
        ],
      },
      { id: second, name: 'N/A', photos: [photo(second)], comment: 'closed' },
    ],
  };
};

const run = (state: TAuditState, ...actions: UnknownAction[]) =>
  actions.reduce(auditReducer, state);
const load = (...standards: TServerNode[]) =>
  run(
    auditInitialState,
    fetchActiveVisitSuccess(
      { id: visitId, standards: [{ id: 7, standards: [{ id: 70, standards }] }] },
      { visitId },
    ),
    setActiveVisitId(visitId),
  );

it('tells what is left of a visit, page by page', () => {
  // The answer's id is ten times the standard's, so standard 4 is answered by 40.
  const answered = (id: number, answer: Partial<TServerNode>) => ({
    id,
    standards: [{ id: id * 10, ...chosen, ...answer }],
  });
  const pages = [
    { id: 12, standards: [{ id: 1 }, answered(2, { scoring: EScoring.G })] },
    {
      id: 7,
      standards: [
        answered(3, { scoring: EScoring.NA }),
        answered(4, { scoring: EScoring.R, picklistPhotoRequired: true }),
      ],
    },
  ];
  const visit = { id: visitId, standards: [{ id: 70, standards: pages }] };
  const audit = run(auditInitialState, fetchActiveVisitSuccess(visit, { visitId }));
  // Standard 1 has no answer, and 4 lacks the photo that its answer requires; 2 and 3 are
  // complete. Page 7 is told before page 12, although the visit lists 12 first.
  expect(selectUnfinishedStandards({ audit }, visitId)).toEqual([4, 1]);
  expect(selectUnfinishedStandards({ audit }, 6)).toEqual([]);
});

describe('what one standard asks for', () => {
  const ids = { visitId, categoryId: 7, standardId: 1 };
  const picklist = { ...ids, picklistId: 11 };
  // Reads a standard, and its answer 11, through all the selectors under test, so that the tests
  // below can compare two states in one go.
  const readAll = (audit: TAuditState) => {
    const state = { audit };
    return {
      picklists: selectStandardPickLists(state, ids),
      chosen: selectStandardSelectedPicklists(state, ids),
      chosenBelow: selectPicklistSelectedSubPicklists(state, picklist),
      photos: selectPhotos(state, picklist),
      photosOfPicklists: selectPicklistsPhotos(state, ids),
      photosBelow: selectSubPicklistsPhotos(state, picklist),
      allPhotos: selectAllPicklistsPhotosForStandard(state, ids),
      comment: selectComment(state, picklist),
      commented: selectPickListsIdsWithComment(state, ids),
      commentedBelow: selectSubPicklistsIdsWithComment(state, picklist),
      isPhotoRequired: selectIsPhotoRequired(state, ids),
      requiredComment: selectRequiredCommentType(state, ids),
      isChoiceRequired: selectIsSubPicklistRequired(state, ids),
    };
  };
  const idsIn = (items: readonly { id?: number }[]) => items.map(({ id }) => id);

  it('is found under its own keys', () => {
    const found = readAll(load(standard(1), standard(11)));
    expect(idsIn(found.chosen)).toEqual([11]);
    expect(idsIn(found.chosenBelow)).toEqual([111]);
    // Answer 12 isn't chosen, yet its photo is listed: photos are gathered whether or not their
    // answer is chosen.
    expect(idsIn(found.photosOfPicklists)).toEqual([11, 12]);
    expect(idsIn(found.photosBelow)).toEqual([111]);
    expect(idsIn(found.allPhotos)).toEqual([11, 12, 111]);
    expect(found.comment).toEqual({ note: 'cold' });
    // Answer 12 has a comment too, "closed", but is named "N/A" and not chosen, and it isn't
    // listed.
    expect(found.commented).toEqual([11]);
    expect(found.commentedBelow).toEqual([111]);
  });

  it('is read without a look at the other standards', () => {
    // Loaded with one standard, the visit's maps hold exactly the entries that belong to it. These
    // serve as the list of what may be read.
    const alone = load(standard(1)).visits[visitId];
    const audit = load(standard(1), standard(11));
    const visit = audit.visits[visitId];
    if (!alone || !visit) throw new Error('The visit is missing');
    /** The map, of which only the standard's own entries can be read. */
    const guard = <Value>(map: Record<string, Value> = {}, own: Record<string, Value> = {}) =>
      Object.defineProperties(
        { ...own },
        Object.fromEntries(
          Object.keys(map)
            .filter((key) => !(key in own))
            .map((key) => {
              // A foreign key stays present and enumerable but throws when its value is read.
              // Walking through the whole map therefore fails, while a lookup by the standard's
              // own key works.
              const get = () => {
                throw new Error(`${key} is read`);
              };
              return [key, { enumerable: true, get }];
            }),
        ),
      );
    const guarded: TAuditVisit = {
      ...visit,
      pickLists: guard(visit.pickLists, alone.pickLists),
      subPicklists: guard(visit.subPicklists, alone.subPicklists),
      picklistsPhotos: guard(visit.picklistsPhotos, alone.picklistsPhotos),
      subpicklistsPhotos: guard(visit.subpicklistsPhotos, alone.subpicklistsPhotos),
      standardComment: guard(visit.standardComment, alone.standardComment),
    };
    // Proves that the guard bites; without this the comparison below could pass with a guard that
    // stops nothing.
    expect(() => Object.values(guarded.pickLists)).toThrow('is read');
    // The expected side is read from the unguarded state, so the selectors must neither throw nor
    // miss anything.
    expect(readAll({ ...audit, visits: { [visitId]: guarded } })).toEqual(readAll(audit));
  });

  it('stays the same object while others are answered', () => {
    const before = load(standard(1), standard(11));
    const other = { visitId, categoryId: 7, subCategoryId: 70, standardId: 11 };
    // Changes the choice, comment and photos of answer 112 under standard 11. The number is also
    // that of a second choice under standard 1, whose results must not move.
    const after = run(
      before,
      setStandardAndPicklistSelectedState({ ...other, picklistIds: [112] }),
      setStandardOrPicklistComment({ comment: { text: 'new' } }, { ...other, picklistId: 112 }),
      setAuditPhotos(
        [{ ...other, localId: 'local_1', fileName: 'a.jpg', localUrl: 'a', photoLabel: '' }],
        { ...other, picklistId: 112 },
      ),
    );
    // Makes sure that the actions did change the visit, as otherwise identical results would say
    // nothing.
    expect(after.visits[visitId]).not.toEqual(before.visits[visitId]);
    const [earlier, later] = [readAll(before), readAll(after)].map(Object.entries);
    for (const [index, [name, value]] of (earlier ?? []).entries()) {
      // Compares by identity, not by content: a rebuilt but equal array counts as a failure. The
      // name is part of the comparison so that a failure tells which selector it was.
      expect([name, later?.[index]?.[1] === value]).toEqual([name, true]);
    }
  });
});

describe('what is missing', () => {
  // A chosen item that asks for a photo and a note and has neither.
  const strict = { ...chosen, picklistPhotoRequired: true, photoCommentType: 'NOTE' };
  const state = {
    audit: load({
      id: 1,
      standards: [
        { id: 11, ...chosen, standards: [{ id: 111 }] },
        {
          id: 12,
          ...chosen,
          standards: [
            { id: 121, ...strict },
            { id: 122, ...chosen },
          ],
        },
        { id: 13, ...strict, picklistAndSelected: false },
        {
          id: 14,
          ...chosen,
          keyName: 'Other',
          photoCommentType: 'TEMPERATURE',
          comment: { text: 'Ants' },
        },
      ],
    }),
  };

  // The three expected values are, in order: a photo is missing, the type of comment that is
  // missing, a second choice is missing. For the whole standard they come from different places:
  // photo and note from 121, the choice from answer 11. The note of 121 is told, not the
  // temperature of 14. Answer 13 asks for as much as 121 but isn't chosen, so nothing is missing
  // there.
  it.each([
    ['a standard', {}, [true, 'NOTE', true]],
    ['an answer without its second choice', { picklistId: 11 }, [false, undefined, true]],
    ['an answer with one that lacks all', { picklistId: 12 }, [true, 'NOTE', false]],
    ['an answer that isn’t chosen', { picklistId: 13 }, [false, undefined, false]],
    ['that second choice', { picklistId: 12, subPicklistId: 121 }, [true, 'NOTE', false]],
    ['another one', { picklistId: 12, subPicklistId: 122 }, [false, undefined, false]],
    [
      'a temperature, though it is said what is warm',
      { picklistId: 14 },
      [false, 'TEMPERATURE', false],
    ],
    ['an unknown answer', { picklistId: 99 }, [false, undefined, false]],
  ])('is told of %s', (_, item, missing) => {
    // `item` narrows the question: without it the whole standard is checked, with `picklistId` one
    // answer and what is below it, with `subPicklistId` one second choice.
    const ids = { visitId, categoryId: 7, standardId: 1, ...item };
    expect([
      selectIsPhotoRequired(state, ids),
      selectRequiredCommentType(state, ids),
      selectIsSubPicklistRequired(state, ids),
    ]).toEqual(missing);
  });
});

it('takes a standard for not applicable by the first such answer', () => {
  const answer = (id: number, isChosen: boolean) => ({
    id,
    scoring: EScoring.NA,
    picklistAndSelected: isChosen,
  });
  const isNotApplicable = (...standards: TServerNode[]) =>
    selectIsStandardNotApplicable(
      { audit: load({ id: 1, standards }) },
      { visitId, categoryId: 7, standardId: 1 },
    );
  expect(isNotApplicable(answer(11, true), answer(12, false))).toBe(true);
  // Answer 12 is chosen and not applicable, but 11 comes first with the same scoring and isn't
  // chosen, which settles the result.
  expect(isNotApplicable(answer(11, false), answer(12, true))).toBe(false);
  // Being chosen isn't enough; the answer must also have the scoring for not applicable.
  expect(isNotApplicable({ id: 11, ...chosen })).toBe(false);
});

// The rows show which state wins when several hold. Running actions outrank failed ones, failed
// ones outrank comments that wait, and a visit with no entry or with empty ones counts as
// finished.
it.each<[string, TPendingVisit | undefined]>([
  ['FINISHED', undefined],
  ['FINISHED', { pendingActions: {}, pendingComments: {} }],
  ['WAITING', { pendingComments: { 1: { text: 'cold' } } }],
  ['FAILED', { pendingComments: { 1: {} }, pendingActions: { FAILED: ['a'] } }],
  ['IN_PROGRESS', { pendingActions: { FAILED: ['a'], IN_PROGRESS: ['b'] } }],
])('is "%s" with %j', (status, pending) => {
  const pendingVisits: TAuditState['pendingVisits'] = pending ? { [visitId]: pending } : {};
  const audit = { ...auditInitialState, pendingVisits };
  expect(selectVisitSynchronizationPrimaryStatus({ audit }, visitId)).toBe(status);
});

it('knows a finished visit by its ratings', () => {
  const state = {
    audit: load(),
    allVisits: {
      visits: [],
      visitsOffset: 0,
      visitsTotalElements: 0,
      currentVisitRatings: { id: 6, visitType: 'Safety', storeCorvelNumber: '123' },
    },
    visitsHome: { activeVisits: [], visitTypes: {} },
  };
  expect(selectVisitInfoById(state, visitId)).toBe(state.audit.visits[visitId]?.info);
  // Visit 6 isn't among the audit's visits, so its information is put together from the current
  // ratings: `storeCorvelNumber` moves into a `store`, and the visit type isn't taken over.
  expect(selectVisitInfoById(state, 6)).toEqual({ id: 6, store: { corvelNumber: '123' } });
  // The outer state is a new object with the same parts. The built information must still be the
  // same object, or readers would see a change where there is none.
  expect(selectVisitInfoById(state, 6)).toBe(selectVisitInfoById({ ...state }, 6));
  expect(selectVisitInfoById(state, 7)).toBeUndefined();
});

it('lists categories in their order, with their icons', () => {
  // The ids run downwards because an object with such numeric keys lists 4 before 9; the visit's
  // own order has to survive that.
  const visit = { id: visitId, standards: [{ id: 9, name: 'Kitchen' }, { id: 4 }] };
  const audit = run(
    auditInitialState,
    fetchActiveVisitSuccess(visit, { visitId }),
    setActiveVisitId(visitId),
    fetchCategoryIconsSuccess([{ name: 'Kitchen', iconUrl: 'https://icons/kitchen' }]),
  );
  // Icons are matched by the category's name. Category 4 has none and gets an empty address
  // instead of a missing field.
  expect(selectCategoriesWithIconByVisit({ audit })).toMatchObject([
    { id: 9, iconUrl: 'https://icons/kitchen' },
    { id: 4, iconUrl: '' },
  ]);
});

it('gives the same empty results without a visit', () => {
  // Two distinct states with equal content, so a result kept for one state object can't explain an
  // identical result for the other.
  const [one, other] = [{ audit: auditInitialState }, { audit: { ...auditInitialState } }];
  const ids = { visitId, categoryId: 7, standardId: 1 };
  expect(selectAllActiveVisitStandards(one)).toEqual([]);
  // A new empty array for each state would be equal but not the same, and would look like a change
  // to whoever compares by identity.
  expect(selectAllActiveVisitStandards(one)).toBe(selectAllActiveVisitStandards(other));
  expect(selectAllPicklistsPhotosForStandard(one, ids)).toBe(
    selectAllPicklistsPhotosForStandard(other, ids),
  );
  expect(selectComment(one, ids)).toBe(selectComment(other, ids));
  expect(selectVisitTimestamps(one, visitId)).toBe(selectVisitTimestamps(other, visitId));
});
