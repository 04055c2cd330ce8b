import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { networkManager } from '@/network/networkManager';
import { checkConnection } from '@/platform/connectivity';
import { followServerTime, now } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { clearDevice } from '../platform';
// Loaded within the first run, they would take some of its chances: it would be another one alone.
import '@/app/features';
import { createBackend } from '../../backend/app.ts';
import { createWorldClient, inProcess } from '../../backend/testing/client.ts';
import { createTime } from '../time';
import { createDiary } from './diary';
import { createPhone } from './phone';
import { createRandom } from './random';
import { createNetwork } from './storm/network';
import { createStorage } from './storm/storage';
import { createStorm } from './storm/storm';
import type { TCreateWork } from './work';

const STEPS = 120;
const PAUSES = [1, 50, 250, 250, 1000, 1000, 4000, 15_000];

/** Plays one piece of work in a storm. Gives the first lies that the app told. */
export async function play(seed: number, createWork: TCreateWork, trace = ''): Promise<string[]> {
  const random = createRandom(seed);
  const time = createTime();
  jest.useFakeTimers({
    now: Date.parse('2026-03-04T11:00:00Z'),
    doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask', 'performance'],
  });
  // The app's own chances are the same each time, too.
  const appChance = createRandom(seed);
  jest.spyOn(Math, 'random').mockImplementation(() => appChance.within(0, 999) / 1000);
  await clearDevice();
  const difference = random.chance(0.4) ? random.within(-4 * MIN_IN_MS, 4 * MIN_IN_MS) : 0;
  const serverNow = () => Date.now() + difference;
  const diary = createDiary();
  const backend = createBackend({ clock: serverNow });
  const world = createWorldClient(inProcess(backend));
  const network = createNetwork(backend, time, random, diary);
  const storage = createStorage(random, serverNow);
  jest.mocked(checkConnection).mockImplementation(async () => {
    if (network.isUp) followServerTime(serverNow(), now());
    return network.isUp;
  });
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  const phone = createPhone(network, storage, world, time);
  const storm = createStorm(phone, network, storage, random, diary);

  async function work(): Promise<string[]> {
    const { act, findLies, finish } = await createWork({
      phone,
      network,
      storage,
      world,
      random,
      serverNow,
      diary,
    });
    storm.begin();
    for (let step = 1; step <= STEPS; step += 1) {
      await storm.strike();
      await act();
      await time.pass(random.pick(PAUSES) ?? 1000);
      const lies = await findLies();
      if (lies.length > 0) return lies.map((lie) => `step ${step}: ${lie}`);
    }
    storm.end();
    return finish();
  }

  try {
    return await work();
  } finally {
    // Also after a fault of its own: the next run must not meet this one's phone.
    if (trace) process.stdout.write(diary.read(trace));
    await phone.kill();
    await backend.close();
    jest.useRealTimers();
    // What mocks remember of their calls holds the whole phone.
    jest.clearAllMocks();
  }
}
