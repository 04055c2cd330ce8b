// `npm run torture`: 200 shifts with a bad network and a worse phone. `npm run torture 386` repeats
// the one with that seed; a question's id behind it shows all that was sent about that question.
import { environment, run } from './setup.mjs';

const [seed, question = ''] = process.argv.slice(2);
const env = {
  ...environment,
  TORTURE_SEED: seed ?? '1',
  TORTURE_RUNS: seed ? '1' : '200',
  TORTURE_QUESTION: question,
};
process.exitCode = await run('jest', ['src/app/torture', '--silent=false'], { env });
