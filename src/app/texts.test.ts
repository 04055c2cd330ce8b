import { allTexts } from './texts';

it('has each text in one place, and none empty', () => {
  const entries = allTexts.flatMap((texts) => Object.entries<string>(texts));
  const keys = entries.map(([key]) => key);
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
  expect(entries.filter(([, text]) => !text)).toEqual([]);
});
