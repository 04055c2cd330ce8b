/*
 * Draws a fixed stack of notices in the page from the full list it is given on each call. The
 * container is made once and kept in the module. Clicks only pass a notice's id to `tap` or
 * `dismiss`; the notice goes away when the caller draws again without it.
 */
import type { TNotice } from './types';

type TAct = (id: string) => void;

const STYLES = {
  list: 'position:fixed;z-index:2147483647;top:8px;left:50%;transform:translateX(-50%);width:min(420px,calc(100vw - 16px));display:grid;gap:8px',
  notice:
    'display:flex;align-items:center;border-radius:16px;background:#fff;box-shadow:0 4px 24px rgb(0 0 0 / 30%);font:14px/20px Roboto,sans-serif;color:#000',
  text: 'flex:1;min-width:0;min-height:56px;padding:8px 16px;border:0;background:none;font:inherit;color:inherit;text-align:start;cursor:pointer;overflow-wrap:anywhere',
  title: 'display:block;font-weight:700',
  close:
    'width:48px;height:48px;border:0;background:none;font:20px/1 sans-serif;color:inherit;cursor:pointer',
};

/**
 * Text is set as `textContent`, so markup in a message shows as plain characters.
 */
function element(name: string, style: string, text?: string) {
  const made = document.createElement(name);
  made.style.cssText = style;
  if (text !== undefined) made.textContent = text;
  return made;
}

function drawNotice({ id, title, body }: TNotice, tap: TAct, dismiss: TAct) {
  const notice = element('div', STYLES.notice);
  notice.role = 'alert';
  const text = element('button', STYLES.text);
  text.dataset.testid = 'PushNotice';
  // `||` replaces an empty title as well as a missing one. `append` adds the body as a text node,
  // so it isn't parsed as markup either.
  text.append(element('span', STYLES.title, title || 'Missing notification title'), body ?? '');
  text.onclick = () => tap(id);
  const close = element('button', STYLES.close, '×');
  close.ariaLabel = 'Dismiss';
  close.onclick = () => dismiss(id);
  notice.append(text, close);
  return notice;
}

let list: HTMLElement | undefined;

/** Draws them over the page, as the phone's system would over the app. Without a page nothing is drawn. */
export function drawNotices(notices: readonly TNotice[], tap: TAct, dismiss: TAct) {
  if (!globalThis.document?.body) return;
  if (!list) {
    list = element('div', STYLES.list);
    document.body.append(list);
  }
  // Replaces all the cards, so an empty list clears them while the container stays.
  list.replaceChildren(...notices.map((notice) => drawNotice(notice, tap, dismiss)));
}
