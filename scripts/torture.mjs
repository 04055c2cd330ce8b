// `npm run torture`: 200 shifts and 200 audits in a storm. `npm run torture 386` repeats those with that
// seed; the id of a question or an answer behind it shows the storm and all that was entered, sent and
// shown about it.
import { environment, run, say } from './setup.mjs';

const [seed, trace = ''] = process.argv.slice(2);
const play = (first, runs) =>
  run('jest', ['play/torture', '--silent=false', `--verbose=${runs === 1}`], {
    env: {
      ...environment,
      TORTURE_SEED: String(first),
      TORTURE_RUNS: String(runs),
      TORTURE_TRACE: trace,
    },
  });

if (!seed) say('200 shifts and 200 audits in a storm take about five minutes on four cores');
const codes = seed ? [play(seed, 1)] : [1, 51, 101, 151].map((first) => play(first, 50));
process.exitCode = Math.max(...(await Promise.all(codes)));
