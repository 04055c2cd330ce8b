import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What one module offers: functions that answer at once or later, plain values, and classes. */
export type ExpoModule = Record<string, 'sync' | 'async' | 'value' | 'class'>;

/** Kotlin and Swift write the same definitions nearly alike: `AsyncFunction("name")`. */
const DEFINITIONS: [pattern: RegExp, kind: ExpoModule[string]][] = [
  [/\bAsyncFunction\s*(?:<[^(]*>)?\s*\(\s*"(\w+)"/g, 'async'],
  [/\bFunction\s*(?:<[^(]*>)?\s*\(\s*"(\w+)"/g, 'sync'],
  [/\b(?:Constant|Property)\s*(?:<[^(]*>)?\s*\(\s*"(\w+)"/g, 'value'],
  [/\bClass\s*(?:<[^(]*>)?\s*\(\s*"(\w+)"/g, 'class'],
  [/\bClass\s*\(\s*(\w+)(?:::class|\.self)/g, 'class'],
];

/** The newer way marks the members themselves: `@JS suspend fun name(`. */
const MARKED = /@JS\b(?:\([^)]*\))?([^{=]*?\b(?:func?|va[lr]|let)\s+`?(\w+)`?)/g;

const CLASS_LIST = /\bclasses\s*[:=]\s*\[([^\]]*)\]/g;
const CONSTANTS = /\bConstants\s*(?:\(|\{)([\s\S]{0,3000}?)\n\s*[)}]\s*\n/g;

function readMembers(source: string): ExpoModule {
  const members: ExpoModule = {};
  const add = (name: string | undefined, kind: ExpoModule[string]) => {
    if (name) members[name] ??= kind;
  };
  for (const [pattern, kind] of DEFINITIONS) {
    for (const [, name] of source.matchAll(pattern)) add(name, kind);
  }
  for (const [, block = ''] of source.matchAll(CONSTANTS)) {
    for (const [, name] of block.matchAll(/"(\w+)"\s*(?:to\b|:)/g)) add(name, 'value');
  }
  for (const [, declaration = '', name = ''] of source.matchAll(MARKED)) {
    const isFunction = /\bfunc?\s+`?\w+`?$/.test(declaration);
    const isLate = /\bsuspend\b/.test(declaration) || name.endsWith('Async');
    add(name, isFunction ? (isLate ? 'async' : 'sync') : 'value');
  }
  for (const [, list = ''] of source.matchAll(CLASS_LIST)) {
    for (const [, name] of list.matchAll(/(\w+)(?:::class|\.self)/g)) add(name, 'class');
  }
  return members;
}

/** The name under which a source file's module is known to the app, if it defines one. */
function readName(source: string, all: string): string | undefined {
  const marked = /@ExpoModule\(\s*(?:name\s*=\s*)?"(\w+)"/.exec(source);
  if (marked || !source.includes('ModuleDefinition')) return marked?.[1];
  const [, text, constant] = /\bName\(\s*(?:"(\w+)"|(\w+))\s*\)/.exec(source) ?? [];
  if (!constant) return text;
  return new RegExp(`\\b${constant}\\b[^=\\n]*=\\s*"(\\w+)"`).exec(all)?.[1];
}

const COMMENTS = /\/\*[\s\S]*?\*\/|(?<!:)\/\/.*$/gm;

/** Finds the modules that the Kotlin or Swift files of a folder define. */
export function readExpoModules(folder: string): Record<string, ExpoModule> {
  const sources = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.(kt|swift)$/.test(name) && !/(^|\/)(\w*[Tt]ests?|build)\//.test(name))
    .map((name) => readFileSync(join(folder, name), 'utf8').replace(COMMENTS, ''));
  const all = sources.join('\n');
  const modules: Record<string, ExpoModule> = {};
  for (const source of sources) {
    const name = readName(source, all);
    if (name) modules[name] = readMembers(source);
  }
  return modules;
}
