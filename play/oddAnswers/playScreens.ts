import { casesOf, playBadDay, playGoodDay, type TCase } from './play';
import type { TScreen } from './steps';

/** Which cases to play: all, those with these words in their name, or only the brief ones. */
const { ODD_CASES, ODD_TELL } = process.env;

const isWanted = ({ name, isRepeated }: TCase, { brief = [] }: TScreen) => {
  if (!ODD_CASES) return brief.includes(name);
  return ODD_CASES === 'all' ? !isRepeated : name.includes(ODD_CASES);
};

const report = (line: string) => process.stdout.write(`${line}\n`);
/** For who looks at one screen: what its user is told, and what helps. */
const tell = (...words: string[]) => ODD_TELL && report(words.join(' | '));

/** The tests of a table of screens: each of their calls is answered in each odd way. */
export const playScreens = (screens: readonly TScreen[]) =>
  it.each(screens.filter(({ brief }) => ODD_CASES || brief))(
    '$name',
    async (screen) => {
      const goodDay = await playGoodDay(screen);
      tell(screen.name, ...goodDay.answers.keys(), ...goodDay.first);
      const cases = casesOf(screen, goodDay);
      const unknown = screen.brief?.filter((brief) => !cases.some(({ name }) => name === brief));
      expect(unknown ?? []).toEqual([]);

      const wanted = cases.filter((one) => isWanted(one, screen));
      const faults: Record<string, string[]> = {};
      for (const odd of wanted) {
        const outcome = await playBadDay(screen, goodDay, odd);
        tell(odd.name, outcome.remedy, ...outcome.told);
        if (outcome.faults.length > 0) faults[odd.name] = outcome.faults;
      }
      if (ODD_CASES) report(`${screen.name}: ${wanted.length} odd answers`);
      expect(faults).toEqual({});
    },
    3_600_000,
  );
