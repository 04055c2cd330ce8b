import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeDynamic } from '@/app/oddAnswers/steps';
import { openScreen } from '@/app/testing/openScreen';
import { fetchChecklists } from '@/features/Routines/lists/actions';
import { files } from '@/platform/files';
import { takePhoto } from '@/platform/photos';
import { ShiftNotesNavigator } from './navigator';
import { selectHasUnsentNotes } from './selectors';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const NOTES = 'v1/checklists/shift-notes';
const PHOTOS = 'checklists/*/items/*/attachments';
const field = () => screen.getByLabelText('Leave a note');

const openList = async () => {
  const app = await openScreen(ShiftNotesNavigator, { prepare: makeDynamic });
  const openForm = async () => {
    await fireEvent.press(await screen.findByLabelText('Create Shift Note'));
    await app.shows('Leave a note');
  };
  const finish = async () => {
    await fireEvent.press(screen.getByText('Finish'));
    await waitFor(() => expect(screen.queryByText('Finish')).toBeNull());
  };
  return { ...app, openForm, finish };
};

async function addPhoto(name: string) {
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:photo');
  const uri = `documents/photos/${name}.jpg`;
  await files.writeText(uri, name);
  const photo = { uri, width: 4, height: 4, fileSize: 4, fileName: name, type: 'image/jpeg' };
  jest.mocked(takePhoto).mockResolvedValueOnce({ assets: [photo] });
  await fireEvent.press(screen.getByText('Take a photo (up to 5)'));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
}

it('sends again what hasn’t arrived of a note, and shows it to its author alone', async () => {
  const { world, openForm, finish, shows, getState, notice } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Till 1 is short');
  await addPhoto('till');
  await addPhoto('receipt');
  await world.disturb({ method: 'POST', path: PHOTOS, status: 500 });
  await finish();
  await shows('A note of yours isn’t sent yet.');
  expect(notice().title).toBe('Your note isn’t sent yet');
  const { profile, shiftNotes } = getState();
  expect(selectHasUnsentNotes({ ...getState(), profile: { ...profile, id: 7 } })).toBe(false);
  expect(shiftNotes.unsent).toHaveLength(1);

  await fireEvent.press(screen.getByText('Open'));
  await shows('The text is sent, but not all photos.');
  expect(screen.getAllByLabelText(/^Open photo/)).toHaveLength(1);
  await finish();
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  expect(await world.calls('POST', NOTES)).toHaveLength(1);
  const photos = (await world.calls('POST', PHOTOS)).map(({ status }) => status);
  expect(photos.sort()).toEqual([200, 200, 500]);
});

it('doesn’t leave a note twice of which only the answer got lost', async () => {
  const { world, openForm, finish, shows, getState } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Boxes are running out');
  await world.disturb({ method: 'POST', path: NOTES, lose: 'answer' });
  await finish();
  await fireEvent.press(await shows('Open'));
  await waitFor(() => expect(field().props.value).toBe('Boxes are running out'));
  await finish();
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  expect(await world.calls('POST', NOTES)).toHaveLength(1);
});

it('never writes over a note that another device has left meanwhile', async () => {
  const app = await openScreen(ShiftNotesNavigator);
  const { world, shows, notice, getState } = app;
  const { id: shiftId = 0, storeId = 0 } = getState().profile.assignedShift ?? {};
  await app.dispatch(fetchChecklists(undefined, { storeId, shiftId }));
  await shows('Leave a note');
  const { idToken } = await world.signIn('ben.okafor');
  const { byId } = await world.held('routines');
  const notes = Object.values(byId).find(({ template }) => template.group === 'SHIFT_NOTES');
  const lines = notes?.sections[0]?.items ?? [];
  const leave = (line: (typeof lines)[number]) =>
    world.ask(
      'PUT',
      `/checklists/${notes?.id}/items/${line.id}`,
      { contentType: ['VALUE'], id: line.id, type: 'TEXT', value: `Ben ${line.name}` },
      idToken,
    );
  const [first, , ...others] = lines;
  if (first) await leave(first);

  const submit = async (text: string) => {
    await fireEvent.changeText(field(), text);
    await fireEvent.press(screen.getByText('Submit'));
  };
  await submit(' From Mia ');
  await shows('From Mia');
  await shows(`Ben ${first?.name}`);
  expect(field().props.value).toBe('');

  for (const line of others) await leave(line);
  await submit('One too many');
  await waitFor(() => expect(notice().title).toBe('Unable to submit your shift note.'));
  expect(field().props.value).toBe('One too many');
  expect(getState().shiftNotes.unsent).toMatchObject([{ value: 'One too many' }]);
});
