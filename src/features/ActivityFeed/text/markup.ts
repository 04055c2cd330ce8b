import { isLinkAllowed } from './links';
import { piecesOf } from './pieces';
import type { TMarkedText, TMention } from './types';

/*
 * The back end stores a text with tags: <a href="…"/> for a link, which the app writes, and
 * <mention id="…" title="…"/> for a name, which the back end puts where `coords` say.
 */

/** No tag reaches over the beginning of the next one, which also bounds the search in an odd text. */
const LINK_TAG = /<a (?:(?!<a ).)*?href="([^"]+)"(?:(?!<a ).)*?\/a?>/gi;
const MENTION_TAG = /<mention(?:(?!<mention|"\/>).)+"\/>/g;
/** Typed, such a tag is a text like any other, and names nobody: an invisible sign tells it apart. */
const TYPED_TAG = '<\u2060mention';
export const escapeTags = (text: string) => text.replaceAll('<mention', TYPED_TAG);
const MENTION_FIELDS = /id=\\?"([^"\\]+)\\?".+?title=\\?"(.+?)\\?"\/>$/;

/** A stored text as it is read, and where its links lead. */
export function readMarkup(content: string | null | undefined): TMarkedText & { links: string[] } {
  const links: string[] = [];
  const withoutLinkTags = (content ?? '').replace(LINK_TAG, (_tag, url: string) => {
    links.push(url);
    return url;
  });

  const mentions: TMention[] = [];
  let text = '';
  let end = 0;
  const readUpTo = (index?: number) =>
    withoutLinkTags.slice(end, index).replaceAll(TYPED_TAG, '<mention');
  for (const { 0: tag, index } of withoutLinkTags.matchAll(MENTION_TAG)) {
    const [, velmoraId, name] = MENTION_FIELDS.exec(tag) ?? [];
    if (!velmoraId || !name) continue;
    text += readUpTo(index);
    mentions.push({ start: text.length, name, velmoraId });
    text += name;
    end = index + tag.length;
  }
  return { text: text + readUpTo(), mentions, links };
}

/** What would end the tag too early. */
const escapeUrl = (url: string) => url.replace(/["<>]/g, encodeURIComponent);

/** A written text as the back end takes it. Links to other domains stay plain text. */
export function toMarkup(written: TMarkedText, domains: readonly string[]) {
  let content = '';
  const mentions: { name: string; velmoraId: string; coords: [number, number] }[] = [];
  for (const piece of piecesOf(written)) {
    const { length } = content;
    if (piece.type === 'mention') {
      const { text: name, velmoraId } = piece;
      mentions.push({ name, velmoraId, coords: [length, length + name.length] });
    }
    content +=
      piece.type === 'link' && isLinkAllowed(piece.url, domains)
        ? `<a href="${escapeUrl(piece.url)}"/>`
        : escapeTags(piece.text);
  }
  if (content === written.text) return { content, mentions };

  const blanks = content.length - content.trimStart().length;
  return {
    content: content.trim(),
    mentions: mentions.map(({ coords: [start, end], ...mention }) => ({
      ...mention,
      coords: [start - blanks, end - blanks],
    })),
  };
}
