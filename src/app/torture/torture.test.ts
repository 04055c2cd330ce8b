import { runShift } from './run';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const first = Number(process.env.TORTURE_SEED ?? 1);
const runs = Number(process.env.TORTURE_RUNS ?? 12);
const seeds = Array.from({ length: runs }, (_, index) => first + index);

it.each(seeds)(
  'tells the leader of a shift nothing but the truth (seed %i)',
  async (seed) => {
    expect(await runShift(seed)).toEqual([]);
  },
  60_000,
);
