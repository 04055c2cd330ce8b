import { isTimeUnsure, now, type TTimeCorrection } from './clock';

/**
 * A record with times that somebody has noted on the device, and that go on record later. Some of them may
 * have been noted by a wrong clock, and are put right as soon as the server tells the time.
 */
export type TNotedTimes<Name extends string> = { [name in Name]?: string } & {
  unsureTimes?: Name[];
};

/** For the action that notes a time. */
export const noteClock = () => ({ isTimeUnsure: isTimeUnsure() });

/** What changes of the record when a time is noted. */
export const noteTime = <Name extends string>(
  { unsureTimes = [] }: TNotedTimes<Name>,
  name: Name,
  time: string,
  isUnsure = false,
) => {
  const others = unsureTimes.filter((one) => one !== name);
  return { [name]: time, unsureTimes: isUnsure ? [...others, name] : others };
};

const putRight = (time: number, { by, since, until = Infinity }: TTimeCorrection) =>
  time < since || time >= until ? time : time + by;

/** None lies in the future in the end: in between, one correction can take back most of another. */
function correctTime(noted: string, corrections: readonly TTimeCorrection[], latest: number) {
  const time = Date.parse(noted);
  const right = Math.min(corrections.reduce(putRight, time), latest);
  return right === time ? noted : new Date(right).toISOString();
}

/** Puts the unsure times of a record right. Gives the same record where there are none. */
export function correctTimes<Record extends TNotedTimes<Name>, Name extends string>(
  record: Record & { unsureTimes?: Name[] },
  corrections: readonly TTimeCorrection[] = [],
): Record {
  const { unsureTimes = [] } = record;
  if (unsureTimes.length === 0 || corrections.length === 0) return record;
  const final = corrections.findIndex(({ isFinal }) => isFinal);
  const isSure = final !== -1;
  const news = isSure ? corrections.slice(0, final + 1) : corrections;
  const times = unsureTimes.flatMap((name) => {
    const noted = record[name];
    return noted ? [[name, correctTime(noted, news, isSure ? now() : Infinity)]] : [];
  });
  return { ...record, ...Object.fromEntries(times), unsureTimes: isSure ? [] : unsureTimes };
}
