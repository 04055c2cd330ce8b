/*
 * Plays each seed twice, once as a shift and once as an audit, and expects an empty list of lies
 * from both.
 */
import { createAudits } from './audit/audits';
import { play } from './run';
import { createShift } from './shift/shift';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const { TORTURE_SEED = '1', TORTURE_RUNS = '12', TORTURE_TRACE } = process.env;
/**
 * `TORTURE_SEED=5` with `TORTURE_RUNS=3` gives the seeds 5, 6 and 7; one run with a failing seed
 * plays that one alone.
 */
const seeds = Array.from({ length: Number(TORTURE_RUNS) }, (_, run) => Number(TORTURE_SEED) + run);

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
