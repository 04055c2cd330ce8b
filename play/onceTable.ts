import { AxiosError } from 'axios';
import { closeModal } from '@/components/modals/actions';
import { selectIsModalVisible, selectModalParams } from '@/components/modals/selectors';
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
import { databases } from './platform';

type TKind = {
  user: string;
  /** The call that has it made, with its method. */
  call: RegExp;
  /** Leads its author to the form, in each run of the app, and when its screens are made anew. */
  open: (app: TApp, isRemade?: boolean) => unknown;
  /** Enters these words and presses the button. */
  send: (app: TApp, words: string) => unknown;
  /** Whether the form still offers to send what was entered. */
  isOpen: (app: TApp) => boolean;
  /** What can't be thrown away has none. */
  discard?: (app: TApp) => unknown;
  /** The words of all that the back end has of it. */
  held: () => Promise<string[]>;
  /** What is entered first, what then, and what by a colleague, where that can't be any text. */
  words?: readonly [first: string, second: string, colleagues: string];
  /** What has arrived can be changed. Otherwise another one stands beside it. */
  canChange?: boolean;
  /** What has arrived ends what it is about: nothing else is taken then. */
  endsIt?: boolean;
  /** The same can be entered once more: that is another one. */
  canRepeat?: boolean;
  /** The app sends by itself what was finished, at the next start and once there is a network. */
  isQueued?: boolean;
  /** A colleague enters this at the same place, on another device. */
  rival?: (words: string) => unknown;
  /** What its author can do, if not all of it. */
  does?: readonly (keyof typeof THEN)[];
  /** Nothing of it is stored: after an end of the app, its author sees that it isn't done. */
  isFleeting?: boolean;
  /** Moments that can't befall it, or end otherwise: the row says why. */
  except?: readonly (keyof typeof MOMENTS)[];
};

type TMoment = {
  arrives: boolean;
  /** What becomes of its call. Without that it can't go out at all. */
  befall?: typeof asUsual;
  endsApp?: boolean;
  /** Android takes the screens away meanwhile, and makes them anew. */
  remakes?: boolean;
  /** Its author has entered the very same before. */
  isRepeated?: boolean;
  /** A colleague has been at the same place since. */
  hasRival?: boolean;
  /** The app finds it by itself, while its author waits. */
  isFound?: boolean;
  /** Its author doesn't wait any longer. */
  patience?: number;
  /** What they do then, where that makes a difference. */
  does?: readonly (keyof typeof THEN)[];
};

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

const thenBlind: typeof asUsual = (call, config) => {
  network.carry = (other, settings) =>
    (other.name.startsWith('GET') ? answerWith(403, '{}') : asUsual)(other, settings);
  return arriveUnheard(call, config);
};

const timeOut: typeof asUsual = async (_, config) => {
  throw new AxiosError('timeout', AxiosError.ETIMEDOUT, config);
};

const never = () => new Promise<never>(() => {});

/** The back end goes on with it, though nobody waits for that any more. */
const arriveLater =
  (milliseconds: number, befall: typeof asUsual): typeof asUsual =>
  (call, config) => {
    setTimeout(() => void call.deliver().catch(() => undefined), milliseconds);
    return befall(call, config);
  };

const WORDS = [
  'Table four is wobbly',
  'Table four and table five are wobbly',
  'Table six is fine',
] as const;

const THEN = { 'sends it again': 0, 'changes it': 1, 'throws it away': undefined };

const MOMENTS = {
  'its answer gets lost': { arrives: true, befall: arriveUnheard, isFound: true },
  'its answer gets lost, and looking for it is refused': {
    arrives: true,
    befall: thenBlind,
    does: ['sends it again', 'changes it'],
  },
  'its answer comes late': {
    arrives: true,
    befall: async ({ deliver }: TCall) => {
      const answer = await deliver();
      await wait(20_000);
      return answer;
    },
    does: ['sends it again'],
  },
  'its screens are made anew before its answer': {
    arrives: true,
    befall: async ({ deliver }: TCall) => {
      await wait(5000);
      return deliver();
    },
    remakes: true,
    does: ['sends it again'],
  },
  'it arrives just after it was given up': {
    arrives: true,
    befall: arriveLater(500, breakOff),
    isFound: true,
    does: ['sends it again'],
  },
  'it is answered 504, and arrives later': {
    arrives: true,
    befall: arriveLater(5000, answerWith(504, '{}')),
    patience: 2000,
  },
  'it times out, and arrives later': {
    arrives: true,
    befall: arriveLater(5000, timeOut),
    patience: 2000,
    does: ['sends it again'],
  },
  'it gets lost': { arrives: false, befall: breakOff },
  'it gets lost, and the same had arrived before': {
    arrives: false,
    befall: breakOff,
    isRepeated: true,
    does: ['sends it again'],
  },
  'it is answered 404': {
    arrives: false,
    befall: answerWith(404, '{}'),
    does: ['sends it again'],
  },
  'it is answered 409': {
    arrives: false,
    befall: answerWith(409, '{}'),
    does: ['sends it again'],
  },
  'it is answered 500': {
    arrives: false,
    befall: answerWith(500, '{}'),
    does: ['sends it again'],
  },
  'there is no network': { arrives: false },
  'there is no network, and a colleague is faster': {
    arrives: false,
    hasRival: true,
    does: ['sends it again'],
  },
  'the network goes before its answer, and a colleague goes on': {
    arrives: true,
    befall: thenOffline(arriveUnheard),
    hasRival: true,
    does: ['sends it again'],
  },
  'the app ends before its answer, and a colleague goes on': {
    arrives: true,
    befall: ({ deliver }: TCall) => deliver().then(never),
    endsApp: true,
    hasRival: true,
    does: ['sends it again'],
  },
  'the network goes before it arrives': { arrives: false, befall: thenOffline(breakOff) },
  'the network goes before its answer': { arrives: true, befall: thenOffline(arriveUnheard) },
  // An update is such an end: paths of files outlast it, and createStore.test.ts has what earlier versions stored.
  'the app ends before it arrives': { arrives: false, befall: never, endsApp: true },
  'the app ends before its answer': {
    arrives: true,
    befall: ({ deliver }: TCall) => deliver().then(never),
    endsApp: true,
  },
  'the app ends long before it arrives': {
    arrives: true,
    befall: arriveLater(8000, never),
    endsApp: true,
    patience: 1000,
  },
} satisfies Record<string, TMoment>;

/**
 * Whatever becomes of something that may exist only once, and whatever its author does then: the back end
 * has what they would say is there, once, and the app says so. The author goes by what the app shows.
 */
export function describeOnce(name: string, kind: TKind) {
  const { user, call, open, send, isOpen, discard, held, canChange, endsIt, isQueued } = kind;
  const { isFleeting = false, canRepeat = false } = kind;
  const { words: texts = WORDS, except = [], rival } = kind;
  const [first, second, third] = texts;
  const cases = Object.entries<TMoment>(MOMENTS).flatMap(([moment, details]) =>
    Object.entries(THEN).flatMap(([then, text]) => {
      const isDone = [details.does, kind.does].every(
        (all) => !all || all.some((one) => one === then),
      );
      const isPossible = text !== undefined || discard !== undefined;
      if (details.hasRival && (!rival || (details.arrives && endsIt))) return [];
      if (details.isRepeated && !canRepeat) return [];
      if (!isDone || !isPossible || except.some((one) => one === moment)) return [];
      return { moment, then, words: text === undefined ? undefined : texts[text], ...details };
    }),
  );

  it.each(cases)(
    `${name}: $moment, and its author $then`,
    async ({
      arrives,
      befall,
      endsApp,
      words,
      patience,
      remakes,
      isRepeated,
      hasRival,
      isFound,
    }) => {
      let app = await startApp();
      await app.signIn(user);
      await open(app);
      if (isRepeated) {
        await send(app, first);
        await pass(30_000);
      }

      let isDue = befall !== undefined;
      let isStored = !isDue || isFleeting;
      if (befall) {
        network.carry = (request, config) => {
          if (!isDue || !call.test(request.name)) return request.deliver();
          isDue = false;
          isStored ||= [...databases.values()].some((one) =>
            [...one.values()].some((text) => String(text).includes(first)),
          );
          const deliver = async () => {
            const answer = await request.deliver();
            if (hasRival) await rival?.(third);
            return answer;
          };
          return befall({ ...request, deliver }, config);
        };
      } else {
        beOffline(true);
        await pass(10_000);
      }
      const told = new Set<string>();
      app.subscribe(() => {
        const { modal, snackbar } = app.getState();
        told.add(JSON.stringify([modal, snackbar]));
      });
      await send(app, first);
      if (remakes) {
        await pass(2000);
        await open(app, true);
      }
      if (hasRival && !befall) await rival?.(third);
      await pass(endsApp ? 1000 : (patience ?? 40_000));
      // When it goes out, the app can end at any moment.
      expect({ isDue, isStored }).toEqual({ isDue: false, isStored: true });
      if (endsApp) {
        app = await startApp();
        await open(app);
        await pass(patience ?? 10_000);
      }

      const isSaidToBeThere = !isOpen(app);
      const isUnclear = selectOwnUnclear(app.getState()).length > 0;
      const { title } = selectModalParams<{ title?: string }>(app.getState());
      if (isUnclear) expect(title).not.toBe('Not saved yet');
      if (isFound) expect(isSaidToBeThere).toBe(true);
      // Nothing has gone out.
      if (!befall) expect(isUnclear).toBe(false);
      const readAll = async () => {
        for (; selectIsModalVisible(app.getState()); await pass(10_000)) app.dispatch(closeModal());
      };
      const act = () => (words === undefined ? discard?.(app) : send(app, words));
      if (!isSaidToBeThere) await act();
      await pass(5000);
      beOffline(false);
      await pass(400_000);
      await readAll();
      if (isQueued) expect(isOpen(app)).toBe(false);
      if (words !== undefined && isOpen(app)) await act();
      await pass(40_000);
      // Who reads of a colleague's lets it stand.
      if (hasRival && isOpen(app)) await discard?.(app);
      await readAll();

      const expected = () => {
        // A form that doesn't outlive the app is gone with it: its author looks at what is there.
        if (isSaidToBeThere) return arrives || !endsApp || isQueued ? [first] : [];
        if (words === undefined) return arrives ? [first] : [];
        if (arrives && endsIt) return [first];
        return arrives && !canChange && words !== first ? [first, words] : [words];
      };
      const all = await held();
      expect(selectOwnUnclear(app.getState())).toEqual([]);
      expect(isOpen(app)).toBe(false);
      if (hasRival) {
        // Nobody replaces what they haven't seen, and who gives way hears of that.
        const seen = [...all, ...told].join();
        expect(seen).toContain(third);
        if (isQueued && !arrives && !endsIt) expect(seen).toContain(first);
        return;
      }
      const made = all.filter((one) => one === first || one === second);
      const earlier = isRepeated ? [first] : [];
      expect(made.sort()).toEqual([...earlier, ...expected()].sort());
    },
  );
}
