import { piecesOf } from './pieces';
import type { TMarkedText } from './types';

/** Scripts that nearly always mean one language. Kana stands before Han: Japanese uses both. */
const scripts: readonly [string, RegExp][] = [
  ['ja', /[\p{Script=Hiragana}\p{Script=Katakana}]/u],
  ['zh', /\p{Script=Han}/u],
  ['ko', /\p{Script=Hangul}/u],
  ['th', /\p{Script=Thai}/u],
  ['el', /\p{Script=Greek}/u],
  ['he', /\p{Script=Hebrew}/u],
  ['hi', /\p{Script=Devanagari}/u],
  ['bn', /\p{Script=Bengali}/u],
  ['ta', /\p{Script=Tamil}/u],
  ['te', /\p{Script=Telugu}/u],
  ['ka', /\p{Script=Georgian}/u],
  ['hy', /\p{Script=Armenian}/u],
  ['am', /\p{Script=Ethiopic}/u],
];

/** Small words that are in nearly every sentence. */
const smallWords: readonly [string, string][] = [
  [
    'en',
    'the and is are to of for with you your we our this that in on it have be not will please',
  ],
  ['es', 'el la los las y es son de del para con que en un una por no su muy más hoy gracias está'],
  [
    'pt',
    'o os as e é são de do da para com que em um uma por não seu muito mais hoje obrigado está',
  ],
  [
    'fr',
    'le la les et est sont de du des pour avec que en un une nous vous pas votre très merci dans',
  ],
  [
    'de',
    'der die das und ist sind zu für mit dass ein eine wir ihr nicht sehr heute danke im auf den',
  ],
  [
    'it',
    'il lo gli e è sono di del della per con che in un una non noi molto più oggi grazie alla',
  ],
  [
    'nl',
    'de het en is zijn van voor met dat een wij jullie niet zeer vandaag bedankt op te in ook',
  ],
  ['pl', 'i jest są do dla z że w na nie się to bardzo dziś dziękuję jak od po ale już'],
  ['tr', 've bir bu için ile çok değil da de bugün teşekkürler en olarak var ne gibi daha'],
  ['ro', 'și este sunt de la pentru cu că în un o nu foarte astăzi mulțumesc din pe mai'],
  ['ru', 'и в на не что с для это мы вы как по но очень сегодня спасибо все к от за'],
  ['uk', 'і в на не що з для це ми ви як по але дуже сьогодні дякую всі до від за та є'],
  ['ar', 'في من على إلى و هذا هذه أن مع لا ما كل شكرا اليوم التي الذي عن'],
  ['fa', 'و در به از که این را با است برای آن ما شما نیست امروز ممنون'],
];

/**
 * The language of a text, as far as its script and its small words tell. Null when they don't: it is
 * then not offered for translation, which is better than out of a wrong language.
 */
export function languageOf(written: TMarkedText): string | null {
  const plain = piecesOf(written)
    .flatMap(({ type, text }) => (type === 'text' ? text : []))
    .join(' ');
  const ofScript = scripts.find(([, script]) => script.test(plain));
  if (ofScript) return ofScript[0];

  const words = plain.toLowerCase().match(/[\p{L}\p{M}]+/gu) ?? [];
  const [best, next] = smallWords
    .map(([language, list]) => {
      const known = new Set(list.split(' '));
      return { language, count: words.filter((word) => known.has(word)).length };
    })
    .sort((one, other) => other.count - one.count);
  return best && next && best.count >= 2 && best.count > next.count ? best.language : null;
}
