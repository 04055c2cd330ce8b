import {
  findError,
  isTimeUnsure,
  now,
  readClock,
  readLastRun,
  type TKnownClock,
  type TReading,
} from './clock';

/**
 * A record with times that somebody has noted on the device, and that go on record later. Some of them may have been
 * noted by a wrong clock: they carry what it takes to put them right, whenever they hear what the server has told.
 */
export type TNotedTimes<Name extends string> = { [name in Name]?: string } & {
  unsureTimes?: TUnsureTime<Name>[];
};

type TUnsureTime<Name extends string> = TReading & { name: Name };

/** For the action that notes a time. */
export const noteClock = () => ({ reading: isTimeUnsure() ? readClock() : undefined });

/** What changes of the record when a time is noted. */
export const noteTime = <Name extends string>(
  { unsureTimes = [] }: { unsureTimes?: TUnsureTime<Name>[] },
  name: Name,
  time: string,
  reading?: TReading,
) => {
  const others = unsureTimes.filter((one) => one.name !== name);
  return { [name]: time, unsureTimes: reading ? [...others, { name, ...reading }] : others };
};

/** Puts the unsure times of a record right. Gives the same record as long as nothing is known of them. */
export function correctTimes<Record extends TNotedTimes<Name>, Name extends string>(
  record: Record & { unsureTimes?: TUnsureTime<Name>[] },
  known: TKnownClock,
): Record {
  const { unsureTimes = [] } = record;
  const errors = unsureTimes.map((reading) => findError(known, reading));
  if (errors.every((error) => error === undefined)) return record;
  const times = unsureTimes.flatMap(({ name }, index) => {
    const [noted, error] = [record[name], errors[index]];
    if (!noted || !error) return [];
    // None lies in the future: how long the app was closed is a guess.
    return [[name, new Date(Math.min(Date.parse(noted) - error, now())).toISOString()]];
  });
  const left = unsureTimes.filter((_, index) => errors[index] === undefined);
  return { ...record, ...Object.fromEntries(times), unsureTimes: left };
}

/** Earlier versions have stored only which times are unsure. */
export const renewTimes = <Record extends { unsureTimes?: TUnsureTime<string>[] }>(
  record: Record,
): Record =>
  record.unsureTimes
    ? {
        ...record,
        unsureTimes: record.unsureTimes.map((one) =>
          typeof one === 'string' ? { name: one, ...readLastRun() } : one,
        ),
      }
    : record;
