import { act, fireEvent, screen } from '@testing-library/react-native';
import { goBack } from '@/navigation/service';
import { files } from '@/platform/files';
import { pickPhotos, takePhoto } from '@/platform/photos';
import { drawPhoto } from '../../backend/photos/png.ts';
import { itemsOf } from '../../backend/routines/rules.ts';
import type { WorldClient } from '../../backend/testing/client.ts';
import type { TPhone } from './phone';

export type TStep = (phone: TPhone) => void | Promise<void>;

/** A screen of the app and the way there. What it shows on a good day, a good day tells. */
export type TScreen = {
  name: string;
  /** Somebody of the local back end; nobody on the login screen. */
  user?: string;
  /** Changes the back end before the app starts. */
  prepare?: (world: WorldClient) => Promise<void>;
  /** The tab of the home that it begins on, where that isn't the first. */
  tab?: string;
  /** On the way there every answer is good. */
  before?: readonly TStep[];
  /** What asks for the answers that can be odd; without it the start does. */
  act?: TStep;
  /** The calls that are tried here, where other screens try the rest. */
  asks?: RegExp;
  /** How a user tries again, where that takes more than doing the same once more. */
  again?: readonly TStep[];
  /** For what is saved: what the back end holds of it. */
  record?: (world: WorldClient) => Promise<unknown>;
  /** What couldn't be sent waits on the device, and it is another screen that tells of it. */
  waits?: boolean;
  /** Odd answers that could as well be true, and are believed until the next start. */
  believed?: RegExp;
  /** The cases that `npm test` plays, too. */
  brief?: readonly string[];
};

export const signIn: TStep = (phone) => phone.signIn();
export const restart: TStep = (phone) => phone.restart();

export const press =
  (text: string | RegExp): TStep =>
  (phone) =>
    phone.press(text);

/** For a name that others have, too: a sheet that has gone is still drawn here, behind the screen. */
export const pressFirst =
  (role: 'button' | 'checkbox', name: string): TStep =>
  async (phone) => {
    const [first] = screen.getAllByRole(role, { name });
    if (first) await fireEvent.press(first);
    await phone.pass(1000);
  };

export const typeIn =
  (label: string, text: string): TStep =>
  async (phone) => {
    const field = screen.getAllByLabelText(label).at(-1);
    if (!field) return;
    await fireEvent(field, 'focus');
    await fireEvent.changeText(field, text);
    await phone.pass(1000);
    await fireEvent(field, 'blur');
    await phone.pass(1000);
  };

/** The button gets a picture from the camera or out of the gallery. */
export const pickPhoto =
  (button: string): TStep =>
  async (phone) => {
    jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:table');
    const blob = async () => new Blob([new Uint8Array(drawPhoto(1, 4, 4))]);
    global.fetch = jest.fn().mockResolvedValue({ blob });
    const uri = await files.keep('blob:table', 'documents/photos', 'table.png');
    const photo = { uri, fileName: 'table.png', type: 'image/png', fileSize: 9 };
    const picked = { assets: [{ ...photo, width: 4, height: 4 }] };
    jest.mocked(takePhoto).mockResolvedValue(picked);
    jest.mocked(pickPhotos).mockResolvedValue(picked);
    await phone.press(button);
    // To keep a file takes real time.
    for (let left = 10; left > 0 && !phone.isShown(/^Open photo/); left -= 1) await phone.pass(500);
  };

/** Asks for a list anew. */
export const pull: TStep = async (phone) => {
  const lists = screen.container.queryAll(({ props }) => Boolean(props.refreshControl));
  // The last one lies on top.
  await act(() => lists.at(-1)?.props.refreshControl.props.onRefresh());
  await phone.pass(1000);
};

export const back: TStep = () => act(() => void goBack());

export const pressEvery =
  (text: string): TStep =>
  async (phone) => {
    for (const button of screen.getAllByText(text)) {
      await fireEvent.press(button);
      await phone.pass(1000);
    }
  };

/** Every restaurant has the newer routines. */
export async function makeDynamic(world: WorldClient) {
  const { brandFeatures } = await world.held('content');
  await world.change('content', {
    brandFeatures: brandFeatures.map((feature) =>
      feature.name === 'DynamicRoutines' ? { ...feature, value: 'TRUE' } : feature,
    ),
  });
}

/** What the back end holds of every routine, photos, comments and snoozes included. */
export async function readRoutines(world: WorldClient) {
  const { byId } = await world.held('routines');
  return Object.values(byId).map(({ id, submitted, sections }) => [
    id,
    submitted !== undefined,
    ...itemsOf(sections).map(({ value, notAvailable, comment, attachments, snooze }) =>
      [value, notAvailable, comment, attachments.length, snooze?.expiredAt].join(),
    ),
  ]);
}
