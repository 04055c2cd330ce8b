// `npm run torture`: 200 shifts in a storm. `npm run torture 386` repeats the one with that seed; a
// question's id behind it shows the storm and all that was entered, sent and shown about that question.
import { environment, run } from './setup.mjs';

const [seed, trace = ''] = process.argv.slice(2);
const env = {
  ...environment,
  TORTURE_SEED: seed ?? '1',
  TORTURE_RUNS: seed ? '1' : '200',
  TORTURE_TRACE: trace,
};
process.exitCode = await run('jest', ['src/app/torture', '--silent=false'], { env });
