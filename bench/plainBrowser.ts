import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { extname } from 'node:path';
import { text } from 'node:stream/consumers';

/** A page to open, what to press there once it can be seen, and what the press brings. */
export type TStart = { url: string; button: string; answer?: string };

/**
 * In milliseconds since the page was asked for, and in bytes: the first press that has acted, and what
 * it brought.
 */
export type TStartReading = { pressed: number; answered: number; script: number };

/** Between two pages, so that neither disturbs the other. */
const PAUSE = 700;
/** A busy machine takes several seconds for a page. */
const PATIENCE = 15_000;

const TYPES: Readonly<Record<string, string>> = {
  '.js': 'text/javascript',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
};

/** Runs in the page. Presses as soon as there is something to press, and again when that was in vain. */
function measureStart({ button, answer }: TStart) {
  const find = (path: string) => {
    const found = document.evaluate(path, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
    for (let index = 0; index < found.snapshotLength; index += 1) {
      const element = found.snapshotItem(index);
      if (element instanceof HTMLElement && element.checkVisibility()) return element;
    }
    return undefined;
  };
  const tell = async (pressed: number, answered: number) => {
    const script = performance
      .getEntriesByType('resource')
      .filter((entry) => entry instanceof PerformanceResourceTiming)
      .filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd <= answered)
      .reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0);
    const body = JSON.stringify({ pressed, answered, script });
    const next = await fetch('/reading', { method: 'POST', body });
    location.replace(await next.text());
  };
  const IN_VAIN = 1000;
  let pressed = 0;
  const look = () => {
    const now = performance.now();
    // Before another press, which would be taken for the one that has acted.
    if (pressed && (!answer || find(answer))) {
      void tell(pressed, now);
      return;
    }
    const target = find(button);
    if (target && (!pressed || now - pressed > IN_VAIN)) {
      pressed = now;
      target.click();
    }
    requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

/**
 * Serves a build, and measures its start in a browser that nobody looks into: with a debugger attached
 * it reads every script twice. The pages measure themselves, and tell the server that they come from.
 * Those whose host begins with "bare" or "least" belong to the builds that the app is held against.
 */
export function servePages(port: number) {
  let starts: readonly TStart[] = [];
  let readings: TStartReading[] = [];
  const next = `http://localhost:${port}/next`;

  const server = createServer(async (request, response) => {
    const { hostname, pathname, search } = new URL(`http://${request.headers.host}${request.url}`);
    const build = `dist/${/^(bare|least)/.exec(hostname)?.[0] ?? 'web'}`;
    const start = starts[readings.length];
    if (pathname === '/reading') {
      readings.push(JSON.parse(await text(request)));
      response.end(next);
    } else if (extname(pathname)) {
      response.setHeader('content-type', TYPES[extname(pathname)] ?? 'application/octet-stream');
      response.setHeader('cache-control', 'max-age=31536000, immutable');
      response.end(readFileSync(build + pathname));
    } else {
      response.setHeader('content-type', 'text/html');
      response.setHeader('cache-control', 'no-store');
      const address = JSON.stringify(`${start?.url}?measured`);
      const goOn = `<script>setTimeout(() => location.replace(${address}), ${PAUSE})</script>`;
      const meter = `<script>(${measureStart})(${JSON.stringify(start)})</script>`;
      const page = readFileSync(`${build}/index.html`, 'utf8');
      if (pathname !== '/next') response.end(search ? page.replace('<head>', `$&${meter}`) : page);
      else if (start) response.end(goOn);
      else {
        response.end();
        server.emit('measured');
      }
    }
  }).listen(port);

  return {
    /** Opens the pages one after the other. */
    async measure(pages: readonly TStart[], browser: string, profile: string) {
      starts = pages;
      readings = [];
      const options = ['--headless=new', '--no-sandbox', '--no-first-run', '--window-size=400,800'];
      const own = ['--password-store=basic', '--use-mock-keychain', `--user-data-dir=${profile}`];
      const open = spawn(browser, [...options, ...own, next], { stdio: 'ignore' });
      try {
        const signal = AbortSignal.timeout((starts.length + 2) * PATIENCE);
        await once(server, 'measured', { signal });
      } finally {
        open.kill();
        await once(open, 'exit');
      }
      return readings;
    },

    close() {
      server.close();
      server.closeAllConnections();
    },
  };
}
