/*
 * Builds the sign-in pages as complete HTML strings. Each page is put together with the `html`
 * tag, which escapes plain strings and leaves `Markup` as it is, and `page` finally unwraps the
 * result to text. Whether a value is a string or `Markup` therefore decides how it is inserted.
 */
import { PASSWORD, type Person } from '../people/data.ts';

const escapes: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};
/**
 * Marks text that is already HTML. Wrapping a value from outside in it would skip the escaping.
 */
class Markup {
  readonly text: string;
  constructor(text: string) {
    this.text = text;
  }
}
type Part = string | Markup | readonly Markup[];
/**
 * A name such as `a<b` comes out as `a&lt;b`. Lists are joined without a separator, because an
 * array put straight into a template would get commas between its entries.
 */
const toMarkup = (part: Part): string =>
  typeof part === 'string'
    ? part.replace(/[&<>"']/g, (sign) => escapes[sign] ?? sign)
    : part instanceof Markup
      ? part.text
      : part.map(({ text }) => text).join('');

/** Every inserted text is escaped; only other markup goes in as it is. */
const html = (fixed: TemplateStringsArray, ...parts: Part[]) =>
  new Markup(String.raw({ raw: fixed }, ...parts.map(toMarkup)));

/** JSON that can stand inside a script element. */
const script = (value: unknown) => new Markup(JSON.stringify(value).replaceAll('<', '\\u003c'));

const style = html`<style>
  :root { color-scheme: light; font: 16px/1.5 system-ui, sans-serif; color: #1f2430; }
  body { margin: 0; background: #f3f4f7; }
  main { max-width: 26rem; margin: 0 auto; padding: 2rem 1.25rem 3rem; }
  h1 { font-size: 1.5rem; margin: 0 0 .25rem; }
  h2 { font-size: .875rem; margin: 2rem 0 .5rem; color: #5b6475; }
  p { margin: 0 0 1rem; color: #5b6475; }
  form.card, ul { background: #fff; border: 1px solid #dfe2e9; border-radius: 12px; }
  form.card { padding: 1.25rem; display: grid; gap: .375rem; }
  label { font-weight: 600; font-size: .875rem; }
  input { font: inherit; padding: .625rem .75rem; border: 1px solid #b9bfcc; border-radius: 8px; margin-bottom: .625rem; }
  button { font: inherit; cursor: pointer; }
  #submit { padding: .75rem; border: 0; border-radius: 8px; background: #1b5fc1; color: #fff; font-weight: 600; }
  #submit:hover { background: #164fa1; }
  [role=alert] { margin: 0 0 .5rem; padding: .625rem .75rem; border-radius: 8px; background: #fdecea; color: #9c1c12; }
  ul { list-style: none; margin: 0; padding: 0; overflow: hidden; }
  li + li { border-top: 1px solid #eceef3; }
  li button { width: 100%; padding: .75rem 1rem; border: 0; background: none; text-align: left; color: inherit; }
  li button:hover { background: #f6f8fc; }
  li span { display: block; font-size: .875rem; color: #5b6475; }
</style>`;

/**
 * The title is a plain string and gets escaped; the body has to be `Markup` already.
 */
const page = (title: string, body: Markup) =>
  html`<!doctype html>
<html lang="en">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>${style}</head>
<body><main>${body}</main></body>
</html>`.text;

export type LoginForm = { userName?: string; parentOrigin?: string; message?: string };

/**
 * Neither form has an action, so both post to the address of the page itself, and the query with
 * the authorize parameters comes along. In the second form the pressed button supplies the user
 * name, and a hidden field the password. The script fills `parentOrigin` only while it is empty:
 * after a failed attempt the referrer is the login page itself, so the origin from the first load
 * has to be carried through the form.
 */
export const loginPage = (
  people: readonly Person[],
  { userName = '', parentOrigin = '', message }: LoginForm,
) =>
  page(
    'Velmora SSO',
    html`<h1>Velmora</h1>
<p>Sign in to the local back end.</p>
<form method="post" class="card">
  ${message ? html`<div role="alert">${message}</div>` : ''}
  <input type="hidden" name="parentOrigin" value="${parentOrigin}">
  <label for="userId">User name</label>
  <input id="userId" name="userId" value="${userName}" autocomplete="username" autocapitalize="none">
  <label for="password">Password</label>
  <input id="password" name="password" type="password" autocomplete="current-password">
  <button id="submit" type="submit">Sign in</button>
</form>
<h2>Or go on as</h2>
<form method="post">
  <input type="hidden" name="parentOrigin" value="${parentOrigin}">
  <input type="hidden" name="password" value="${PASSWORD}">
  <ul>${people.map(
    ({ userName: name, profile, about }) =>
      html`<li><button name="userId" value="${name}">${profile.firstName} ${profile.lastName}<span>${about}</span></button></li>`,
  )}</ul>
</form>
<script>
  // In a frame the page that holds it gets the result, so remember which one that is.
  if (window.parent !== window && document.referrer) {
    for (const field of document.getElementsByName('parentOrigin')) {
      field.value ||= new URL(document.referrer).origin;
    }
  }
</script>`,
  );

/** A frame can't open the app's links, so the page around it gets the link. */
export const handOverPage = (link: string, parentOrigin: string) =>
  page(
    'Submit Form',
    html`<p>Signing in…</p><script>window.parent.postMessage(${script(link)}, ${script(parentOrigin)})</script>`,
  );

/**
 * The reason may repeat text from the request; as a plain string it is escaped.
 */
export const refusalPage = (reason: string) =>
  page('Velmora SSO', html`<h1>This login link doesn’t work</h1><p>${reason}</p>`);
