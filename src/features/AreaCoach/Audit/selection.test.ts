/*
 * Tests which actions follow when answers and second choices are pressed or chosen. `open` builds
 * a one-standard visit, runs it through the audit reducer and returns a small store that records
 * what is dispatched. A test presses, reads the short form of the record from `log`, and, where
 * something would be erased, answers through `question` and reads the record again. Since the
 * reducer really runs, a later press sees what an earlier one chose.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { openModal } from '@/components/modals/actions';
import type { TConfirmV2Params } from '@/components/modals/types';
import { EScoring } from '../Visits/standards';
import {
  fetchActiveVisitSuccess,
  removePicklistContent,
  removeStandardContent,
  removeStandardPicklistsContent,
  removeSubPicklistContent,
  setPicklistAndSubPicklistSelectedState,
  setStandardAndPicklistSelectedState,
  setVisitStartedAt,
} from './actions';
import { auditInitialState, auditReducer } from './reducer';
import { choosePicklist, chooseSubPicklist, pressPicklist, pressSubPicklist } from './selection';
import type { TServerNode } from './types';

/**
 * The ids double as names in the tables below: an expected [RED, YELLOW] is the list [1, 2].
 */
const [RED, YELLOW, GREEN, NONE, PARENT] = [1, 2, 3, 4, 5];
const [CHILD, OTHER_CHILD] = [51, 52];
const photos = [{ id: 9, fileName: 'a.jpg' }];

const standard = { visitId: 7, categoryId: 10, subCategoryId: 11, standardId: 12 };
const answers: TServerNode[] = [
  { id: RED, scoring: EScoring.R },
  { id: YELLOW, scoring: EScoring.Y },
  { id: GREEN, scoring: EScoring.G },
  { id: NONE, scoring: EScoring.NA, name: 'N/A' },
  { id: PARENT, scoring: EScoring.R, standards: [{ id: CHILD }, { id: OTHER_CHILD }] },
];

type TChanges = Record<number, Partial<TServerNode>>;
const chosen = { picklistAndSelected: true };

/** A standard whose nodes are changed by id. `tell` answers the question that is open. */
function open(changes: TChanges = {}, own: Partial<TServerNode> = {}) {
  // The children are set last and come from the node itself, so a change can alter an answer's or
  // a second choice's fields but not replace its `standards`. The standard is changed through
  // `own` instead.
  const change = (node: TServerNode): TServerNode => ({
    ...node,
    ...changes[node.id],
    standards: node.standards?.map(change),
  });
  const node = { id: standard.standardId, standards: answers.map(change), ...own };
  // The ids 10 and 11 have to agree with `categoryId` and `subCategoryId` in `standard`, or the
  // selectors would look in another place than the one that was filled.
  const tree = [{ id: 10, standards: [{ id: 11, standards: [node] }] }];
  // The visit is loaded as already started. Otherwise the first press would also dispatch a start,
  // and it would show up in the logs.
  let audit = auditReducer(
    auditInitialState,
    fetchActiveVisitSuccess({ id: 7, startedAt: '2027-01-01', standards: tree }, { visitId: 7 }),
  );
  const done: UnknownAction[] = [];
  const store = {
    getState: () => ({ audit }),
    dispatch<Action extends UnknownAction>(action: Action) {
      audit = auditReducer(audit, action);
      done.push(action);
      return action;
    },
  };
  // Gives the first question that was asked, and still gives it after it has been answered.
  const question = () => done.find(openModal.match)?.payload.params as TConfirmV2Params | undefined;
  // Keeps the order of dispatch. A choice of answers becomes its list of ids, a choice below an
  // answer becomes { answer: ids }, and other actions show their type. An opened question is left
  // out, so an empty log means that nothing has changed yet.
  const log = () =>
    done.flatMap((action): unknown[] => {
      if (setStandardAndPicklistSelectedState.match(action)) return [action.payload.picklistIds];
      if (setPicklistAndSubPicklistSelectedState.match(action)) {
        return [{ [action.payload.picklistId]: action.payload.subPicklistIds }];
      }
      return openModal.match(action) ? [] : [action.type];
    });
  return { store, question, log };
}

const SELECT = 'mobile.coach.audit.picklist.changeSelectionModal.selectText';
const SELECT_NA = 'mobile.coach.audit.picklist.changeSelectionModal.selectNAText';

// Presses that go through without a question. The photos of the standard itself are at stake only
// when "not applicable" is newly chosen, so they don't hold up GREEN. RED's own earlier photos
// don't either, as only the content of the other answers is looked at. A comment on the chosen
// "N/A" doesn't count as content.
it.each<[string, TChanges, Partial<TServerNode>, number, number[]]>([
  ['deviations join one another', { [RED]: chosen }, {}, YELLOW, [RED, YELLOW]],
  [
    'but where one answer decides',
    { [RED]: chosen },
    { singlePicklistDriven: true },
    YELLOW,
    [YELLOW],
  ],
  ['a good answer takes the place of all', { [RED]: chosen, [YELLOW]: chosen }, {}, GREEN, [GREEN]],
  ['and gives way to any', { [GREEN]: chosen }, {}, RED, [RED]],
  ['a standard’s own photos stay with a new answer', { [RED]: chosen }, { photos }, GREEN, [GREEN]],
  ['an answer is taken back', { [RED]: chosen, [YELLOW]: chosen }, {}, RED, [YELLOW]],
  ['“not applicable” too, whatever there is', { [NONE]: chosen }, { photos }, NONE, []],
  [
    'one that is chosen again keeps its photos',
    { [RED]: { photos }, [GREEN]: chosen },
    {},
    RED,
    [RED],
  ],
  ['the comment of “N/A” is no loss', { [NONE]: { ...chosen, comment: 'shut' } }, {}, RED, [RED]],
])('%s', (_, changes, own, pressed, expected) => {
  const { store, question, log } = open(changes, own);
  pressPicklist(store, { ...standard, picklistId: pressed });
  expect(question()).toBeUndefined();
  expect(log()).toEqual([expected]);
});

const { type: PICKLISTS } = removeStandardPicklistsContent;

// Presses that would erase something. The expected list has the removals first and the choice
// last. For NONE that is the answers' content, then the standard's own, then [4]; an answer that
// is taken back loses just its own content and leaves an empty choice.
it.each<[string, TChanges, Partial<TServerNode>, number, string, unknown[]]>([
  [
    'another answer takes the place of one with a photo',
    { [RED]: { ...chosen, photos }, [YELLOW]: chosen },
    {},
    GREEN,
    SELECT,
    [PICKLISTS, [GREEN]],
  ],
  [
    'another takes the place of one whose second choice has a comment',
    { [PARENT]: chosen, [CHILD]: { ...chosen, comment: 'late' } },
    {},
    GREEN,
    SELECT,
    [PICKLISTS, [GREEN]],
  ],
  [
    '“not applicable” takes all with it',
    {},
    { comment: 'dirty' },
    NONE,
    SELECT_NA,
    [PICKLISTS, removeStandardContent.type, [NONE]],
  ],
  [
    'an answer with a comment is taken back',
    { [RED]: { ...chosen, comment: { note: 'cold' } } },
    {},
    RED,
    SELECT,
    [removePicklistContent.type, []],
  ],
])('asks before %s', (_, changes, own, pressed, subtitle, expected) => {
  const { store, question, log } = open(changes, own);
  const next = jest.fn();
  pressPicklist(store, { ...standard, picklistId: pressed }, next);
  expect(question()?.subtitle).toBe(subtitle);
  // Until the user confirms, neither a removal nor a choice may be dispatched, and `next` has to
  // wait as well.
  expect(log()).toEqual([]);
  expect(next).not.toHaveBeenCalled();
  // The mock stands for the function that closes the question, which `onConfirm` calls before it
  // erases.
  question()?.onConfirm?.(jest.fn());
  expect(log()).toEqual(expected);
  expect(next).toHaveBeenCalledTimes(1);
});

describe('second choices', () => {
  const press = (changes: TChanges) => {
    const part = open(changes);
    pressSubPicklist(part.store, { ...standard, picklistId: PARENT, subPicklistId: CHILD });
    return part;
  };

  it('come together, and choose the answer that they belong to', () => {
    // The new choice is appended, which gives [52, 51] and not the order of the tree. PARENT is
    // chosen already, so it isn't dispatched again.
    expect(press({ [PARENT]: chosen, [OTHER_CHILD]: chosen }).log()).toEqual([
      { [PARENT]: [OTHER_CHILD, CHILD] },
    ]);
    // The answer has to be chosen first: the second choice is dispatched from the `next` that
    // `choosePicklist` runs.
    expect(press({}).log()).toEqual([[PARENT], { [PARENT]: [CHILD] }]);
  });

  it('wait for the word on what their answer would erase', () => {
    const { question, log } = press({ [GREEN]: { ...chosen, photos } });
    expect(log()).toEqual([]);
    question()?.onConfirm?.(jest.fn());
    // One confirmation carries the whole chain: GREEN's content goes, PARENT takes its place, and
    // the `next` that waited behind the question adds CHILD.
    expect(log()).toEqual([PICKLISTS, [PARENT], { [PARENT]: [CHILD] }]);
  });

  it('ask before they are taken back with a photo', () => {
    const { question, log } = press({ [PARENT]: chosen, [CHILD]: { ...chosen, photos } });
    question()?.onConfirm?.(jest.fn());
    // Only the second choice is taken back; PARENT itself stays chosen.
    expect(log()).toEqual([removeSubPicklistContent.type, { [PARENT]: [] }]);
  });
});

it('goes on with what has just been chosen, and doesn’t take it back', () => {
  const { store, log } = open();
  const next = jest.fn();
  const parent = { ...standard, picklistId: PARENT };
  choosePicklist(store, parent, next);
  choosePicklist(store, parent, next);
  chooseSubPicklist(store, { ...parent, subPicklistId: CHILD }, next);
  chooseSubPicklist(store, { ...parent, subPicklistId: CHILD }, next);
  // The repeated calls find the item chosen in the store and only run `next`. That makes four
  // calls of `next` but two choices; plain presses would have taken them back.
  expect(log()).toEqual([[PARENT], { [PARENT]: [CHILD] }]);
  expect(next).toHaveBeenCalledTimes(4);
});

it('starts the visit with its first answer, once', () => {
  const { store, log } = open();
  store.dispatch(setVisitStartedAt({ visitId: 7, startedAt: '' }));
  pressPicklist(store, { ...standard, picklistId: RED });
  pressPicklist(store, { ...standard, picklistId: YELLOW });
  const { type } = setVisitStartedAt;
  // The first start is the one dispatched by the test itself, the second comes from the press on
  // RED. The press on YELLOW finds the visit started and adds only its choice.
  expect(log()).toEqual([type, type, [RED], [RED, YELLOW]]);
});
