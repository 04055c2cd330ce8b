/*
 * Plays an app that is ended while its storage refuses writes, and checks that after a restart an
 * answer or a photo's label ends up the same on the device and at the back end. For answers,
 * startAgainAfter stores A, lets newer choices go unstored and starts a second app; send then lets
 * everything through until nothing waits. The label test takes the same path with steps of its
 * own. They share network.carry, which has to be set before the dispatch it is meant for, and pass
 * gives the requests time to run.
 */
import { asUsual, breakOff, kill, network, pass, startApp, type TApp, world } from '@play/device';
import { cleanProfile } from '@/auth/session/actions';
import { keyValueStore } from '@/platform/keyValueStore';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { MIN_IN_MS } from '@/utils/time';
import { drawPhoto } from '../../../../../backend/photos/png.ts';
import {
  fetchActiveVisit,
  setAuditPhotoLabel,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
  syncVisitsData,
} from '../actions';
import { selectPhotos, selectStandardSelectedPicklists } from '../selectors';
import type { TAuditState } from '../types';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const visitId = 7001;

/** What becomes of answers on their way. */
const fates: Record<'arrives' | 'is lost' | 'can’t be compared', typeof asUsual> = {
  /** Nobody hears of that. */
  arrives: async ({ name, deliver }, config) => {
    // Delivered first and broken off afterwards: the back end has the answer, while the app sees a
    // failed request and keeps the answer waiting.
    const answer = await deliver();
    return name.endsWith('/select') ? breakOff({ name, deliver }, config) : answer;
  },
  'is lost': (call, config) =>
    call.name.endsWith('/select') ? breakOff(call, config) : call.deliver(),
  'can’t be compared': (call, config) =>
    call.name === `GET /v1/visits/${visitId}` ? breakOff(call, config) : call.deliver(),
};

/** A standard that nobody has answered yet. Its answers are called by letters. */
function findStandard({ getState }: TApp) {
  const { visits, visitsStandards }: TAuditState = getState().audit;
  const id = Object.values(visits[visitId]?.standards ?? {})
    .flat()
    .at(-1);
  const standard = visitsStandards.entities[id ?? 0];
  if (!standard) throw new Error('The visit has no standards');
  const { id: standardId, categoryId, subCategoryId } = standard;
  const place = { visitId, categoryId, subCategoryId, standardId };
  const ids = visits[visitId]?.pickLists[`c:${categoryId}_s:${standardId}`]?.map((one) => one.id);
  // The letters follow the order of the pick list, so its first answer is A and its second B.
  // There are letters for eight answers.
  const answers = new Map(ids?.map((one, index) => ['ABCDEFGH'.charAt(index), one]));
  // Joins in pick list order, not in the order of choosing, and gives '' for no answer, so the
  // results can be compared as plain strings.
  const lettersOf = (chosen: readonly number[] = []) =>
    [...answers].flatMap(([letter, one]) => (chosen.includes(one) ? letter : [])).join('');
  // What acts on or reads an app takes it as an argument, because the same standard is used again
  // with the app that starts after the restart. What held gives comes from the back end instead.
  return {
    place,
    choose({ dispatch }: TApp, letter: string) {
      // A known letter gives a list of one id. The empty letter finds none and gives an empty
      // list, which takes the answer back.
      const picklistIds = [answers.get(letter) ?? []].flat();
      dispatch(setStandardAndPicklistSelectedState({ ...place, picklistIds }));
    },
    say({ dispatch }: TApp, letter: string, text: string) {
      const item = { ...place, picklistId: answers.get(letter) };
      dispatch(setStandardOrPicklistComment({ comment: { text } }, item));
    },
    shown: (app: TApp) =>
      lettersOf(selectStandardSelectedPicklists(app.getState(), place).map((one) => one.id)),
    held: async () =>
      lettersOf((await world.held('visits'))[visitId]?.answers[standardId]?.picklists),
  };
}

/**
 * An empty choice stands for taking the answer back.
 */
type TLater = [choice: string, fate: 'arrives' | 'is lost'];

/** Answers with A, and then otherwise, which the device can't keep. Gives the next run, which can't look yet. */
async function startAgainAfter(later: readonly TLater[]) {
  const first = await startApp();
  await first.signIn('rosa.delgado');
  first.dispatch(fetchActiveVisit(undefined, { visitId }));
  await pass(1000);
  const standard = findStandard(first);
  network.carry = fates['is lost'];
  standard.choose(first, 'A');
  await pass(1000);
  // A has to be stored before the writes start to fail, as it is what the next app finds on the
  // device.
  expect(await storeNow(EReducerBasename.Audit)).toBe(true);

  const writes = jest.spyOn(keyValueStore, 'setItems').mockRejectedValue(new Error('Full'));
  for (const [choice, fate] of later) {
    network.carry = fates[fate];
    standard.choose(first, choice);
    first.dispatch(syncVisitsData(visitId));
    await pass(MIN_IN_MS);
    if (fate === 'arrives') expect(await standard.held()).toBe(choice);
  }
  // Ended before the writes work again: otherwise the first app could still store its newest
  // choice, and the next one wouldn't start from A.
  await kill();
  writes.mockRestore();

  // Noted before the restart, to show that the next app sends nothing over it as long as it can't
  // read the visit.
  const held = await standard.held();
  network.carry = fates['can’t be compared'];
  const next = await startApp();
  next.dispatch(syncVisitsData(visitId));
  await pass(MIN_IN_MS);
  expect([await standard.held(), standard.shown(next)]).toEqual([held, 'A']);
  return { ...standard, next };
}

async function send({ dispatch, getState }: TApp) {
  network.carry = asUsual;
  dispatch(syncVisitsData(visitId));
  await pass(MIN_IN_MS);
  expect(getState().audit.pendingVisits).toEqual({});
}

// In pairs, the rows start the next app from the same place and end differently. After a lost B
// and after a lost taking back, the back end has no answer and the device shows A, but the first
// ends with A and the second with none. After B arrived, with or without a lost A behind it, B
// stays, and only the second is told.
it.each<[string, TLater[], string, RegExp]>([
  ['stays where it has arrived', [['B', 'arrives']], 'B', /^$/],
  ['is lost, and the one before goes out', [['B', 'is lost']], 'A', /^$/],
  ['was taken back, and stays so', [['', 'is lost']], '', /^$/],
  [
    'stays, and is told, where the coach may have come back to the one before',
    [
      ['B', 'arrives'],
      ['A', 'is lost'],
    ],
    'B',
    /saved with “.+”.*had “.+”/,
  ],
])('an answer that a full device couldn’t keep %s', async (_, later, expected, told) => {
  const { next, held, shown } = await startAgainAfter(later);
  await send(next);
  expect([await held(), shown(next)]).toEqual([expected, expected]);
  // Without a message there may be no params: Object(undefined) is an empty object, so the text
  // becomes '' and matches the empty pattern.
  expect(Object(next.getState().modal.params).subtitle ?? '').toMatch(told);
  // It isn't the next coach's to read.
  next.dispatch(cleanProfile());
  expect(next.getState().modal.isVisible).toBe(false);
});

// The back end has B and the device A. A comment on A counts as going on with it, so A replaces B,
// where the first row above ends with B.
it('an answer with which the coach has gone on since the restart is the last one', async () => {
  const { next, held, say } = await startAgainAfter([['B', 'arrives']]);
  say(next, 'A', 'Cold');
  await send(next);
  expect(await held()).toBe('A');
});

const labels = /^PATCH .*\/label$/;

it.each([
  ['arrives', 'Fryer two'],
  ['is lost', 'Fryer'],
] as const)(
  'a photo’s label that a full device couldn’t keep, and that %s, leaves “%s”',
  async (fate, expected) => {
    const first = await startApp();
    await first.signIn('rosa.delgado');
    first.dispatch(fetchActiveVisit(undefined, { visitId }));
    await pass(1000);
    const place = findStandard(first).place;
    const shown = ({ getState }: TApp) => selectPhotos(getState(), place)[0];
    const { idToken } = await world.signIn('rosa.delgado');
    const base64data = Buffer.from(drawPhoto(1, 4, 4)).toString('base64');
    const path = `/v1/visits/${visitId}/standards/${place.standardId}/photos`;
    await world.ask(
      'POST',
      path,
      [{ base64data, fileName: 'a.png', photoLabel: 'Grill' }],
      idToken,
    );
    first.dispatch(fetchActiveVisit(undefined, { visitId }));
    await pass(1000);
    const label = async (photoLabel: string) => {
      // Read anew at each call, since the photo is in the app's state only after the second fetch.
      const photoId = shown(first)?.id ?? 0;
      first.dispatch(setAuditPhotoLabel({ photoLabel }, { ...place, photoId }));
      // The first may only meet the last try of an earlier label.
      for (let times = 0; times < 2; times += 1) {
        first.dispatch(syncVisitsData(visitId));
        await pass(MIN_IN_MS);
      }
    };
    // No label gets through here, so "Fryer" is on the device while the back end still has
    // "Grill".
    network.carry = (call, config) => (labels.test(call.name) ? breakOff : asUsual)(call, config);
    await label('Fryer');
    expect(await storeNow(EReducerBasename.Audit)).toBe(true);

    const writes = jest.spyOn(keyValueStore, 'setItems').mockRejectedValue(new Error('Full'));
    network.carry = async (call, config) => {
      if (!labels.test(call.name)) return call.deliver();
      if (fate === 'arrives') await call.deliver();
      return breakOff(call, config);
    };
    await label('Fryer two');
    const findLabel = async () =>
      (await world.held('visits'))[visitId]?.photos[place.standardId]?.[0]?.photoLabel;
    await kill();
    writes.mockRestore();
    // If the second label was lost as well, neither has reached the back end, and "Grill" is still
    // there.
    expect(await findLabel()).toBe(fate === 'arrives' ? expected : 'Grill');

    network.carry = asUsual;
    const next = await startApp();
    await send(next);
    // A lost "Fryer two" is gone with the first app, so the stored "Fryer" goes out. One that
    // arrived stays, and the device takes it over in place of "Fryer".
    expect([await findLabel(), shown(next)?.photoLabel]).toEqual([expected, expected]);
  },
);
