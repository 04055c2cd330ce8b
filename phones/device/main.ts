// One phone with the app on it: a process that does what a test says, and that the test can kill.
import { createAlerts } from './alerts.ts';
import { createCamera } from './camera.ts';
import { createEngine } from './engine.ts';
import type { Linked, Platform } from './linked.ts';
import { createLoop } from './loop.ts';
import type { Facility, NativeFunction } from './native.ts';
import { createNetwork, type NetworkState } from './network.ts';
import { createPush, type PushData } from './push.ts';
import { isStored, storage } from './storage.ts';
import { system } from './system.ts';
import { createViews, textOf, type View } from './views.ts';

const size = { width: 400, height: 800 };

export type Start = {
  platform: Platform;
  linked: Linked;
  script: string;
  /** The folder that holds what the phone keeps. */
  home: string;
  backendPort: number;
  networkState: NetworkState;
  /** The push message whose press starts the app. */
  tapped?: PushData;
};

const problems = new Set<string>();
const report = (problem: string) => void problems.add(problem);
process.on('uncaughtException', (error) => report(`Thrown: ${error?.stack ?? error}`));
process.on('unhandledRejection', (error) =>
  report(`Rejected: ${error instanceof Error ? error.stack : error}`),
);

/** Reads an envelope of the crash service: lines of JSON, of which some tell of a fault. */
function onCrashReport(envelope: string) {
  for (const line of envelope.split('\n').filter((each) => each.startsWith('{'))) {
    for (const { type, value, stacktrace } of JSON.parse(line).exception?.values ?? []) {
      const frames: { function?: string }[] = stacktrace?.frames ?? [];
      const place = frames.slice(-5).map((frame) => frame.function);
      report(`Reported: ${type}: ${value} (${place.reverse().join(' < ')})`);
    }
  }
}

function createPhone({ platform, linked, script, home, tapped, ...connection }: Start) {
  const isAndroid = platform === 'android';
  const views = createViews({ linked, size, report });
  const loop = createLoop();
  const camera = createCamera(home, platform);
  const alerts = createAlerts();
  const push = createPush(platform, tapped);
  let wantsReload = false;
  let isWebDataGone = false;
  const webData: Facility = {
    expoModules: {
      WebData: {
        async clear() {
          isWebDataGone = true;
        },
      },
    },
  };
  const engine = createEngine({
    linked,
    loop,
    views,
    report,
    onReload() {
      wantsReload = true;
      camera.tidyUp();
    },
  });
  const { emit } = engine;
  const network = createNetwork({ isAndroid, emit, ...connection });
  engine.run(script, [
    storage(home),
    network.facility,
    system({ isAndroid, size, emit, report, onCrashReport }),
    camera.facility,
    push.facility,
    alerts.facility,
    webData,
  ]);
  let root = 1;
  engine.show(root);

  const switchTo = (state: 'active' | 'background') => {
    if (isAndroid) loop.pauseTimers(state === 'background');
    emit('appStateDidChange', { app_state: state });
  };

  const find = (what: string, fits: (view: View) => boolean) => {
    const path = views.pathTo(fits);
    const view = path?.at(-1);
    if (!path || !view) throw new Error(`There is no ${what} on the screen.`);
    return { path, view };
  };
  const findField = (label: string) =>
    find(
      `field "${label}"`,
      ({ name, props }) => /TextInput/.test(name) && props.accessibilityLabel === label,
    ).view;
  const findButton = (label: string) => {
    const { path } = find(`"${label}"`, (view) => {
      const { testID, accessibilityLabel } = view.props;
      return [testID, accessibilityLabel, view.name === 'RCTText' && textOf(view)].includes(label);
    });
    const button = path.findLast(({ props }) => props.onClick);
    if (!button) throw new Error(`"${label}" can't be pressed.`);
    return button;
  };
  const findWebPage = () => find('web page', ({ name }) => name === 'RNCWebView').view;

  return {
    problems: () => [...problems],

    texts: () =>
      views
        .all()
        .filter(({ name }) => name === 'RCTText')
        .map(textOf),

    /**
     * Presses what says this, or has it for its name or test id. Several presses are told as to an app that
     * was busy: one after the other, and nothing is drawn in between.
     */
    async press(...labels: string[]) {
      await loop.rest();
      if (labels.length === 1 && labels[0] && alerts.press(labels[0])) return;
      for (const button of labels.map(findButton)) views.send(button, 'topClick');
    },

    /** A finger taps there, always at the same place, at this time of its own clock. */
    async tap(label: string, timestamp: number) {
      await loop.rest();
      const button = findButton(label);
      const finger = { identifier: 0, pageX: 200, pageY: 600, timestamp };
      const touch = { ...finger, changedTouches: [finger] };
      views.send(button, 'topTouchStart', { ...touch, touches: [finger] });
      views.send(button, 'topTouchEnd', { ...touch, touches: [] });
    },

    /** Types into a field and stays there. What is pressed then comes in the same go. */
    type(label: string, text: string, ...pressed: string[]) {
      const field = findField(label);
      const buttons = pressed.map(findButton);
      views.send(field, 'topFocus');
      views.send(field, 'topChange', { text, eventCount: 1 });
      for (const button of buttons) views.send(button, 'topClick');
    },

    textIn(label: string) {
      const field = findField(label);
      return field.props.text ?? textOf(field);
    },

    hasStored: (text: string) => isStored(home, text),

    turnNetwork: network.turn,

    /** Puts the app away, or takes it back. */
    switchTo,

    /** Android takes the screens of an app that lies behind others, and lets its process go on. */
    destroyActivity() {
      switchTo('background');
      camera.loseActivity();
      engine.hide(root);
    },
    createActivity() {
      // As React Native counts them.
      root += 10;
      engine.show(root);
      switchTo('active');
    },
    wantsReload: () => wantsReload,
    settingsOpened: alerts.settingsOpened,
    isWebDataGone: () => isWebDataGone,

    /** A message that brings only data comes while the app is open. */
    receive: (data: PushData) => emit(...push.toEvent(data)),
    notices: push.notices,

    allowCamera: camera.allow,
    isCameraOpen: camera.isOpen,
    /** The user comes back from the camera. */
    leaveCamera() {
      switchTo('active');
      camera.close();
    },

    /** The address that the web page on the screen was opened with. */
    webAddress() {
      const { newSource, source } = findWebPage().props;
      return String(Object(newSource ?? source).uri);
    },

    failWebPage: () =>
      views.send(findWebPage(), 'topLoadingError', { code: -2, description: 'No answer' }),

    /** What the web page does when it leads on to another address. */
    followLink: (url: string) =>
      views.send(findWebPage(), 'topShouldStartLoadWithRequest', {
        url,
        navigationType: 'other',
        lockIdentifier: 1,
        isTopFrame: true,
      }),
  };
}

export type Commands = ReturnType<typeof createPhone> & { start(given: Start): void };

let commands: Record<string, NativeFunction> = {
  start(given: Start) {
    commands = createPhone(given);
  },
};

process.on('message', async (order) => {
  const { command, args } = JSON.parse(String(order));
  try {
    const result = await commands[command]?.(...args);
    process.send?.(JSON.stringify({ result }));
  } catch (error) {
    process.send?.(JSON.stringify({ error: String(error) }));
  }
});
// Without its test it has nobody to work for.
process.on('disconnect', () => process.exit());
