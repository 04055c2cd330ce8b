// `npm run odd`: every call of every screen, answered in every odd way. `npm run odd history` plays
// the screens of that name, and tells what their users see; one or more words behind it pick cases:
// `npm run odd history null`. What the app can't tell apart is tried once, unless words ask for it.
import { environment, run, say } from './setup.mjs';

const [screen, ...words] = process.argv.slice(2);
const env = {
  ...environment,
  // Left to itself, each process would take 4 GB before it tidied up.
  NODE_OPTIONS: '--max-old-space-size=2400',
  ODD_CASES: words.join(' ') || 'all',
  ...(screen && { ODD_TELL: 'yes' }),
};
const names = screen ? ['-t', screen] : [];
if (!screen) say('3,800 odd answers on 126 screens take a quarter of an hour on eight quiet cores');
say('Each screen says when it is done; what is wrong with it stands under its file');
process.exitCode = await run('jest', ['play/oddAnswers', '--silent', ...names], { env });
