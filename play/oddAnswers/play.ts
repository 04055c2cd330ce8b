import { translate } from '@/i18n/translate';
import { isSame } from '@/utils/records';
import { fieldOddities, ODDITIES, type TOddity } from './oddities';
import { type TPhone, takePhone, world } from './phone';
import { WAITING } from './picture';
import { followReadings, meaningOf } from './readings';
import { back, restart, signIn, type TScreen } from './steps';

/** Long enough for what a screen asks, and for what it asks again by itself. */
const A_WHILE = 5000;
/** With more than this in a while, a thousand phones would bring down a server in trouble. */
const MOST_CALLS = 10;
/** The HTTP client gives up after two minutes. */
const PATIENCE = 130_000;

const LOGIN = translate('mobile.login.button');
const RETRY = translate('mobile.common.loadFailed.retry');
const SCREEN_FAULT = translate('mobile.common.screenFailed.title');
/** What no text should hold. */
const NONSENSE = /undefined|null|NaN|Invalid|\[object/;

export type TCase = {
  name: string;
  call: string;
  oddity: TOddity;
  /** The app can't tell it from a good answer or from another case, or another screen tries it. */
  isRepeated: boolean;
};

/** Whether it is the way in itself that is looked at. */
const isStart = ({ act: ask }: TScreen) => !ask || ask === signIn || ask === restart;

async function follow(phone: TPhone, screen: TScreen, disturb = () => {}) {
  const { tab, before = [], act: ask } = screen;
  if (tab) await phone.press(tab);
  for (const step of before) {
    await step(phone);
    await phone.pass(1000);
  }
  disturb();
  await ask?.(phone);
  await phone.pass(A_WHILE);
}

/** Goes to the screen, and asks for what it shows. */
async function goThere(screen: TScreen, odd?: TCase) {
  const phone = await takePhone(screen.user);
  await screen.prepare?.(world);
  const disturb = () => {
    phone.line.calls.length = 0;
    if (odd) phone.line.disturb(odd.call, odd.oddity);
  };
  if (!screen.act) disturb();
  await phone.start();
  if (screen.act !== signIn) await phone.signIn();
  await follow(phone, screen, screen.act && disturb);
  return phone;
}

/** What a user can do about a screen that isn't as it should be, the easiest first. */
const REMEDIES: Record<string, (phone: TPhone, screen: TScreen) => Promise<void>> = {
  'another try': async (phone) => {
    await phone.press(RETRY);
    await phone.pass(1000);
  },
  'the network returns': async (phone) => {
    await phone.setConnected(false);
    await phone.setConnected(true);
  },
  'the same again': async (phone, screen) => {
    if (isStart(screen) || phone.isShown(LOGIN)) return;
    const { before = [], record, act: ask, again } = screen;
    if (!record) await back(phone);
    for (const step of again ?? [...(record ? [] : before.slice(-1)), ask]) {
      await phone.pass(1000);
      await step?.(phone);
    }
    await phone.pass(A_WHILE);
  },
  'a new start': async (phone, { tab }) => {
    await phone.restart();
    await phone.closeNotices();
    if (phone.isShown(LOGIN)) await phone.signIn();
    if (tab) await phone.press(tab);
  },
  'a new start and the same again': async (phone, screen) => {
    if (!isStart(screen)) await follow(phone, screen);
  },
};

/** How long something lasts goes on by itself, and who looks at a post is counted. */
const LASTED = /^(\d+d )?(\d+h )?\d+m$|^\d+\w ago$|^Poll ends in |^\d+ views$/;
const lookAt = (phone: TPhone) => phone.look().filter((line) => !LASTED.test(line));

/** Lists use their rows again, in whatever order. */
const looksSame = (one: readonly string[], other: readonly string[]) =>
  isSame([...one].sort(), [...other].sort());

const without = (lines: readonly string[], others: readonly string[]) => [
  ...new Set(lines.filter((line) => !others.includes(line))),
];

/** How the screen is when every answer is good, and which calls that takes. */
export async function playGoodDay(screen: TScreen) {
  const listReadings = followReadings();
  const phone = await goThere(screen);
  const readings = await listReadings();
  const first = lookAt(phone);
  // What is told in passing goes.
  await phone.pass(A_WHILE);
  await phone.closeNotices();
  return {
    first,
    after: lookAt(phone),
    record: await screen.record?.(world),
    readings,
    answers: new Map(phone.line.calls.map(({ name, answer }) => [name, answer])),
  };
}
type TGoodDay = Awaited<ReturnType<typeof playGoodDay>>;

/** Each call with each oddity. What a save reads before it is believed, whatever its fields say. */
export const casesOf = ({ record, asks }: TScreen, { answers, readings }: TGoodDay): TCase[] =>
  [...answers].flatMap(([call, good]) => {
    const isRead = call.startsWith('GET');
    const known = new Set([`true ${meaningOf(readings, good, good)}`]);
    const isAlike = ({ isDone, answer }: TOddity) => {
      const odd = answer(good);
      if (typeof odd === 'string' || odd.status) return false;
      const meaning = `${Boolean(isDone || isRead)} ${meaningOf(readings, good, odd.text)}`;
      return known.size === known.add(meaning).size;
    };
    return [...ODDITIES, ...(record && isRead ? [] : fieldOddities(good))].map((oddity) => ({
      name: `${call}: ${oddity.name}`,
      call,
      oddity,
      isRepeated: isAlike(oddity) || asks?.test(call) === false,
    }));
  });

/** What goes wrong when one answer is odd, what the user is told meanwhile, and what helps. */
export async function playBadDay(screen: TScreen, goodDay: TGoodDay, odd: TCase) {
  const phone = await goThere(screen, odd);
  const faults: string[] = [];
  const asked = phone.line.calls.flatMap(({ name, path }) => (name === odd.call ? [path] : []));
  // Each of twenty posts has a call of its own.
  const count = Math.max(0, ...asked.map((path) => asked.filter((one) => one === path).length));
  if (count > MOST_CALLS) faults.push(`asked ${count} times`);
  if (odd.oddity.name === 'no answer') await phone.pass(PATIENCE);

  const first = lookAt(phone);
  await phone.closeNotices();
  const seen = lookAt(phone);
  const told = without([...first, ...seen], [...goodDay.first, ...goodDay.after]);
  if (seen.length === 0) faults.push('a blank app');
  if (told.includes(SCREEN_FAULT)) faults.push('a broken screen');
  const isBelieved = screen.believed?.test(odd.name);
  const hasSaid = told.some((line) => /^\w/.test(line));
  // What has said that it goes out later is being tried again, and so may be what the screen keeps.
  const spinsOn = async () => {
    for (let seconds = 10; seconds > 0; seconds -= 1) {
      if (!lookAt(phone).includes(WAITING)) return false;
      await phone.pass(1000);
    }
    return true;
  };
  if (told.includes(WAITING) && !(isBelieved && hasSaid) && (await spinsOn()))
    faults.push('a spinner without end');
  faults.push(...told.filter((line) => NONSENSE.test(line)), ...phone.crashes());

  const isSaved = async () => !screen.record || isSame(await screen.record(world), goodDay.record);
  const maySayNothing = isBelieved || screen.waits;
  if (!hasSaid && !maySayNothing && !(await isSaved()))
    faults.push('not saved, and nobody says so');

  phone.line.clear();
  // What was sent can still arrive for as long again, and until then nothing takes its place.
  await phone.pass(screen.record && odd.oddity.name === 'no answer' ? PATIENCE : A_WHILE);
  const isWell = async () => looksSame(lookAt(phone), goodDay.after) && (await isSaved());
  let remedy = '';
  for (const [name, cure] of Object.entries(REMEDIES)) {
    if (await isWell()) break;
    remedy = name;
    // Where there is nothing to press, that doesn't help.
    await cure(phone, screen).catch(() => {});
    await phone.pass(A_WHILE);
    await phone.closeNotices();
  }
  if (isBelieved) return { faults, told, remedy };
  if (!(await isWell())) {
    const [lost, left] = [
      without(goodDay.after, lookAt(phone)),
      without(lookAt(phone), goodDay.after),
    ];
    faults.push(`never well again: lacks ${lost.slice(0, 5)}, shows ${left.slice(0, 5)}`);
  } else if (remedy.startsWith('a new start') && !isStart(screen)) faults.push(`needs ${remedy}`);
  return { faults, told, remedy };
}
