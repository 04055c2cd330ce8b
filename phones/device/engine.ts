import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { type Context, createContext, runInContext } from 'node:vm';
import * as expo from '../../node_modules/expo-modules-core/build/polyfill/CoreModule.js';
import type { Linked } from './linked.ts';
import type { createLoop } from './loop.ts';
import { createExpoModules, createModules } from './modules.ts';
import type { Answers, Emit, Facility } from './native.ts';
import type { createViews } from './views.ts';

/** Node's engine has more than the phones': what would be missing there is missing here. */
const AS_ON_PHONES = `
  for (const name of ['Locale', 'PluralRules', 'RelativeTimeFormat', 'ListFormat', 'DisplayNames',
    'Segmenter', 'DurationFormat', 'supportedValuesOf']) delete Intl[name];
  for (const name of ['SharedArrayBuffer', 'Atomics', 'WebAssembly', 'Temporal'])
    delete globalThis[name];
  delete Array.fromAsync;
  globalThis.global = globalThis;
`;

/**
 * Animations run in an engine of their own on phones. Here a shared value holds what it was last
 * given, or what an animation would end with, and what is meant for the other engine runs in this.
 */
const WITHOUT_ANIMATIONS: [there: string, instead: string][] = [
  ['function makeMutable(initial) {', 'return nativeSharedValue(initial);'],
  [
    'function scheduleOnUI(worklet, ...args) {',
    // Watching shared values is left out.
    'if (!/mapper/i.test(worklet.name)) setTimeout(() => worklet(...args), 0); return;',
  ],
  // Sheets are there, and gone, as soon as they are told to.
  ['function handlePresent(_data) {', 'setTimeout(() => handleBottomSheetOnChange(0, 0, 0), 50);'],
  ['function handleDismiss(animationConfigs) {', 'setTimeout(unmount, 0); return;'],
];

const SHARED_VALUE = `(initial) => {
  let current = initial;
  const listeners = new Map();
  const endOf = (next) => {
    const animation = next?.__isAnimationDefinition ? next() : next;
    return animation?.onFrame ? (animation.toValue ?? current) : animation;
  };
  const set = (next) => {
    current = endOf(next);
    for (const listener of listeners.values()) listener(current);
  };
  return {
    get value() { return current; },
    set value(next) { set(next); },
    get _value() { return current; },
    set _value(next) { current = next; },
    get: () => current,
    set: (next) => set(typeof next === 'function' && !next.__isAnimationDefinition ? next(current) : next),
    modify: (change) => set(change ? change(current) : current),
    addListener: (id, listener) => listeners.set(id, listener),
    removeListener: (id) => listeners.delete(id),
    setDirtyFlag() {},
    _isReanimatedSharedValue: true,
  };
}`;

/** Keeps what it is handed and does nothing. */
const idle = () =>
  new Proxy(
    {},
    {
      get:
        (_target, method) =>
        (...args: unknown[]) => {
          // What gestures remember of their last events.
          if (method === 'createShareable') return { value: new Map() };
          if (/^create/.test(String(method))) return { kept: args[0] };
          return /Flag/.test(String(method)) ? false : undefined;
        },
    },
  );

type Callable = Record<string, (...args: unknown[]) => unknown>;

type Options = {
  linked: Linked;
  loop: ReturnType<typeof createLoop>;
  views: ReturnType<typeof createViews>;
  report: (problem: string) => void;
  /** The app wants to begin anew. */
  onReload: () => void;
};

/** A JavaScript engine with what a phone's native side puts into it. */
export function createEngine({ linked, loop, views, report, onReload }: Options) {
  const callables = new Map<string, () => Callable>();
  let engine: Context | undefined;
  const call = (module: string, method: string, ...args: unknown[]) =>
    callables
      .get(module)?.()
      [method]?.(...args);
  const emit: Emit = (event, body) => void call('RCTDeviceEventEmitter', 'emit', event, body);

  return {
    emit,

    /** Shows the app's root component. */
    show: (root: number) =>
      call('AppRegistry', 'runApplication', 'main', {
        rootTag: root,
        initialProps: {},
        fabric: true,
      }),

    /** Takes it away again; the app goes on. */
    hide(root: number) {
      if (engine) runInContext(`RN$stopSurface(${root})`, engine);
      views.remove(root);
    },

    /** Runs the app's script. */
    run(script: string, facilities: Facility[]) {
      const merge = (kind: keyof Facility) => {
        const merged: Answers = {};
        for (const facility of facilities) {
          for (const [name, members] of Object.entries(facility[kind] ?? {})) {
            merged[name] = { ...merged[name], ...members };
          }
        }
        return merged;
      };
      const getModule = createModules({ linked, answers: merge('modules'), report });
      const getExpoModule = createExpoModules({ linked, answers: merge('expoModules'), report });
      const modules = <Module>(get: (name: string) => Module, names: object) =>
        new Proxy(
          {},
          {
            get: (_target, name) => (typeof name === 'string' ? get(name) : undefined),
            has: (_target, name) => name in names,
          },
        );

      engine = createContext({
        nativeLoggingHook: (message: string, level: number) => {
          if (level > 1) report(`Logged: ${message}`);
        },
        nativePerformanceNow: () => performance.now(),
        ...loop.globals,
        atob,
        btoa,
        TextDecoder,
        TextEncoder,
        HermesInternal: {
          hasPromise: () => true,
          hasES6Class: () => true,
          getRuntimeProperties: () => ({}),
          useEngineQueue: () => true,
          // Node tells of rejections that nobody handles.
          enablePromiseRejectionTracker() {},
        },
        RN$Bridgeless: true,
        RN$isRuntimeReady: () => true,
        // Older packages ask for what the system says of their views.
        RN$LegacyInterop_UIManager_getConstants: () => ({}),
        RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({ Commands: {} }),
        RN$registerCallableModule: (name: string, get: () => Callable) => callables.set(name, get),
        nativeFabricUIManager: views.manager,
        __nativeComponentRegistry__hasComponent: views.has,
        __turboModuleProxy: getModule,
        nativeModuleProxy: modules(getModule, linked.modules),
        __workletsModuleProxy: idle(),
        __reanimatedModuleProxy: idle(),
        expo: {
          ...expo,
          modules: modules(getExpoModule, linked.expoModules),
          reloadAppAsync: async () => onReload(),
          uuidv4: randomUUID,
          uuidv5: randomUUID,
          getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
          installOnUIRuntime() {},
        },
      });
      runInContext(`${AS_ON_PHONES} globalThis.nativeSharedValue = ${SHARED_VALUE};`, engine);

      let source = readFileSync(script, 'utf8');
      for (const [there, instead] of WITHOUT_ANIMATIONS) {
        if (!source.includes(there)) throw new Error(`The script has no "${there}" any more.`);
        source = source.replace(there, `${there} ${instead}`);
      }
      runInContext(source, engine, { filename: script });
    },
  };
}
