import { selectModalParams } from '@/components/modals/selectors';
import { selectOwnUnclear } from '@/network/once/selectors';
import { checkConnection } from '@/platform/connectivity';
import {
  answerWith,
  asUsual,
  breakOff,
  network,
  pass,
  startApp,
  type TApp,
  type TCall,
} from './device';

type TKind = {
  user: string;
  /** The call that has it made, with its method. */
  call: RegExp;
  /** Leads its author to the form, in each run of the app. */
  open: (app: TApp) => unknown;
  /** Enters these words and presses the button. */
  send: (app: TApp, words: string) => unknown;
  /** Whether the form still offers to send what was entered. */
  isOpen: (app: TApp) => boolean;
  discard: (app: TApp) => unknown;
  /** The words of all that the back end has of it. */
  held: () => Promise<string[]>;
  /** What has arrived can be changed. Otherwise another one stands beside it. */
  canChange?: boolean;
  /** What has arrived ends what it is about: nothing else is taken then. */
  endsIt?: boolean;
  /** The next start sends by itself what was finished. */
  isQueued?: boolean;
};

type TMoment = { arrives: boolean; befall: typeof asUsual; endsApp?: boolean };

const wait = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

const arriveUnheard: typeof asUsual = async (call, config) => {
  await call.deliver();
  return breakOff(call, config);
};

const beOffline = (isOffline: boolean) => {
  jest.mocked(checkConnection).mockResolvedValue(!isOffline);
  network.carry = isOffline ? breakOff : asUsual;
};

const thenOffline =
  (befall: typeof asUsual): typeof asUsual =>
  (call, config) => {
    beOffline(true);
    return befall(call, config);
  };

const never = () => new Promise<never>(() => {});

const MOMENTS: Record<string, TMoment> = {
  'its answer gets lost': { arrives: true, befall: arriveUnheard },
  'its answer comes late': {
    arrives: true,
    befall: async ({ deliver }) => {
      const answer = await deliver();
      await wait(20_000);
      return answer;
    },
  },
  'it gets lost': { arrives: false, befall: breakOff },
  'it is answered 404': { arrives: false, befall: answerWith(404, '{}') },
  'it is answered 409': { arrives: false, befall: answerWith(409, '{}') },
  'it is answered 500': { arrives: false, befall: answerWith(500, '{}') },
  'the network goes before it arrives': { arrives: false, befall: thenOffline(breakOff) },
  'the network goes before its answer': { arrives: true, befall: thenOffline(arriveUnheard) },
  'the app ends before it arrives': { arrives: false, befall: never, endsApp: true },
  'the app ends before its answer': {
    arrives: true,
    befall: ({ deliver }: TCall) => deliver().then(never),
    endsApp: true,
  },
};

const FIRST = 'Table four is wobbly';
const SECOND = 'Table four and table five are wobbly';

const THEN = { 'sends it again': FIRST, 'changes it': SECOND, 'throws it away': undefined };

/**
 * Whatever becomes of something that may exist only once, and whatever its author does then: the back end
 * has what they would say is there, once, and the app says so. The author goes by what the app shows.
 */
export function describeOnce(
  name: string,
  { user, call, open, send, isOpen, discard, held, canChange, endsIt, isQueued }: TKind,
) {
  const cases = Object.entries(MOMENTS).flatMap(([moment, details]) =>
    Object.entries(THEN).map(([then, words]) => ({ moment, then, words, ...details })),
  );

  it.each(cases)(
    `${name}: $moment, and its author $then`,
    async ({ arrives, befall, endsApp, words }) => {
      let app = await startApp();
      await app.signIn(user);
      await open(app);

      let isDue = true;
      network.carry = (request, config) => {
        if (!isDue || !call.test(request.name)) return request.deliver();
        isDue = false;
        return befall(request, config);
      };
      await send(app, FIRST);
      await pass(endsApp ? 1000 : 40_000);
      expect(isDue).toBe(false);
      if (endsApp) {
        app = await startApp();
        await open(app);
        await pass(10_000);
      }

      const isSaidToBeThere = !isOpen(app);
      const isUnclear = selectOwnUnclear(app.getState()).length > 0;
      const { title } = selectModalParams<{ title?: string }>(app.getState());
      if (isUnclear) expect(title).not.toBe('Not saved yet');
      const act = () => (words === undefined ? discard(app) : send(app, words));
      if (!isSaidToBeThere) await act();
      await pass(5000);
      beOffline(false);
      await pass(200_000);
      if (words !== undefined && isOpen(app)) await act();
      await pass(40_000);

      const expected = () => {
        // A form that doesn't outlive the app is gone with it: its author looks at what is there.
        if (isSaidToBeThere) return arrives || !endsApp || isQueued ? [FIRST] : [];
        if (words === undefined) return arrives ? [FIRST] : [];
        if (arrives && endsIt) return [FIRST];
        return arrives && !canChange && words !== FIRST ? [FIRST, words] : [words];
      };
      const made = (await held()).filter((one) => one === FIRST || one === SECOND);
      expect(made.sort()).toEqual(expected().sort());
      expect(selectOwnUnclear(app.getState())).toEqual([]);
      expect(isOpen(app)).toBe(false);
    },
  );
}
