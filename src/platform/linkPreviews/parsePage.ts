import { isWebViewUrlString } from '@/utils/texts';
import type { TLinkPreview } from './types';

// Each passes over a text once, whatever a page may hold.
const TAGS = /<meta\s[^<>]*>/gi;
const ATTRIBUTES = /\s([\w-]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/g;
const TITLE = /<title[^<>]*>([^<]*)</i;

const ENTITIES: Partial<Record<string, string>> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: ' ',
};
const ENTITY = /&(?:#(\d{1,7})|#x([\da-f]{1,6})|([a-z]+));/gi;
const LAST_CHARACTER = 0x10ffff;

/** A text of the page as it is read: "Fish &amp; chips" is "Fish & chips". */
const readText = (text: string) =>
  text
    .replace(ENTITY, (entity, decimal, hex, name) => {
      if (name) return ENTITIES[name.toLowerCase()] ?? entity;
      const code = decimal ? Number(decimal) : Number.parseInt(hex, 16);
      return code <= LAST_CHARACTER ? String.fromCodePoint(code) : entity;
    })
    .replace(/\s+/g, ' ')
    .trim();

/** What the page's head says of it, by property. The first of several holds. */
function readProperties(html: string) {
  const properties = new Map<string, string>();
  for (const [tag] of html.matchAll(TAGS)) {
    const attributes = Object.fromEntries(
      [...tag.matchAll(ATTRIBUTES)].map(([, name = '', ...values]) => [
        name.toLowerCase(),
        readText(values.find((value) => value !== undefined) ?? ''),
      ]),
    );
    const { property, name, content } = attributes;
    const key = (property ?? name)?.toLowerCase();
    if (key && content && !properties.has(key)) properties.set(key, content);
  }
  return properties;
}

const toSize = (text?: string) => Number.parseInt(text ?? '', 10) || undefined;

function toAddress(path: string | undefined, page: string) {
  try {
    const address = new URL(path ?? '', page).href;
    return path && isWebViewUrlString(address) ? address : undefined;
  } catch {
    return undefined;
  }
}

/** The preview of a page, from its source. A page without a title has none. */
export function parsePage(html: string, address: string): TLinkPreview | undefined {
  const properties = readProperties(html);
  const read = (...names: string[]) =>
    names.map((name) => properties.get(name)).find((value) => value !== undefined);

  const title = read('og:title', 'twitter:title') ?? readText(TITLE.exec(html)?.[1] ?? '');
  if (!title) return undefined;
  const url = toAddress(read('og:image:secure_url', 'og:image', 'twitter:image'), address);
  return {
    title,
    description: read('og:description', 'twitter:description', 'description'),
    image: url
      ? {
          url,
          width: toSize(read('og:image:width')),
          height: toSize(read('og:image:height')),
        }
      : undefined,
  };
}
