/*
 * Runs the recognition composer as a user would, through labels and buttons, and compares the
 * screen with the draft in the store. openForSomebody fills in what the form needs before a note
 * makes sense, and the tests then type, leave, discard or have the text generated. Several of them
 * delay the answer or fire events together, to pin down what happens when steps overlap.
 */
import { atOnce } from '@play/atOnce';
import { find, openComposer, press } from '@play/openComposer';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { goBack } from '@/navigation/service';
import { makeSelectIsLoading } from '@/state/loading';
import {
  recognitionTextGeneration,
  updateNewPostViewersAsCG,
  updateRecognitionRecipients,
} from '../draft/actions';

const NOTE = 'Note to Recipients';
/**
 * Looked up anew for each use, because closing and opening the composer mounts another field.
 */
const note = () => screen.findByLabelText(NOTE);
const isNoteBeingWritten = makeSelectIsLoading(recognitionTextGeneration);
const type = async (text: string) => fireEvent.changeText(await note(), text);

const person = (index: number) => ({
  velmoraId: `V${index}`,
  firstName: `Person ${index}`,
  lastName: 'Lee',
});

/** All but the note is chosen. */
async function openForSomebody(count = 1) {
  const app = await openComposer();
  await app.postAs('Mia Hartley');
  // Follows the order the form asks for: without an author and viewers the recipients row stays
  // locked.
  await app.dispatch(updateNewPostViewersAsCG([{ id: 10_004, name: 'Drive-thru Bristol' }]));
  const people = Array.from({ length: count }, (_, index) => person(index));
  await app.dispatch(updateRecognitionRecipients(people));
  return app;
}

it('keeps what was typed until it is published or discarded', async () => {
  const app = await openForSomebody();
  await type('You kept calm.');
  // Leaves right after typing, so the text has to reach the draft even if the debounce has not run
  // out.
  await act(() => goBack());
  await app.open();
  expect(await note()).toHaveDisplayValue('You kept calm.');

  await press(/^Close/);
  await app.confirm();
  await waitFor(() => expect(app.draft()).toEqual({}));
  await app.open();
  expect(await note()).toHaveDisplayValue('');
});

it('has a note improved as it was typed last, and once', async () => {
  const app = await openForSomebody(2);
  await type('Thanks.');
  await fireEvent(await note(), 'blur');
  const [field, improve] = [await note(), await find('Improve With AI')];
  // Typing and pressing come together, so the request has to carry "Thanks for Friday." and not
  // the "Thanks." of the last render.
  await atOnce(
    () => fireEvent.changeText(field, 'Thanks for Friday.'),
    () => fireEvent.press(improve),
  );
  await waitFor(async () =>
    expect(await note()).toHaveDisplayValue(/^Person 0, Person 1, .*Thanks for Friday\./),
  );
  // An improved note can't be improved again until the field has been focused.
  expect(await find('Improve With AI')).toBeDisabled();
  await fireEvent(await note(), 'focus');
  await waitFor(async () => expect(await find('Improve With AI')).toBeEnabled());

  // A failed request has to leave the text as it was and the button ready for another try.
  const { value } = (await note()).props;
  await app.world.disturb({ path: '**/generate', status: 500 });
  await press('Improve With AI');
  await waitFor(async () => expect(await find('Improve With AI')).toBeEnabled());
  expect(await note()).toHaveDisplayValue(value);
});

it('has a note that comes late in the draft, and says nothing of it elsewhere', async () => {
  const app = await openForSomebody();
  await type('Thanks.');
  await app.world.disturb({ path: '**/generate', delay: 500 });
  await press('Improve With AI');
  await act(() => goBack());
  await waitFor(() => expect(app.draft().recognitionText).toMatch(/^Person 0, .*Thanks\./));
  // Gives a message time to appear before the next line checks that none did.
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(selectSnackbarState(app.getState()).visible).toBe(false);
  await app.open();
  expect(await note()).toHaveDisplayValue(/^Person 0, /);
});

it('drops a note that comes after the recognition was discarded', async () => {
  const app = await openForSomebody();
  await type('Thanks.');
  await app.world.disturb({ path: '**/generate', delay: 500 });
  await press('Improve With AI');
  expect(await find('Publish')).toBeDisabled();
  await press(/^Close/);
  await app.confirm();
  await waitFor(() => expect(app.draft()).toEqual({}));
  // Waits until the request is over. Checked earlier, the empty draft would prove nothing about
  // the late answer.
  await waitFor(() => expect(isNoteBeingWritten(app.getState())).toBe(false));
  expect(app.draft()).toEqual({});
});

it('thanks no more than fifteen people', async () => {
  const app = await openForSomebody(15);
  await press('Recipients: Person 0 Lee + 14');
  await fireEvent.changeText(await screen.findByLabelText('Search by individual name'), 'ann');
  // Ann Lee would be the sixteenth, so her box stays unchecked and the draft keeps 15.
  await press('Ann Lee', 'checkbox');
  expect(await find('Ann Lee', 'checkbox')).not.toBeChecked();
  await press('Done');
  expect(app.draft().recipientPeople).toHaveLength(15);

  await press('Recipients: Person 0 Lee + 14');
  const people = [await find('Person 3 Lee', 'checkbox'), await find('Person 4 Lee', 'checkbox')];
  const done = await find('Done');
  // Two people are unticked and Done is pressed in one go: 15 - 2 = 13. If a press worked from the
  // last rendered list, one of the removals would get lost.
  await atOnce(...[...people, done].map((button) => () => fireEvent.press(button)));
  expect(app.draft().recipientPeople).toHaveLength(13);
});
