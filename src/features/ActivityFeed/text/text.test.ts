/*
 * Checks the text functions without a screen, from single edits to the stored markup. The random
 * test makes each change twice, with the functions and in a simple model of marked characters, and
 * compares the two after every step. The result then goes through toMarkup, store and readMarkup
 * and has to name the same people. The tables and single cases behind it pin down exact results
 * for odd tags, foreign hosts, limits and cut names.
 */
import { createRandom } from '@play/torture/random';
import { editText, limitText, mentionUser, readNameBeginning, takeTips } from './editing';
import { languageOf } from './language';
import { isLinkAllowed, linksOf } from './links';
import { readMarkup, toMarkup } from './markup';
import { cutPieces, piecesOf } from './pieces';
import type { TMarkedText } from './types';

const domains = ['velmora.test'];
const ana = { velmoraId: '7', firstName: 'Ana', lastName: 'Diaz' };
const plain = (text: string): TMarkedText => ({ text, mentions: [] });

/** What the back end keeps: a tag in the place of each name. */
const store = ({ content, mentions }: ReturnType<typeof toMarkup>) =>
  mentions.reduceRight((text, { name, velmoraId, coords: [start, end] }) => {
    // Coordinates count in the content without mention tags. With the last name replaced first,
    // the longer tags don't shift the ones still to come.
    expect(text.slice(start, end)).toBe(name);
    return `${text.slice(0, start)}<mention id="${velmoraId}" title="${name}"/>${text.slice(end)}`;
  }, content);

/** A row of characters, each of which knows its mention. */
class Model {
  /**
   * Which mention a unit belongs to is told by the object itself, not by its id, so two mentions
   * of one person stay apart.
   */
  cells: { unit: string; of?: { velmoraId: string } }[] = [];

  replace(start: number, end: number, inserted: string, of?: { velmoraId: string }) {
    const touched = new Set(this.cells.slice(start, end).map((cell) => cell.of));
    const outer = this.cells[start - 1]?.of;
    // An insertion within a name covers no cell. The same mention on both sides of the gap shows
    // that it is hit all the same.
    if (outer && outer === this.cells[end]?.of) touched.add(outer);
    // Only a change that shortens the text takes the rest of a touched name away. Otherwise, and
    // when a mention is put in, that rest stays as plain text.
    const isDeletion = !of && inserted.length < end - start;
    const rest = (from: number, to?: number) =>
      this.cells.slice(from, to).flatMap((cell) => {
        if (!cell.of || !touched.has(cell.of)) return cell;
        return isDeletion ? [] : { unit: cell.unit };
      });
    const added = inserted.split('').map((unit) => ({ unit, of }));
    this.cells = [...rest(0, start), ...added, ...rest(end)];
  }

  get marked(): TMarkedText {
    const textOf = (cells: typeof this.cells) => cells.map(({ unit }) => unit).join('');
    return {
      text: textOf(this.cells),
      mentions: [...new Set(this.cells.flatMap(({ of }) => of ?? []))].map((of) => ({
        start: this.cells.findIndex((cell) => cell.of === of),
        name: textOf(this.cells.filter((cell) => cell.of === of)),
        velmoraId: of.velmoraId,
      })),
    };
  }
}

/** Few letters and equal names: texts alone don't tell which of two was deleted. */
const words = [
  'a',
  'z',
  'A',
  ' ',
  '\n',
  'Ana',
  '👩‍🍳',
  '🇧🇷',
  'é',
  'שלום ',
  'ありがとう',
  ' https://velmora.test/a',
];
const users = [
  ana,
  { ...ana, velmoraId: '8' },
  { velmoraId: '9', firstName: '👩‍🍳', lastName: 'عمر' },
];

it.each([1, 2, 3, 4])(
  'keeps who is mentioned through every edit, to the back end and back (run %i)',
  (seed) => {
    const { chance, pick, within } = createRandom(seed);
    const model = new Model();
    let written = plain('');
    for (let step = 0; step < 1000; step++) {
      const { text } = written;
      const start = within(0, text.length);
      const end = chance(0.6) ? start : Math.min(text.length, start + within(1, 12));
      if (chance(0.2)) {
        const user = pick(users) ?? ana;
        written = mentionUser(written, { start, end }, user);
        model.replace(start, end, `${user.firstName} ${user.lastName}`, { ...user });
        const behind = written.text.length - text.length + end;
        // mentionUser also puts a blank behind the name, and `behind` is the position after it, so
        // the model's blank goes in one place earlier.
        model.replace(behind - 1, behind - 1, ' ');
      } else {
        const isBackspace = start === end && chance(text.length / 150);
        const from = isBackspace ? Math.max(0, start - 1) : start;
        const inserted = isBackspace || chance(0.2) ? '' : (pick(words) ?? '');
        const after = text.slice(0, from) + inserted + text.slice(end);
        // A backspace at the beginning changes nothing, nor does a range typed over with itself.
        // editText then keeps the mentions, so the model must keep its own.
        if (after !== text) model.replace(from, end, inserted);
        // The selection is the one before the change: with a backspace the lost character lies in
        // front of it, and editText has to find that out from the texts.
        written = editText(written, after, { start, end });
      }
      expect(written).toMatchObject(model.marked);

      const pieces = piecesOf(written);
      expect(pieces.map((piece) => piece.text).join('')).toBe(written.text);
      const hasLink = linksOf(written, domains).allowed.length > 0;
      const { text: read, mentions } = readMarkup(store(toMarkup(written, domains)));
      // With a link tag the content differs from the text, and toMarkup then trims it. Without
      // one, these words come back with their outer blanks.
      expect(read).toBe(hasLink ? written.text.trim() : written.text);
      expect(mentions.map(({ velmoraId }) => velmoraId)).toEqual(
        written.mentions.map(({ velmoraId }) => velmoraId),
      );
    }
  },
);

// Each row is a text, its allowed links and its blocked ones. A Japanese letter may stand right
// before a link, a Latin one may not. The bracket pair in a_(b) belongs to the address, the
// bracket around it doesn't. What stands before an "@" is no host, and the URL parser reads a
// backslash as a slash, so the host in both of those rows is evil.test.
it.each([
  ['詳細はhttps://shop.velmora.test。ぜひ', ['https://shop.velmora.test'], []],
  ['http://velmora.test HTTPS://velmora.test velmora.test xhttps://velmora.test https:// ', [], []],
  [
    'On https://velmora.test. (See https://velmora.test/a_(b)), or “https://velmora.test/?c=1,2”…',
    ['https://velmora.test', 'https://velmora.test/a_(b)', 'https://velmora.test/?c=1,2'],
    [],
  ],
  ['https://notvelmora.test', [], ['https://notvelmora.test']],
  ['https://velmora.test@evil.test', [], ['https://velmora.test@evil.test']],
  ['https://evil.test\\.velmora.test', [], ['https://evil.test\\.velmora.test']],
])('finds the links of %p', (text, allowed, blocked) => {
  expect(linksOf(plain(text), domains)).toEqual({ allowed, blocked });
  expect(linksOf(plain(text), ['']).allowed).toEqual([]);
});

it.each(['http', 'javascript', 'otherapp'])(
  'follows no %s link of a tag that was typed',
  (scheme) => {
    // The host is an allowed one, so the scheme alone decides. readMarkup returns the address
    // whatever its scheme is.
    const { links } = readMarkup(`<a href="${scheme}://velmora.test/a"/>`);
    expect(links.map((url) => isLinkAllowed(url, domains))).toEqual([false]);
  },
);

it('ends no tag within an address, and moves the names behind it', () => {
  const text = '  See https://velmora.test/"/><b> Ana Diaz ';
  // Four escaped signs lengthen the address from 27 to 35 characters, which makes its tag 47 long.
  // The name then starts at 6 + 47 + 1 = 54, and at 52 once the two blanks in front are trimmed.
  const written = { text, mentions: [{ start: 34, name: 'Ana Diaz', velmoraId: '7' }] };
  expect(toMarkup(written, domains)).toEqual({
    content: 'See <a href="https://velmora.test/%22/%3E%3Cb%3E"/> Ana Diaz',
    mentions: [{ name: 'Ana Diaz', velmoraId: '7', coords: [52, 60] }],
  });
});

it('names nobody whose tag was typed', () => {
  const typed = '<mention id="7" title="Ana Diaz"/> said so';
  const written = mentionUser(
    plain(`${typed} @`),
    { start: typed.length + 1, end: typed.length + 2 },
    ana,
  );
  const { text, mentions } = readMarkup(store(toMarkup(written, domains)));
  expect(text.trim()).toBe(written.text.trim());
  expect(mentions).toMatchObject([{ name: 'Ana Diaz', start: text.lastIndexOf('Ana') }]);
});

it('reads the tags of other apps, and leaves what only looks like one', () => {
  const link = '<a class="x" href="https://velmora.test/a">here</a>';
  const escaped = '<mention id=\\"7\\" title=\\"Ana "A" Diaz\\"/>';
  // The first name starts at 32: an address of 22 characters, a blank, and 9 for the "<mention "
  // that begins no whole tag. A tag without a title stays text, as does a link with an empty
  // address.
  expect(
    readMarkup(`${link} <mention ${escaped}${escaped}, <mention id="7"/> <a href=""/>`),
  ).toEqual({
    text: 'https://velmora.test/a <mention Ana "A" DiazAna "A" Diaz, <mention id="7"/> <a href=""/>',
    mentions: [
      { start: 32, name: 'Ana "A" Diaz', velmoraId: '7' },
      { start: 44, name: 'Ana "A" Diaz', velmoraId: '7' },
    ],
    links: ['https://velmora.test/a'],
  });
  // Anybody can post these, and everybody's list would wait for them.
  const odd = ['<a href="a" ', '<mention id="a" ', 'title="b" '].map((tag) => tag.repeat(2000));
  expect(readMarkup(odd.join('')).text).toBe(odd.join(''));
});

it('shows the beginning of a text with whole characters, names and links as far as they reach', () => {
  // The emoji is 5 units long, so a limit of 4 leaves nothing of it. With 9, its piece uses 6 and
  // 3 are left for the name.
  const written = mentionUser(plain('👩‍🍳 @'), { start: 6, end: 7 }, ana);
  const cut = (length: number) => cutPieces(piecesOf(written), length).map(({ text }) => text);
  expect([4, 5, 9, 40].map(cut)).toEqual([
    [],
    ['👩‍🍳'],
    ['👩‍🍳 ', 'Ana'],
    ['👩‍🍳 ', 'Ana Diaz', ' '],
  ]);
  expect(cutPieces(piecesOf(plain('https://velmora.test/a')), 10)).toEqual([
    { type: 'link', text: 'https://ve', url: 'https://velmora.test/a' },
  ]);
});

it('cuts what is too long, without its first blanks, and a mention there', () => {
  // The text has 19 characters, 3 of them leading blanks that don't count. A limit of 16 allows
  // all 19, one of 14 allows 17: the name loses its last letter and is no mention any more.
  const written = mentionUser(plain('   1234567@'), { start: 10, end: 11 }, ana);
  expect(limitText(written, 16)).toBe(written);
  expect(limitText(written, 14)).toEqual(plain('   1234567Ana Dia'));
});

it.each([
  ['@', ''],
  ['@an', 'an'],
  ['@Ana D', 'Ana D'],
  ['@ ', undefined],
  ['@an\n', undefined],
  ['@a@', undefined],
  ['', undefined],
])('reads the name that begins with %p', (typed, name) => {
  expect(readNameBeginning(`a@b ${typed}`, { start: 4, end: 4 + typed.length })).toBe(name);
});

it('takes the references to tips out of a text, each tip once', () => {
  // The name moves from 46 to 21, as two references of 10 characters and one of 8 shrink to a
  // blank each. An id needs a digit first and at least one more character, so the other two stay.
  const written = mentionUser(
    plain('[tip:12ab]x[TIP:34] [tip:12ab][tip:1][tip:a1] @'),
    { start: 46, end: 47 },
    ana,
  );
  expect(takeTips(written)).toEqual({
    written: {
      text: ' x   [tip:1][tip:a1] Ana Diaz ',
      mentions: [{ start: 21, name: 'Ana Diaz', velmoraId: '7' }],
    },
    tipIds: ['12ab', '34'],
  });
});

// Kana decide for Japanese although that row has Han signs too. Words within an address don't
// count, which leaves the row with the link without a language.
it.each([
  ['Please clean the fryer and check the oil', 'en'],
  ['Hoy hay que limpiar la freidora, gracias', 'es'],
  ['Bitte nicht vergessen: die Fritteuse ist zu reinigen', 'de'],
  ['フライヤーを掃除してください', 'ja'],
  ['Сегодня все на кухню', 'ru'],
  ['OK https://velmora.test/the/and/is 👍', null],
  ['', null],
])('tells the language of %p', (text, language) => {
  expect(languageOf(plain(text))).toBe(language);
});
