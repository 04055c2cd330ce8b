import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { goBack, navigate } from '@/navigation/service';
import { files } from '@/platform/files';
import { pickPhotos } from '@/platform/photos';
import { fetchActiveVisitSuccess, setStandardOrPicklistComment } from '../actions';
import { getActiveVisit } from '../api';
import { EAuditRoutes } from '../constants';
import { AuditNavigator } from '../navigator';
import { selectComment, selectPhotos, selectVisitById } from '../selectors';
import { findNode } from '../tree';
import type { TServerNode } from '../types';

const visitId = 7001;

/** Opens the photos and the typed value of an answer that asks for this. */
async function openAnswer(asks: Partial<TServerNode>) {
  const app = await openScreen(AuditNavigator, {
    user: 'rosa.delgado',
    params: { screen: EAuditRoutes.AuditHome, params: { visitId, visitTypeName: 'OXA 3rd-P' } },
  });
  await waitFor(() => expect(selectVisitById(app.getState(), visitId)).toBeDefined());
  const [answer] = Object.values(selectVisitById(app.getState(), visitId)?.pickLists ?? {}).flat();
  if (!answer) throw new Error('A visit without answers');
  const { id: picklistId, categoryId, subCategoryId, standardId } = answer;
  const place = { visitId, categoryId, subCategoryId, standardId, picklistId };

  const visit = await getActiveVisit(visitId);
  const node = findNode(visit.standards, picklistId);
  if (node) Object.assign(node, { photoCommentRange: undefined, comment: undefined }, asks);
  await app.dispatch(fetchActiveVisitSuccess(visit, { visitId }));
  await act(async () => navigate(EAuditRoutes.StandardPhotos, place));
  return {
    ...app,
    place,
    comment: () => selectComment(app.getState(), place),
    photos: () => selectPhotos(app.getState(), place),
    leave: () => act(async () => goBack()),
    isOpen: () => screen.queryByLabelText(/^Back, Add/) !== null,
  };
}

const type = (name: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(name), text);

it.each([
  ['HUMIDITY', 'Humidity', '70…85', '71.5', { humidity: 71.5 }, '86'],
  ['PERCENTAGE', 'Percentage', '0…95', '0', { percentage: 0 }, '-1'],
  ['NUMBER', 'Number', '1…20', '12', { number: 12 }, '2.5'],
  ['NUMBER', 'Number', undefined, '999999999', { number: 999999999 }, '12a'],
  ['TEMPERATURE', 'Temperature', '-40…-18', '-18,5', { temperatureByCelsius: -18.5 }, '-17.9'],
  ['TEMPERATURE', 'Temperature', 'cold', '21', { temperatureByCelsius: 21 }, '1.2.3'],
])(
  'keeps a %s as typed, and the screen open while it is wrong',
  async (photoCommentType, name, photoCommentRange, right, kept, wrong) => {
    const app = await openAnswer({ photoCommentType, photoCommentRange });
    await type(name, wrong);
    await app.leave();
    expect(app.notice()).toMatchObject({ name: 'BASE_MODAL' });
    expect(screen.getByRole('alert')).toBeOnTheScreen();
    expect(app.comment()).toEqual({});
    expect(app.isOpen()).toBe(true);

    // Without a pause.
    await type(name, right);
    await app.leave();
    expect(app.comment()).toEqual(kept);
    await waitFor(() => expect(app.isOpen()).toBe(false));
  },
);

it('takes a temperature in Fahrenheit, up to the very bound', async () => {
  const asks = { photoCommentType: 'TEMPERATURE', photoCommentRange: '0…4' };
  const app = await openAnswer({ ...asks, comment: { temperatureByCelsius: 0 } });
  const field = () => screen.getByLabelText('Temperature');
  expect(field()).toHaveDisplayValue('0');
  await fireEvent.press(screen.getByText('°F'));
  expect(field()).toHaveDisplayValue('32');
  await type('Temperature', '39.3');
  await app.shows('Temperature should be from 32.00 to 39.20°F');
  await type('Temperature', '39.2');
  await waitFor(() => expect(app.comment()).toEqual({ temperatureByCelsius: 4 }));
  expect(screen.queryByRole('alert')).toBeNull();
  await fireEvent.press(screen.getByText('°C'));
  expect(field()).toHaveDisplayValue('4');
  await atOnce(
    () => fireEvent.press(screen.getByText('°F')),
    () => type('Temperature', '35.6'),
  );
  await waitFor(() => expect(app.comment()).toEqual({ temperatureByCelsius: 2 }));
});

it.each([
  ['TEMPERATURE', 'Temperature', '71', { temperatureByCelsius: 68 }, '68'],
  ['NUMBER', 'Number', '3', { number: 4 }, '4'],
  ['NOTE', 'Note', 'Dry', { note: 'Wet' }, 'Wet'],
])(
  'shows a %s as it was entered elsewhere in place of what doesn’t count any more',
  async (photoCommentType, name, typed, comment, shown) => {
    const app = await openAnswer({ photoCommentType });
    await type(name, typed);
    await waitFor(() => expect(app.comment()).not.toEqual({}));
    await app.dispatch(setStandardOrPicklistComment({ comment }, app.place));
    expect(screen.getByLabelText(name)).toHaveDisplayValue(shown);

    await type(name, typed);
    await app.leave();
    expect(Object.values(app.comment()).join()).toBe(typed);
  },
);

it('keeps what “Other” is beside its number, and takes back each by itself', async () => {
  const app = await openAnswer({ keyName: 'Other', photoCommentType: 'NUMBER' });
  await type('Please specify “Other”', 'Ants');
  await type('Number', '3');
  await waitFor(() => expect(app.comment()).toEqual({ text: 'Ants', number: 3 }));
  await type('Number', '');
  await waitFor(() => expect(app.comment()).toEqual({ text: 'Ants' }));
});

it('keeps a belt time once its minutes were chosen', async () => {
  const app = await openAnswer({ photoCommentType: 'TIME', photoCommentRange: '5…8' });
  const turn = (wheel: string, place: number) =>
    fireEvent(screen.getByLabelText(wheel), 'valueChange', place);
  await turn('Seconds', 35);
  expect(app.comment()).toEqual({});
  await turn('Minutes', 1);
  expect(app.comment()).toEqual({ beltTime: (6 * 60 + 35) * 1000 });
});

it('keeps the day that the wheel begins with only when somebody says so', async () => {
  const photoCommentRange = '2020-01-01…2020-12-31';
  const app = await openAnswer({ photoCommentType: 'DATE', photoCommentRange });
  expect(app.comment()).toEqual({});
  await fireEvent.press(screen.getByText('Use 31 Dec 2020'));
  expect(app.comment()).toEqual({ date: '2020-12-31' });
});

describe('photos', () => {
  beforeEach(() => {
    jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:photo');
  });

  /** Chooses from the library, which gives so many photos when it is told to. */
  async function pick(count: number) {
    let give = () => {};
    const isGiven = new Promise<void>((resolve) => {
      give = resolve;
    });
    jest.mocked(pickPhotos).mockImplementationOnce(async () => {
      await isGiven;
      const size = { width: 4, height: 3, fileSize: 3 };
      const assets = ['a', 'b', 'c'].slice(0, count).map((name) => ({
        ...size,
        uri: `documents/photos/${name}.jpg`,
        fileName: 'IMG.jpg',
        type: 'image/jpeg',
      }));
      await Promise.all(assets.map(({ uri }) => files.writeText(uri, 'JPG')));
      return { assets };
    });
    await fireEvent.press(screen.getByText(/^Take a photo/));
    await fireEvent.press(screen.getByText('Gallery'));
    return give;
  }

  it('show once they are on the device, take a label at once, and go with their files', async () => {
    const app = await openAnswer({ photoCommentType: undefined, maxPhotoCount: 2 });
    (await pick(2))();
    await screen.findByLabelText('Open photo 2');
    const [{ localUrl = '' } = {}] = app.photos();
    expect(localUrl).toMatch(/^documents\/visitPhotos\/7001\//);
    expect(await files.exists(localUrl)).toBe(true);
    expect(screen.queryByText(/^Take a photo/)).toBeNull();

    const [label] = screen.getAllByLabelText('Add photo label');
    if (label) await fireEvent.changeText(label, 'Ice on the door');
    await fireEvent.press(screen.getByLabelText('Delete photo 2'));
    expect(app.photos()).toHaveLength(2);
    await app.confirm();
    await app.leave();
    expect(app.photos()).toMatchObject([{ localUrl, photoLabel: 'Ice on the door' }]);
    expect(await files.list('documents/visitPhotos/7001')).toHaveLength(1);
  });

  it('belong to the answer that they were taken for, wherever the coach is by then', async () => {
    const app = await openAnswer({ photoCommentType: undefined });
    const give = await pick(1);
    await app.leave();
    const other = { ...app.place, picklistId: undefined };
    await act(async () => navigate(EAuditRoutes.StandardPhotos, other));
    give();
    await waitFor(() => expect(app.photos()).toHaveLength(1));
    expect(selectPhotos(app.getState(), other)).toEqual([]);
  });

  it('are offered beside a date where the answer needs one', async () => {
    const app = await openAnswer({ photoCommentType: 'DATE', picklistPhotoRequired: true });
    (await pick(1))();
    await waitFor(() => expect(app.photos()).toHaveLength(1));
  });
});
