/**
 * Notes each key given to translate, then imports the features module, so any text translated
 * during loading turns up in a list that must be empty.
 */
const mockTranslated: string[] = [];
jest.mock('@/i18n/translate', () => {
  const actual = jest.requireActual<typeof import('@/i18n/translate')>('@/i18n/translate');
  const translate: typeof actual.translate = (key, options) => {
    mockTranslated.push(key);
    return actual.translate(key, options);
  };
  return { ...actual, translate };
});

it('says nothing while it is loaded: the language and the brand of the user come later', async () => {
  await import('./features');
  expect(mockTranslated).toEqual([]);
}, 60_000);
