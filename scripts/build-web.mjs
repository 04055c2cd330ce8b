// `npm run build:web`: the web build for the local back end, in dist/web.
import { run } from './setup.mjs';

process.exitCode = await run('expo', ['export', '-p', 'web', '--output-dir', 'dist/web']);
