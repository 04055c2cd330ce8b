import { catalogue, translate } from '@/i18n/translate';

function makeTranslator(locale: string) {
  const t: typeof translate = (...args) => translate(...args);
  return { locale, translate: t, t };
}

let translator = makeTranslator(catalogue.locale);

/**
 * The translation function. It is another one after a change of language, so that what is memoised
 * on it is drawn again.
 */
export function useTranslator() {
  if (translator.locale !== catalogue.locale) translator = makeTranslator(catalogue.locale);
  return translator;
}
