// `npm run build:web`: the web build for the local back end, in dist/web.
import { buildWeb } from './setup.mjs';

process.exitCode = await buildWeb();
