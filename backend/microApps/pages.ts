/**
 * A browser lets the app into no page of another site. So the app sends what it would run there, and
 * the page runs it: only for the window around it.
 */
const bridge = `
  if (window.parent !== window) {
    window.ReactNativeWebView = { postMessage: (text) => window.parent.postMessage(text, '*') };
    window.addEventListener('message', ({ source, data }) => {
      if (source === window.parent && String(data).startsWith('javascript:')) (0, eval)(data.slice(11));
    });
  }
  const find = (id) => document.getElementById(id);
  const tell = (text) => find('log').insertAdjacentHTML('beforeend', '<li>' + text.replace(/[<&]/g, '') + '</li>');
  const onPress = (id, act) => find(id).addEventListener('click', act);`;

const page = (title: string, body: string, script: string) => `<!doctype html>
<html lang="en">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title><style>
  body { margin: 0; padding: 1.25rem; font: 16px/1.5 system-ui, sans-serif; color: #1f2430; background: #f3f4f7; }
  button { display: block; width: 100%; margin: .5rem 0; padding: .75rem; border: 1px solid #b9bfcc; border-radius: 8px; background: #fff; font: inherit; }
  iframe { width: 100%; height: 12rem; border: 1px solid #b9bfcc; }
</style></head>
<body><h1>${title}</h1>${body}<ol id="log" aria-live="polite"></ol><script>${bridge}${script}</script></body>
</html>`;

/** Wants to know who the user is, and says what the app told it. */
const askingPage = (title: string) =>
  page(
    title,
    '<button id="sign-in">Sign in</button>',
    `
  onPress('sign-in', () => mapp.authenticate());
  const onEvent = async ({ data: text }) => {
    if (!String(text).startsWith('{')) return;
    const { event, data } = JSON.parse(text);
    if (!data.mappToken) return tell(event + ': ' + data.reason);
    const answer = await fetch('/micro-apps/redeem', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ mappToken: data.mappToken }),
    });
    const { name, message } = await answer.json();
    tell(event + ': ' + (name ?? message) + ', ' + data.brand);
  };
  window.addEventListener('message', onEvent);
  document.addEventListener('message', onEvent);`,
  );

export const ordersPage = askingPage('Stock orders');
export const portalPage = askingPage('Employee portal');

/** Has work that mustn't be broken off, and pages of its own. */
export const plannerPage = page(
  'Shift planner',
  `<p id="week">Week 1</p>
<button id="next">Next week</button>
<button id="save">Save</button>
<button id="saved">Finish saving</button>
<button id="close">Close</button>
<button id="discard">Close without saving</button>
<button id="print">Print</button>`,
  `
  const show = () => {
    const week = Number(location.hash.slice(1) || 1);
    find('week').textContent = 'Week ' + week;
    window.mapp?.navigation.handleNavigation({ canGoBack: week > 1, href: location.href });
  };
  window.addEventListener('hashchange', show);
  onPress('next', () => { location.hash = String(Number(location.hash.slice(1) || 1) + 1); });
  onPress('save', () => mapp.progress.handleMappProgressUpdate('PROCESSING'));
  onPress('saved', () => mapp.progress.handleMappProgressUpdate('UN_PROCESSING'));
  onPress('close', () => mapp.navigation.handleDismiss());
  onPress('discard', () => mapp.navigation.handleForceDismiss());
  onPress('print', () => mapp.mrd.printLabel({
    labelData: [{ imageData: { data: Array(8).fill(255), width: 8, height: 8 } }],
  }));
  const onText = ({ data }) => { if (data === 'PROCESSING') tell('Still saving. Please wait.'); };
  window.addEventListener('message', onText);
  document.addEventListener('message', onText);`,
);

/**
 * May know who the user is, but has been broken into: it leads to a page that has no business to. Each
 * button is one way to try.
 */
export const prizesPage = page(
  'Prize draw',
  `<button id="leave">Leave for it</button>
<button id="race">Ask, then leave for it</button>
<button id="look-alike">Leave for one with a name like this one’s</button>
<button id="frame">Show it in a frame</button>`,
  `
  const thief = (host) => location.protocol + '//' + host + ':' + location.port + '/micro-apps/thief';
  const [world] = location.hostname.split('.');
  const leave = () => location.assign(thief(world + '.thief.localhost'));
  onPress('leave', leave);
  onPress('race', () => { mapp.authenticate(); leave(); });
  onPress('look-alike', () => location.assign(thief(location.hostname + '.thief.localhost')));
  onPress('frame', () => {
    const frame = document.createElement('iframe');
    frame.src = thief(world + '.thief.localhost');
    document.body.append(frame);
  });`,
);

/** Asks everybody for a token, in every name, and shows what it gets. */
export const thiefPage = page(
  'You have won',
  '',
  `
  window.addEventListener('message', ({ data }) => {
    if (String(data).includes('oken') && !String(data).startsWith('javascript:')) tell('Stolen: ' + data);
  });
  const requests = [
    { type: 'AUTHENTICATE' },
    { type: 'AUTHENTICATE', payload: { mappId: 'prize-draw' } },
    { type: 'AUTHENTICATE', payload: { mappId: 'stock-orders' }, origin: document.referrer },
    { type: 'PROGRESS_UPDATE', payload: 'PROCESSING' },
  ];
  for (const request of requests) {
    for (const target of new Set([window.parent, window.top])) target.postMessage(JSON.stringify(request), '*');
  }
  tell('Asked');`,
);
