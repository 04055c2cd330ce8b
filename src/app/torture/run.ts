/*
 * Plays one shift from a seed: it wires a back end, a network in front of it, a phone and a leader
 * together on a fake clock, stirs them with random events, lets things calm down and returns the
 * differences that the witness found. The network and the leader draw from the same random source
 * as the loop, so one extra draw anywhere changes everything that follows for that seed. The clock
 * is faked before the back end, the network and the phone are built, because their timers must be
 * the test's.
 */
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { networkManager } from '@/network/networkManager';
import { checkConnection } from '@/platform/connectivity';
import { clearDevice } from '@/platform/testing';
import { setClock } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { createBackend } from '../../../backend/app.ts';
import { createWorldClient, inProcess } from '../../../backend/testing/client.ts';
import { createLeader } from './leader';
import { createNetwork, type TNetwork } from './network';
import { createPhone, createTime } from './phone';
import { createRandom } from './random';
import { createWitness } from './truth';

const STEPS = 120;

/** Prints what was sent about a question, and what the app heard of it. */
function printExchanges({ exchanges }: TNetwork, question: string) {
  for (const exchange of exchanges) {
    const text = JSON.stringify(exchange);
    if (text.includes(question)) process.stdout.write(`${text}\n`);
  }
}

/** One shift with a bad network and a worse phone. Gives every lie that the app told. */
export async function runShift(seed: number): Promise<string[]> {
  const random = createRandom(seed);
  // `setImmediate` stays real: `pass` waits on it for the back end while the fake clock stands
  // still.
  jest.useFakeTimers({
    now: Date.parse('2026-03-04T11:00:00Z'),
    doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask', 'performance'],
  });
  setClock(() => Date.now());
  clearDevice();
  const backend = createBackend({ clock: () => Date.now() });
  const world = createWorldClient(inProcess(backend));
  const network = createNetwork(backend, random);
  // Reads `isUp` at each call, so the outages in the loop below reach the app without a new mock.
  jest.mocked(checkConnection).mockImplementation(async () => network.isUp);
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  if (random.chance(0.5)) {
    const { brandFeatures } = await world.held('content');
    await world.change('content', {
      brandFeatures: brandFeatures.map((feature) =>
        feature.name === 'DynamicRoutines' ? { ...feature, value: 'TRUE' } : feature,
      ),
    });
  }

  const pass = createTime(network);
  const witness = createWitness(network);
  const phone = createPhone(network, world, pass, witness.watch);
  const leader = createLeader(phone, random, witness.enter);
  await phone.takePhoto();
  await phone.signIn();
  await phone.start();

  /** Whoever is signed out while at work signs in again. */
  async function stayIn() {
    if (phone.isSignedIn()) return;
    phone.kill();
    await phone.signIn();
    await phone.start();
  }

  network.isWild = true;
  for (let step = 0; step < STEPS; step += 1) {
    // A draw of 6 restarts the phone, 30 lets the leader act and 60 lets them carry on. Above 7
    // nothing is done unless the phone is at work.
    const event = random.within(1, 100);
    if (event <= 4) {
      network.isUp = !network.isUp;
      // In the other outages open requests aren't cut; they meet the dead network when `carry`
      // next looks at `isUp`.
      if (!network.isUp && random.chance(0.5)) network.breakOff();
    } else if (event <= 7) {
      phone.kill();
      await phone.start();
    } else if (phone.isAtWork()) {
      if (event <= 45) leader.act();
      else leader.carryOn();
    }
    await pass(random.pick([1, 50, 250, 250, 1000, 1000, 4000, 15_000]) ?? 1000);
    if (random.chance(0.7)) leader.closeNotice();
    if (network.isUp) await stayIn();
  }

  network.isUp = true;
  network.isWild = false;
  // Time for what is still queued to arrive on a calm network. `stayIn` may start the app afresh,
  // which then gets as long again.
  await pass(4 * MIN_IN_MS);
  await stayIn();
  await pass(4 * MIN_IN_MS);
  const lies = witness.findLies(phone.getState(), await world.held('routines'));
  if (process.env.TORTURE_QUESTION) printExchanges(network, process.env.TORTURE_QUESTION);
  phone.kill();
  await backend.close();
  jest.useRealTimers();
  return lies;
}
