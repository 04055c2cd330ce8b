/*
 * Plays the same seeds against two kinds of work, a shift's and an audit's, and passes when play
 * gives back an empty list. The environment chooses the seeds and hands a trace setting on to
 * play.
 */
import { createAudits } from './audit/audits';
import { play } from './run';
import { createShift } from './shift/shift';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const { TORTURE_SEED = '1', TORTURE_RUNS = '12', TORTURE_TRACE } = process.env;
/** Who waits for many runs is told after so many. */
const MANY = 20;
/**
 * With TORTURE_SEED=5 and TORTURE_RUNS=3 the seeds are 5, 6 and 7, so one seed and one run replay
 * a single case.
 */
const seeds = Array.from({ length: Number(TORTURE_RUNS) }, (_, run) => Number(TORTURE_SEED) + run);

let done = 0;
afterEach(() => {
  done += 1;
  if (done % MANY > 0 || seeds.length <= MANY) return;
  process.stdout.write(
    `Seeds ${seeds[0]} to ${seeds.at(-1)}: ${done} of ${2 * seeds.length} runs\n`,
  );
});

it.each(seeds)(
  'tells the leaders of a shift nothing but the truth (seed %i)',
  async (seed) => {
    expect(await play(seed, createShift, TORTURE_TRACE)).toEqual([]);
  },
  120_000,
);

it.each(seeds)(
  'tells the coaches of an audit nothing but the truth (seed %i)',
  async (seed) => {
    expect(await play(seed, createAudits, TORTURE_TRACE)).toEqual([]);
  },
  120_000,
);
