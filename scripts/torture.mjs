// `npm run torture`: 200 shifts and 200 audits in a storm. `npm run torture 386` repeats those with that
// seed; the id of a question or an answer behind it shows the storm and all that was entered, sent and
// shown about it.
import { environment, run } from './setup.mjs';

const [seed, trace = ''] = process.argv.slice(2);
const env = {
  ...environment,
  TORTURE_SEED: seed ?? '1',
  TORTURE_RUNS: seed ? '1' : '200',
  TORTURE_TRACE: trace,
};
process.exitCode = await run('jest', ['src/app/torture', '--silent=false'], { env });
