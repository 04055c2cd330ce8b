import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { AppView } from '@/app/AppView';
import { createStore } from '@/app/createStore';
import { launch } from '@/app/launch';
import { startLogin } from '@/auth/session/pendingLogin';
import { selectWebViewAuthUrl } from '@/config/apiConfig/selectors';
import { takeUpAgain } from '@/features/AreaCoach/Audit/sending/aside';
import { ERootNavigatorRoutes } from '@/navigation/routes';
import { reset } from '@/navigation/service';
import { showAlert } from '@/platform/alert';
import { checkConnection } from '@/platform/connectivity';
import { deepLinks } from '@/platform/deepLinks';
import { records } from '@/platform/records';
import { createBackend } from '../../backend/app.ts';
import { createWorldClient, inProcess } from '../../backend/testing/client.ts';
import { clearDevice } from '../platform';
import { createTime } from '../time';
import { createLine } from './line';
import { lookAtScreen, NOTICE } from './picture';

const backend = createBackend({ clock: () => Date.now() });
export const world = createWorldClient(inProcess(backend));

const find = (text: string | RegExp) => [
  ...screen.queryAllByLabelText(text),
  ...screen.queryAllByText(text),
];

/** Nothing here loads pictures: each has come at once. */
async function showPictures() {
  const pictures = screen.container.queryAll(({ props }) => typeof props.onLoadEnd === 'function');
  for (const picture of pictures) await fireEvent(picture, 'loadEnd');
}

/** Nobody watches how anything moves: where it ends is enough. */
const drawSeldom: typeof requestAnimationFrame = (draw) =>
  Number(setTimeout(() => draw(Date.now()), 250));

let endLast = async () => {};
afterEach(() => endLast());

/** A phone with the whole app on it, on the test's clock. */
export async function takePhone(user?: string) {
  await endLast();
  jest.useFakeTimers({
    now: Date.parse('2026-03-04T11:00:00Z'),
    doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask'],
  });
  global.requestAnimationFrame = drawSeldom;
  jest.mocked(checkConnection).mockResolvedValue(true);
  // They remember whom they were called by: whole apps, one after the other.
  jest.clearAllMocks();
  await clearDevice();
  await world.reset();
  const time = createTime(act);
  const line = createLine(backend, time);
  let app: ReturnType<typeof createStore> | undefined;

  const phone = {
    line,
    async pass(milliseconds: number) {
      await time.pass(milliseconds);
      await showPictures();
    },
    /** Opens the app, and waits until it shows where its user belongs. */
    async start() {
      // This process remembers where the last app was. A new one begins behind the login screen, and
      // goes from there to where its user belongs.
      reset({ index: 0, routes: [{ name: ERootNavigatorRoutes.AUTH_NAVIGATOR }] });
      app = createStore();
      launch(app);
      await render(<AppView store={app.store} />);
      await phone.pass(4000);
    },
    /** Goes the way of the login page. */
    async signIn() {
      if (!app || !user) return;
      await phone.press('Log In');
      const page = new URL(await startLogin(selectWebViewAuthUrl(app.store.getState())));
      const link = await world.fillInLoginPage(page.pathname + page.search, user);
      await act(() => deepLinks.receive(link));
      await phone.pass(4000);
    },
    async end() {
      await cleanup();
      app?.persistor.pause();
      app?.cancelTasks();
      // With its process goes what an app doesn't store.
      takeUpAgain();
    },
    /** The system has ended the app, and the user opens it again. */
    async restart() {
      await phone.end();
      await phone.start();
    },
    async setConnected(isConnected: boolean) {
      jest.mocked(checkConnection).mockResolvedValue(isConnected);
      await phone.pass(6000);
    },
    /** Leaves each notice with the back key. */
    async closeNotices() {
      for (let left = 5; left > 0; left -= 1) {
        const layer = screen.queryByTestId(NOTICE)?.parent;
        if (!layer) return;
        await fireEvent(layer, 'requestClose');
        await phone.pass(500);
      }
    },
    look: () => [
      ...lookAtScreen(),
      ...jest.mocked(showAlert).mock.calls.flatMap(([title, text]) => [title, text ?? '']),
    ],
    /** What the app has reported as its own faults. */
    crashes: () =>
      records.exceptions.flatMap(({ stack = '' }) => (/^ResponseError/.test(stack) ? [] : [stack])),
    isShown: (text: string | RegExp) => find(text).length > 0,
    /** The last one: what lies on top comes last. */
    async press(text: string | RegExp) {
      const button = find(text).at(-1);
      if (!button) throw new Error(`There is no "${text}" to press: ${phone.look()}`);
      await fireEvent.press(button);
      await phone.pass(1000);
    },
  };
  endLast = phone.end;
  return phone;
}
export type TPhone = Awaited<ReturnType<typeof takePhone>>;
