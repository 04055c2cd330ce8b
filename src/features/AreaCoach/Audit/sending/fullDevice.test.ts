import { asUsual, breakOff, kill, network, pass, startApp, type TApp, world } from '@play/device';
import { keyValueStore } from '@/platform/keyValueStore';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { MIN_IN_MS } from '@/utils/time';
import { fetchActiveVisit, setStandardAndPicklistSelectedState, syncVisitsData } from '../actions';
import { selectStandardSelectedPicklists } from '../selectors';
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
    const answer = await deliver();
    return name.endsWith('/select') ? breakOff({ name, deliver }, config) : answer;
  },
  'is lost': (call, config) =>
    call.name.endsWith('/select') ? breakOff(call, config) : call.deliver(),
  'can’t be compared': (call, config) =>
    call.name === `GET /v1/visits/${visitId}` ? breakOff(call, config) : call.deliver(),
};

/** A standard that nobody has answered yet, and what can be done with it. */
function findStandard({ getState, dispatch }: TApp) {
  const { visits, visitsStandards }: TAuditState = getState().audit;
  const id = Object.values(visits[visitId]?.standards ?? {})
    .flat()
    .at(-1);
  const standard = visitsStandards.entities[id ?? 0];
  if (!standard) throw new Error('The visit has no standards');
  const { id: standardId, categoryId, subCategoryId } = standard;
  const place = { visitId, categoryId, subCategoryId, standardId };
  const ids = visits[visitId]?.pickLists[`c:${categoryId}_s:${standardId}`]?.map((one) => one.id);
  const lettersOf = (chosen: readonly number[] = []) =>
    chosen.map((one) => 'ABC'.charAt(ids?.indexOf(one) ?? 0)).join('');
  return {
    choose(letter: string) {
      const picklistIds = ids?.filter((_, index) => letter === 'ABC'.charAt(index)) ?? [];
      dispatch(setStandardAndPicklistSelectedState({ ...place, picklistIds }));
    },
    shown: (app: TApp) =>
      lettersOf(selectStandardSelectedPicklists(app.getState(), place).map((one) => one.id)),
    held: async () =>
      lettersOf((await world.held('visits'))[visitId]?.answers[standardId]?.picklists),
  };
}

it.each<[string, [choice: string, fate: 'arrives' | 'is lost'][], string, RegExp]>([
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
  const first = await startApp();
  await first.signIn('rosa.delgado');
  first.dispatch(fetchActiveVisit(undefined, { visitId }));
  await pass(1000);
  const standard = findStandard(first);
  network.carry = fates['is lost'];
  standard.choose('A');
  await pass(1000);
  expect(await storeNow(EReducerBasename.Audit)).toBe(true);

  const writes = jest.spyOn(keyValueStore, 'setItems').mockRejectedValue(new Error('Full'));
  for (const [choice, fate] of later) {
    network.carry = fates[fate];
    standard.choose(choice);
    first.dispatch(syncVisitsData(visitId));
    await pass(MIN_IN_MS);
    if (fate === 'arrives') expect(await standard.held()).toBe(choice);
  }
  await kill();
  writes.mockRestore();

  const before = await standard.held();
  network.carry = fates['can’t be compared'];
  const next = await startApp();
  next.dispatch(syncVisitsData(visitId));
  await pass(MIN_IN_MS);
  expect(await standard.held()).toBe(before);
  network.carry = asUsual;
  next.dispatch(syncVisitsData(visitId));
  await pass(MIN_IN_MS);
  expect([await standard.held(), standard.shown(next)]).toEqual([expected, expected]);
  expect(next.getState().audit.pendingVisits).toEqual({});
  expect(Object(next.getState().modal.params).subtitle ?? '').toMatch(told);
});
