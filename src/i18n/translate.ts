/** The texts of one language: whole keys ("mobile.common.ok") to texts. */
export type TTexts = Readonly<Record<string, string>>;

export const ENGLISH_LANGUAGE = 'en';

/**
 * What `translate` reads. The translation manager changes it; the built-in texts are given to it
 * when the app's modules load, so that every text can be shown from the first moment.
 */
export const catalogue: {
  locale: string;
  tables: Readonly<Record<string, TTexts>>;
  builtInTexts: TTexts;
  brandTexts: TTexts | undefined;
} = { locale: ENGLISH_LANGUAGE, tables: {}, builtInTexts: {}, brandTexts: undefined };

/** Those of the features come when their code does. What the device has of them is newer. */
export function addBuiltInTexts(...texts: readonly TTexts[]) {
  catalogue.builtInTexts = Object.assign({}, catalogue.builtInTexts, ...texts);
  const { builtInTexts, tables } = catalogue;
  const english = { ...builtInTexts, ...tables[ENGLISH_LANGUAGE] };
  catalogue.tables = { ...tables, [ENGLISH_LANGUAGE]: english };
}

const textOf = (texts: TTexts | undefined, key: string) =>
  texts && Object.hasOwn(texts, key) ? texts[key] : undefined;

// A few texts close a placeholder with one brace only.
const PLACEHOLDER = /\{\{\s*([^{}\s]+)\s*\}\}?/g;

/** Fills "{{name}}" placeholders. `defaultValue` is shown when the current language lacks the key. */
export type TTranslateOptions = { defaultValue?: string } & Record<string, unknown>;

/** One that is put together must fit some text; a string that comes from elsewhere always does. */
type TFitting<Key extends string> = [Key] extends [TTextKey]
  ? Key
  : Key extends unknown
    ? Extract<TTextKey, Key> extends never
      ? never
      : Key
    : never;

/** The text of a key in the current language, else the brand's, else the English one. */
export function translate<Key extends string>(
  key: TFitting<Key>,
  options: TTranslateOptions = {},
): string {
  const text =
    textOf(catalogue.tables[catalogue.locale], key) ??
    options.defaultValue ??
    (textOf(catalogue.brandTexts, key) || textOf(catalogue.builtInTexts, key) || key);
  // Most texts have none, and this runs for every text of every drawing.
  if (!text.includes('{{')) return text;
  return text.replace(PLACEHOLDER, (_, name: string) => String(options[name] ?? ''));
}

export const t = translate;
