import * as expo from '../../node_modules/expo-modules-core/build/polyfill/CoreModule.js';
import type { Linked } from './linked.ts';
import { type Answers, type NativeFunction, SharedObject } from './native.ts';

/** Asked for by packages that can do without them. */
const OPTIONAL = new Set(['ExpoUpdates', 'ExpoGo', 'NativeModulesProxy']);

/** What a function gives that has nothing special to say. */
const nothing = (kind: string) => {
  if (kind === 'PromiseTypeAnnotation' || kind === 'async') return Promise.resolve(null);
  return kind === 'BooleanTypeAnnotation' ? true : null;
};

const isFunction = (value: unknown): value is NativeFunction => typeof value === 'function';

const remember = <Module>(make: (name: string) => Module) => {
  const made = new Map<string, Module>();
  return (name: string): Module => {
    const known = made.get(name);
    if (known !== undefined) return known;
    const module = make(name);
    made.set(name, module);
    return module;
  };
};

type Options = { linked: Linked; answers: Answers; report: (problem: string) => void };

/** React Native's modules: as many as are linked, each with the methods that it has on phones. */
export const createModules = ({ linked, answers, report }: Options) =>
  remember((name) => {
    const linkedModule = linked.modules[name];
    // What can do without a module asks for it as well: who can't, throws.
    if (!linkedModule) return null;
    const own = answers[name] ?? {};
    const module: Record<string, NativeFunction> = {};
    for (const [method, { needs, gives }] of Object.entries(linkedModule.methods)) {
      const answer = own[method];
      module[method] = (...args) => {
        if (args.length < needs) {
          report(`${name}.${method} takes ${needs} arguments and was given ${args.length}.`);
        }
        if (isFunction(answer)) return answer(...args);
        if (method === 'getConstants') return {};
        // A feature flag without an answer keeps its default.
        return name === 'NativeReactNativeFeatureFlagsCxx' ? undefined : nothing(gives);
      };
    }
    for (const event of linkedModule.events) module[event] = () => ({ remove() {} });
    return module;
  });

/** Expo's modules, likewise. */
export const createExpoModules = ({ linked, answers, report }: Options) =>
  remember((name) => {
    const members = linked.expoModules[name];
    if (!members) {
      if (!OPTIONAL.has(name)) report(`There is no native module ${name}.`);
      return undefined;
    }
    const own = answers[name] ?? {};
    const module = new expo.NativeModule();
    for (const [member, kind] of Object.entries(members)) {
      const answer = own[member];
      if (kind === 'class') module[member] = answer ?? class extends SharedObject {};
      else if (kind === 'value') module[member] = answer ?? null;
      else module[member] = isFunction(answer) ? answer : () => nothing(kind);
    }
    // Some constants are put together at run time, and no source names them.
    for (const [member, value] of Object.entries(own)) {
      if (!isFunction(value)) module[member] = value;
    }
    return module;
  });
