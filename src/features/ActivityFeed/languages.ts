import { getDeviceLocales } from '@/platform/locale';

/**
 * What posts can be translated into, by the codes that the back end knows. The names are English in
 * every language of the app.
 */
const LANGUAGES = {
  af: 'Afrikaans',
  sq: 'Albanian',
  am: 'Amharic',
  ar: 'Arabic',
  hy: 'Armenian',
  az: 'Azerbaijani',
  bn: 'Bengali',
  bs: 'Bosnian',
  bg: 'Bulgarian',
  ca: 'Catalan',
  zh: 'Chinese',
  'zh-TW': 'Chinese (Traditional)',
  hr: 'Croatian',
  cs: 'Czech',
  da: 'Danish',
  'fa-AF': 'Dari',
  nl: 'Dutch',
  en: 'English',
  et: 'Estonian',
  fa: 'Farsi (Persian)',
  tl: 'Filipino, Tagalog',
  fi: 'Finnish',
  fr: 'French',
  // Goes without a name.
  'fr-CA': '',
  ka: 'Georgian',
  de: 'German',
  el: 'Greek',
  gu: 'Gujarati',
  ht: 'Haitian Creole',
  ha: 'Hausa',
  he: 'Hebrew',
  hi: 'Hindi',
  hu: 'Hungarian',
  is: 'Icelandic',
  id: 'Indonesian',
  ga: 'Irish',
  it: 'Italian',
  ja: 'Japanese',
  kn: 'Kannada',
  kk: 'Kazakh',
  ko: 'Korean',
  lv: 'Latvian',
  lt: 'Lithuanian',
  mk: 'Macedonian',
  ms: 'Malay',
  ml: 'Malayalam',
  mt: 'Maltese',
  mr: 'Marathi',
  mn: 'Mongolian',
  no: 'Norwegian',
  ps: 'Pashto',
  pl: 'Polish',
  pt: 'Portuguese (Brazil)',
  'pt-PT': 'Portuguese (Portugal)',
  pa: 'Punjabi',
  ro: 'Romanian',
  ru: 'Russian',
  sr: 'Serbian',
  si: 'Sinhala',
  sk: 'Slovak',
  sl: 'Slovenian',
  so: 'Somali',
  es: 'Spanish',
  'es-MX': 'Spanish (Mexico)',
  sw: 'Swahili',
  sv: 'Swedish',
  ta: 'Tamil',
  te: 'Telugu',
  th: 'Thai',
  tr: 'Turkish',
  uk: 'Ukrainian',
  ur: 'Urdu',
  uz: 'Uzbek',
  vi: 'Vietnamese',
  cy: 'Welsh',
} as const;

export type TTranslationLanguage = keyof typeof LANGUAGES;

const isSupported = (language?: string | null): language is TTranslationLanguage =>
  Object.hasOwn(LANGUAGES, language ?? '');

/**
 * The language that a post is offered in besides its own: the first that its reader prefers. None for
 * what is written in the reader's own language already.
 */
export function getLanguageToTranslate(
  postLanguage?: string | null,
): TTranslationLanguage | undefined {
  const locales = getDeviceLocales();
  const [own] = locales;
  if (!isSupported(postLanguage)) return undefined;
  if (own?.languageTag === postLanguage || own?.languageCode === postLanguage) return undefined;

  const isOther = (language: string): language is TTranslationLanguage =>
    isSupported(language) && language !== postLanguage;
  const tags = locales.map(({ languageTag }) => languageTag);
  const codes = locales.map(({ languageCode }) => languageCode);
  const code = codes.find(isOther);
  const tag = tags.find(isOther);
  if (!tag || !code) return code;
  return tags.indexOf(tag) <= codes.indexOf(code) ? tag : code;
}

export const getTranslatedFromText = (postLanguage: string) =>
  `Translated from ${isSupported(postLanguage) ? LANGUAGES[postLanguage] : ''}`;
