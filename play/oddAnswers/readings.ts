import * as v from 'valibot';
import * as door from '@/network/answers';

type TReading = { schema: v.GenericSchema; answer: string };

/** Notes by which schema each answer is read, until it is asked for what it has heard. */
export function followReadings() {
  const reader = jest.spyOn(door, 'answerOf');
  return async (): Promise<TReading[]> => {
    const heard = reader.mock.calls.map(async ([schema, request]) => {
      const answer = await request.catch(() => undefined);
      return { schema, answer: typeof answer === 'string' ? answer : JSON.stringify(answer) };
    });
    reader.mockRestore();
    return Promise.all(heard);
  };
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

function read(schema: v.GenericSchema, answer: unknown) {
  const { success, output } = v.safeParse(schema, answer);
  // It is done, whatever else its answer says.
  return success && (schema === door.done || output);
}

/**
 * What the app makes of this in place of the good answer. Two that it reads alike, it treats alike: a
 * field that nobody reads, or another one whose loss takes the same record along.
 */
export function meaningOf(readings: readonly TReading[], good: string, text: string) {
  const own = readings.filter(({ answer }) => answer === good);
  return own.length > 0 ? JSON.stringify(own.map(({ schema }) => read(schema, parse(text)))) : text;
}
