/*
 * Runs answers, explanations, corrective actions, photos, submissions and snoozes through the
 * shared table, for one or both generations of routines. Before each of these tests describeIn
 * sets isDynamic and, if need be, converts the world; loading and submitting choose their actions
 * by that flag. ofQuestion ties a named question to its record in the world and to its place in
 * the store, so a step can change one and check the other. load has to come first, since a
 * question that isn't shown makes findShown throw. A separate test lets two people fill in the
 * same question.
 */
import { selectModalParams } from '@/components/modals/selectors';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import type { TItemChange } from '@/features/Routines/answers/types';
import {
  createRoutinesRequest,
  fetchChecklists,
  fetchChecklistsV2,
} from '@/features/Routines/lists/actions';
import { findItems } from '@/features/Routines/lists/findItems';
import { selectChecklistsState } from '@/features/Routines/lists/selectors';
import { postCheckListAttachmentsRequest } from '@/features/Routines/photos/actions';
import { ETypeChecklist } from '@/features/Routines/questions/constants';
import {
  findRoutine as findListed,
  hasUnsentWork,
  isUnsent,
} from '@/features/Routines/queue/filing';
import { selectPendingChecklist } from '@/features/Routines/queue/selectors';
import { snooze, snoozeChecklistItem } from '@/features/Routines/snoozes/actions';
import { submitChecklist, submitChecklistV2 } from '@/features/Routines/submissions/actions';
import { checkConnection } from '@/platform/connectivity';
import { files } from '@/platform/files';
import { makeSelectIsLoading } from '@/state/loading';
import { getISODate } from '@/utils/dates';
import { itemsOf } from '../../backend/routines/rules.ts';
import { asUsual, breakOff, network, pass, startApp, type TApp, world } from '../device';
import { makeDynamic } from '../oddAnswers/steps';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const storeId = 1101;
const userId = 201;

/**
 * Takes the last match among the routines of the store that aren't submitted. Once a routine is
 * submitted it can't be found this way any more.
 */
const findRoutine = async (name: string) => {
  const { byId } = await world.held('routines');
  const routine = Object.values(byId).findLast(
    (one) => one.storeId === storeId && one.template.name === name && !one.submitted,
  );
  if (!routine) throw new Error(`There is no ${name}`);
  return routine;
};

const GENERATIONS = { listed: false, dynamic: true };
let isDynamic = false;
/** Each generation of routines keeps its questions in a place of its own. */
const describeIn = (
  generations: (keyof typeof GENERATIONS)[],
  ...row: Parameters<typeof describeOnce>
) =>
  describe.each(generations)('%s routines', (generation) => {
    // The world is converted before the app of the test starts, so its first load already meets
    // the right generation.
    beforeEach(async () => {
      isDynamic = GENERATIONS[generation];
      if (isDynamic) await makeDynamic(world);
    });
    describeOnce(...row);
  });

async function load({ dispatch, getState }: TApp) {
  const { id: shiftId = 0 } = getState().profile.assignedShift ?? {};
  const mandatory = createRoutinesRequest(storeId, shiftId, ETypeChecklist.MANDATORY_ROUTINE);
  // The two generations are asked for differently: dynamic routines by a request for the mandatory
  // type, listed ones by store and shift.
  dispatch(
    isDynamic ? fetchChecklistsV2(mandatory) : fetchChecklists(undefined, { storeId, shiftId }),
  );
  await pass(3000);
}

/** One question of a routine, as its leader sees it and as it is on record. */
function ofQuestion(routineName: string, questionName: string) {
  // Reads the world anew at each call, so it gives the present record and not the one from when
  // the question was named.
  const findHeld = async () => {
    const { id, sections } = await findRoutine(routineName);
    const item = itemsOf(sections).find(({ name }) => name === questionName);
    if (!item) throw new Error(`Nobody asks for ${questionName}`);
    return { checklistId: id, item };
  };
  const findShown = ({ getState }: TApp) => {
    const [found] = findItems(getState().checklists, ({ name }) => name === questionName);
    if (!found) throw new Error(`${questionName} isn’t shown`);
    return found;
  };
  return {
    findHeld,
    findShown,
    // The change is spread last, so a caller can replace the default contentType. The address
    // comes from what is shown, which is why the question has to be loaded.
    change(app: TApp, change: Partial<TItemChange>) {
      const { address } = findShown(app);
      app.dispatch(setChecklistItemProperty({ contentType: ['VALUE'], ...change }, address));
    },
    /** It isn't saved yet, or has to be entered again. */
    isOpen(app: TApp) {
      const { item, address } = findShown(app);
      const record = selectPendingChecklist(app.getState(), { ...address, userId });
      // Any one of these keeps the question open: a refused part, actions that aren't saved, or an
      // unsent entry in the pending record.
      return Boolean(item.refused?.length || item.areActionsUnsaved || isUnsent(record, item.id));
    },
  };
}

const fridge = ofQuestion('Line temperature check', 'Drinks fridge');
const common = { user: 'mia.hartley', isQueued: true, canChange: true, isOpen: fridge.isOpen };

/** A colleague in the same shift, on a device of their own. */
async function enterElsewhere(change: Partial<TItemChange>) {
  const { checklistId: id, item } = await fridge.findHeld();
  const { idToken } = await world.signIn('ben.okafor');
  const body = { contentType: ['VALUE'], id: item.id, type: item.type.name, ...change };
  await world.ask('PUT', `/checklists/${id}/items/${item.id}`, body, idToken);
}

describeIn(['listed', 'dynamic'], 'an answer', {
  ...common,
  call: /^PUT .*items/,
  words: ['3.125', '3.625', '4.125'],
  open: load,
  send: (app, value) => fridge.change(app, { value }),
  rival: (value) => enterElsewhere({ value }),
  // The list has one entry even before anybody answers, as String turns a missing value into a
  // word too.
  held: async () => [String((await fridge.findHeld()).item.value)],
});

describeIn(['listed', 'dynamic'], 'an explanation', {
  ...common,
  call: /^PUT .*items/,
  open: load,
  send: (app, comment) => fridge.change(app, { comment }),
  rival: (comment) => enterElsewhere({ comment }),
  held: async () => [String((await fridge.findHeld()).item.comment)],
});

describeIn(['listed', 'dynamic'], 'what was done about a reading', {
  ...common,
  call: /^PUT .*corrective-actions/,
  async open(app) {
    await load(app);
    // A reading that is already there isn't entered again when the routine is opened once more.
    if (fridge.findShown(app).item.value === '9.0000') return;
    // The reading is marked as out of range, so that there is something to be done about it.
    fridge.change(app, { value: '9.0000', outOfRange: true });
    await pass(1000);
  },
  send(app, comment) {
    const { actions = [] } = fridge.findShown(app).item.correctiveActions ?? {};
    // The author picks the first action and the rival the second, so the two differ in their
    // choice as well as in their comment. With no actions on offer, the comment goes alone.
    const chosen = actions.map((action, index) => ({ ...action, selected: index === 0 }));
    fridge.change(app, { correctiveActions: { comment, actions: chosen } });
  },
  async rival(comment) {
    const { checklistId: id, item } = await fridge.findHeld();
    const { id: actionId, actions = [] } = item.correctiveActions ?? {};
    const { idToken } = await world.signIn('ben.okafor');
    const chosen = actions.map((action, index) => ({ ...action, selected: index === 1 }));
    const path = `/checklists/${id}/items/${item.id}/corrective-actions/${actionId}`;
    const body = { comment, actions: chosen, base64image: '', outOfRange: true };
    // A rival whose request is refused would leave nothing to compete with, so that fails here.
    expect(await world.ask('PUT', path, body, idToken)).toMatchObject({ status: 204 });
  },
  held: async () => [String((await fridge.findHeld()).item.correctiveActions?.comment)],
});

const PHOTO = 'documents/photos/fridge.jpg';
describeIn(['listed', 'dynamic'], 'a photo', {
  user: 'mia.hartley',
  call: /^POST .*attachments/,
  does: ['sends it again'],
  words: [PHOTO, '', ''],
  open: load,
  async send(app) {
    // The request carries just the path, so the file is written before it is dispatched.
    await files.writeText(PHOTO, 'a picture');
    const { address } = fridge.findShown(app);
    app.dispatch(postCheckListAttachmentsRequest({ imageUrl: PHOTO }, address));
  },
  isOpen(app) {
    const { item, address } = fridge.findShown(app);
    const { photos } = selectPendingChecklist(app.getState(), { ...address, userId }) ?? {};
    // Open means that the photo is nowhere: neither attached to the question nor waiting in the
    // pending record.
    return !item.attachments?.length && !photos?.length;
  },
  // Each attachment counts as the one photo sent, whatever it is called on record. If it arrived
  // twice, the list would hold PHOTO twice.
  held: async () => (await fridge.findHeld()).item.attachments.map(() => PHOTO),
  except: [
    // It waits for the next start, though not for a network.
    'the app ends before it arrives',
    // Its author reads that they have to look for it themselves.
    'its answer gets lost, and looking for it is refused',
  ],
});

const ROUTINE = 'Dining room and rest rooms';
/**
 * Kept from the first opening, because findRoutine passes over a submitted routine and couldn't
 * lead back to it.
 */
let checklistId = 0;
const findSubmitter = async () =>
  (await world.held('routines')).byId[checklistId]?.submittedBy ?? [];

describeIn(['listed', 'dynamic'], 'a submission', {
  user: 'mia.hartley',
  isQueued: true,
  endsIt: true,
  call: /^PATCH/,
  does: ['sends it again'],
  words: ['Mia Hartley', '', 'Ben Okafor'],
  async open(app: TApp) {
    await load(app);
    // After a submission there is nothing left to prepare, and loading is enough.
    if ((await findSubmitter()).length > 0) return;
    const { id, sections } = await findRoutine(ROUTINE);
    checklistId = id;
    // The questions are answered directly in the world, so the submission is the only thing the
    // app has to send. The second load then brings these answers to the app.
    for (const item of itemsOf(sections)) item.value = 'yes';
    await world.change('routines', { byId: { [id]: { sections } } });
    await load(app);
  },
  send({ dispatch }) {
    const submission = { submitTimestamp: getISODate(), isOverdue: false, isSuccessRoutine: false };
    const submit = isDynamic ? submitChecklistV2 : submitChecklist;
    dispatch(submit({ checklistId, ...submission }, storeId));
  },
  isOpen({ getState }) {
    const address = { userId, storeId, checklistId };
    // A routine that is no longer listed counts as open only if unsent work is left for it. A
    // listed one is open until it is marked as submitted or has a submit time.
    const routine = findListed(selectChecklistsState(getState()), address);
    return (
      hasUnsentWork(selectPendingChecklist(getState(), address)) ||
      (routine !== undefined && !routine.isSubmitted && !routine.submitTimestamp)
    );
  },
  async rival() {
    const { idToken } = await world.signIn('ben.okafor');
    await world.ask('PATCH', `/v2/checklists/${checklistId}`, { status: 'COMPLETED' }, idToken);
  },
  // One name becomes a list of one, and the empty list of a routine without a submitter disappears
  // in flat.
  held: async () => [await findSubmitter()].flat(),
});

// Jest runs this outer hook before the one in describeIn, which therefore has the last word there.
// Tests outside describeIn get listed routines.
beforeEach(() => {
  isDynamic = false;
});
it.each([
  ['an answer that has waited', { value: '3.5' }, { value: '4.5' }, true],
  ['an explanation', { comment: 'Crumbs' }, { comment: 'Broken glass' }, false],
  ['an explanation that has waited', { comment: 'Crumbs' }, { comment: 'Broken glass' }, true],
])(
  '%s leaves what a colleague has entered meanwhile, and its author reads both',
  async (_, own, theirs, hasWaited) => {
    const app = await startApp();
    await app.signIn('mia.hartley');
    await load(app);
    // In these rows the device is offline before anything is entered, so the author's entry has to
    // wait. In the other row it is sent at once.
    if (hasWaited) {
      network.carry = breakOff;
      jest.mocked(checkConnection).mockResolvedValue(false);
      await pass(10_000);
    }
    // The colleague is first, and the app hasn't loaded this entry, so its author still starts
    // from the older state.
    await enterElsewhere(theirs);
    fridge.change(app, own);
    await pass(1000);
    network.carry = asUsual;
    // Both have to come back: the calls themselves and the check that tells the app it is
    // connected.
    jest.mocked(checkConnection).mockResolvedValue(true);
    await pass(60_000);
    expect((await fridge.findHeld()).item).toMatchObject(theirs);
    // The colleague's entry must stand on record and also replace the author's own on screen.
    expect(fridge.findShown(app).item).toMatchObject(theirs);
    const { subtitle } = selectModalParams<{ subtitle?: string }>(app.getState());
    // The notice has to quote both sides: in the first row its subtitle contains 3.5 as well as
    // 4.5.
    for (const words of [own, theirs].flatMap<string>(Object.values)) {
      expect(subtitle).toContain(words);
    }
  },
);

const selectIsSnoozing = makeSelectIsLoading(snooze);
const QUESTION = 'Are tables, chairs and floor clean?';
const table = ofQuestion(ROUTINE, QUESTION);
describeIn(['dynamic'], 'a question that is put off', {
  user: 'mia.hartley',
  call: /^POST .*snooze$/,
  does: ['sends it again'],
  isFleeting: true,
  words: [QUESTION, '', ''],
  open: load,
  send(app) {
    const { item, address } = table.findShown(app);
    // The first option on offer is taken, for the longest time that it allows.
    const [option] = item.snoozeOptions ?? [];
    app.dispatch(
      snoozeChecklistItem({
        checklistId: address.checklistId,
        checklistItemId: item.id,
        sectionId: address.sectionId,
        snoozeOptionId: option?.id ?? 0,
        expiredDate: option?.maxSnoozeTimestamp ?? '',
        snoozedBy: app.getState().profile.id ?? 0,
      }),
    );
  },
  // A snooze under way already counts as dealt with, so the question is open only before it and
  // after one that failed.
  isOpen: (app) => !table.findShown(app).item.snooze && !selectIsSnoozing(app.getState()),
  // A snooze has no text of its own to look for, so the question's name serves as the word that
  // has arrived.
  held: async () => ((await table.findHeld()).item.snooze ? [QUESTION] : []),
});
