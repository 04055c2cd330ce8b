import { type ChildProcess, fork } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { test as base, expect } from '@playwright/test';
import { createBackend } from '../backend/app.ts';
import { PASSWORD } from '../backend/people/data.ts';
import { createWorldClient, inProcess, type WorldClient } from '../backend/testing/client.ts';
import { takePhoto } from './device/camera.ts';
import { type Linked, type Platform, readLinked, type Settings } from './device/linked.ts';
import type { Commands, Start } from './device/main.ts';
import type { NetworkState } from './device/network.ts';
import type { PushData } from './device/push.ts';
import { deleteApp } from './device/storage.ts';

const pathOf = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** The script that `npm test phones` has exported. */
function findScript(platform: Platform): string {
  const folder = pathOf(`../dist/phones/_expo/static/js/${platform}`);
  const name = readdirSync(folder).find((each) => each.endsWith('.js'));
  if (!name) throw new Error(`There is no script in ${folder}.`);
  return join(folder, name);
}

/** A phone with the app on it. What the app has stored outlives its end. */
function createPhone(device: Omit<Start, 'networkState' | 'tapped'>) {
  let networkState: NetworkState = 'on';
  let app: ChildProcess | undefined;
  const problems = new Set<string>();

  const ask = <Name extends keyof Commands>(
    command: Name,
    ...args: Parameters<Commands[Name]>
  ): Promise<Awaited<ReturnType<Commands[Name]>>> =>
    new Promise((resolve, reject) => {
      const end = () => reject(new Error('The app has ended.'));
      if (!app?.connected) return end();
      const running = app.once('exit', end).once('message', (reply) => {
        running.off('exit', end);
        const { result, error } = JSON.parse(String(reply));
        if (error) reject(new Error(error));
        else resolve(result);
      });
      running.send(JSON.stringify({ command, args }));
    });

  /** Does it as soon as the screen is there for it. */
  const when = async <Name extends keyof Commands>(
    command: Name,
    ...args: Parameters<Commands[Name]>
  ) => {
    const results: Awaited<ReturnType<Commands[Name]>>[] = [];
    await expect(async () => void results.push(await ask(command, ...args))).toPass();
    return results[0];
  };

  const phone = {
    /** A press on a push message can start the app. */
    async start(tapped?: PushData) {
      app = fork(pathOf('device/main.ts'), { execArgv: ['--no-warnings'] });
      await ask('start', { ...device, networkState, tapped });
    },
    /** Ends the app as the system does: at once, without a word to it. */
    async kill() {
      if (!app?.connected) return;
      const told = await Promise.race([ask('problems'), setTimeout(5000, ['The app hangs.'])]);
      for (const problem of told) problems.add(problem);
      const ended = new Promise((resolve) => app?.once('exit', resolve));
      app.kill('SIGKILL');
      await ended;
    },
    problems: () => [...problems],
    deleteApp: () => deleteApp(device.home, device.platform),

    texts: () => ask('texts'),
    sees: (text: string) => expect.poll(() => ask('texts')).toContain(text),
    press: (...labels: string[]) => when('press', ...labels),
    tap: (...args: Parameters<Commands['tap']>) => when('tap', ...args),
    type: (...args: Parameters<Commands['type']>) => when('type', ...args),
    textIn: (label: string) => when('textIn', label),
    hasStored: (text: string) => expect.poll(() => ask('hasStored', text)).toBe(true),
    turnNetwork(state: NetworkState) {
      networkState = state;
      return ask('turnNetwork', state);
    },
    switchTo: (state: 'active' | 'background') => ask('switchTo', state),

    /** The system takes the screens away while the app is put away, and makes them anew. */
    destroyActivity: () => ask('destroyActivity'),
    createActivity: () => ask('createActivity'),
    /** The app ends by itself, to begin anew. */
    async reloads() {
      await expect.poll(() => ask('wantsReload')).toBe(true);
      await phone.kill();
      await phone.start();
    },

    /** Of what web pages had stored, nothing is left. */
    hasClearedWebData: () => expect.poll(() => ask('isWebDataGone')).toBe(true),
    hasOpenedSettings: (times: number) => expect.poll(() => ask('settingsOpened')).toBe(times),
    allowCamera: (isAllowed: boolean) => ask('allowCamera', isAllowed),
    /** Opens the camera; behind it an Android app is put away. */
    async openCamera(...labels: string[]) {
      await phone.press(...labels);
      await expect.poll(() => ask('isCameraOpen')).toBe(true);
      if (device.platform === 'android') await phone.switchTo('background');
    },
    takePhoto: () => takePhoto(device.home),
    leaveCamera: () => ask('leaveCamera'),

    receive: (data: PushData) => ask('receive', data),
    hasShown: (notice: string) => expect.poll(() => ask('notices')).toContain(notice),

    failWebPage: () => when('failWebPage'),
    /** Goes through the login page. */
    async signIn(userId: string) {
      await phone.press('Log In');
      const page = new URL(String(await when('webAddress')));
      page.host = `localhost:${device.backendPort}`;
      const body = new URLSearchParams({ userId, password: PASSWORD, parentOrigin: '' });
      const answer = await fetch(page, { method: 'POST', body, redirect: 'manual' });
      await ask('followLink', answer.headers.get('location') ?? '');
    },
  };
  return phone;
}

export type Phone = ReturnType<typeof createPhone>;
export type PhoneOptions = { platform: Platform; settings: Settings };

type Fixtures = {
  backend: { port: number; world: WorldClient };
  world: WorldClient;
  phone: Phone;
};

/** Each test has a new phone, and a back end of its own that listens on a free port. */
export const test = base.extend<Fixtures, PhoneOptions & { linked: Linked }>({
  platform: ['android', { option: true, scope: 'worker' }],
  settings: [{}, { option: true, scope: 'worker' }],
  linked: [
    async ({ platform, settings }, use) => use(await readLinked(platform, settings)),
    { scope: 'worker' },
  ],

  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names from the pattern.
  backend: async ({}, use) => {
    const backend = createBackend();
    const address = await backend.listen({ port: 0, host: '127.0.0.1' });
    await use({
      port: Number(new URL(address).port),
      world: createWorldClient(inProcess(backend)),
    });
    await backend.close();
  },
  world: ({ backend }, use) => use(backend.world),

  phone: async ({ platform, linked, backend }, use) => {
    const home = mkdtempSync(join(tmpdir(), 'phone-'));
    const script = findScript(platform);
    const phone = createPhone({ platform, linked, script, home, backendPort: backend.port });
    await use(phone);
    await phone.kill();
    rmSync(home, { recursive: true });
    expect(phone.problems(), 'What the app threw, reported or warned of').toEqual([]);
  },
});

export { expect };
