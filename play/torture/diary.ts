/** What happened in a run, for whoever wants to know how it came to a lie. */
export function createDiary() {
  const lines: { text: string; isStorm: boolean }[] = [];
  const add = (text: string, isStorm: boolean) =>
    lines.push({ text: `${new Date().toISOString().slice(11, 23)} ${text}`, isStorm });
  return {
    note(what: string, ...details: unknown[]) {
      add([what, ...details.map((detail) => JSON.stringify(detail))].join(' '), false);
    },
    noteStorm: (what: string) => add(`*** ${what}`, true),
    /** The storm, and all that was said of this. */
    read: (trace: string) =>
      lines
        .filter(({ text, isStorm }) => isStorm || text.includes(trace))
        .map(({ text }) => `${text}\n`)
        .join(''),
  };
}
export type TDiary = ReturnType<typeof createDiary>;
