/*
 * Tests the corrective actions through a started routine: they open the sheet as a user would,
 * press and type, and then compare the answers that were sent or the store. They cover what must
 * be filled in, who may still edit, the queue of sheets, late photos and drafts. Fake timers stand
 * in for real waiting, and taking a photo is mocked to give a small picture unless a test replaces
 * it.
 */
import { answerField, atOnce, press, question, startRoutine } from '@play/startRoutine';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { updateProfile } from '@/auth/profile/actions';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import type { TChecklistItem, TCorrectiveActions } from '@/features/Routines/questions/types';
import { connectionChange } from '@/network/connectivity/actions';
import { takePhoto } from '@/platform/photos';
import { setCorrectiveActionInfo } from '../../actions';
import { ChecklistItem } from '../ChecklistItem';
import { CorrectiveActionsSheet } from './CorrectiveActionsSheet';

/**
 * Shared by the tests and never changed by them; ticked versions are made as copies.
 */
const actions = [
  { actionId: 1, action: 'Move the stock', selected: false },
  { actionId: 2, action: 'Call for a repair', selected: false },
];
const done = actions.map((action) => ({ ...action, selected: true }));

/**
 * Starts a routine with one question answered 7, above its limit of 5, and opens its sheet. The
 * record adds to or replaces parts of the corrective actions, and fields those of the question
 * itself.
 */
async function open(
  record: Partial<TCorrectiveActions> = {},
  fields: Partial<TChecklistItem> = {},
) {
  const app = await startRoutine([
    question({
      value: '7.0000',
      outOfRange: true,
      correctiveActions: { id: 7, value: { lte: 5 }, actions, ...record },
      ...fields,
    }),
  ]);
  await fireEvent.press(screen.getByLabelText(/^Corrective Actions: Question/));
  return app;
}
/** In steps: nothing is drawn within one. */
const settle = async () => {
  // Six steps of 100 ms, so 600 ms in all. Each has its own act, which lets React draw and start
  // new timers before the next step.
  for (let step = 0; step < 6; step += 1) await act(() => jest.advanceTimersByTimeAsync(100));
};
/**
 * A query, not a get: it gives null where the sheet has no save button, which the read-only tests
 * rely on.
 */
const save = () => screen.queryByRole('button', { name: 'Save' });
const writeComment = async (text: string) => {
  // The title has '(Required)' only when the record asks for a comment, so this helper needs
  // commentRequired. The press unfolds the field that the next line looks for.
  await press('Add comment (Required)');
  await fireEvent.changeText(screen.getByLabelText('Enter text here'), text);
};

beforeEach(() => {
  jest.useFakeTimers();
  const photo = { uri: 'documents/photos/a.jpg', fileName: 'a.jpg', width: 4, height: 3 };
  jest.mocked(takePhoto).mockResolvedValue({
    assets: [{ ...photo, fileSize: 100, type: 'image/jpeg' }],
  });
});

afterEach(() => jest.useRealTimers());

it('are saved once all that the question requires is there', async () => {
  const { answers } = await open({ commentRequired: true, imageRequired: true });
  await press('Call for a repair');
  await writeComment('Moved stock');
  // An action and the comment are there, but the required photo isn't.
  expect(save()).toBeDisabled();
  await press('Add Photo (Required)');
  expect(save()).toBeEnabled();
  await press('Save');
  // Compared whole: the action that wasn't ticked is sent along too, still unselected.
  expect(answers()).toEqual([
    {
      contentType: ['VALUE'],
      correctiveActions: {
        comment: 'Moved stock',
        imageUrl: 'documents/photos/a.jpg',
        actions: [actions[0], { ...actions[1], selected: true }],
      },
    },
  ]);
});

it('are saved as they were entered, also when a busy phone hands on the last of it with the press', async () => {
  // A comment that is there already has its field open, so it can be found by its text without a
  // press on the header.
  const { answers } = await open({ comment: 'Moved' });
  await press('Move the stock');
  // The three events come together, with no draw awaited between them, so the save must not use
  // the copy from before the last tick and the last typing.
  await atOnce(
    () => press('Call for a repair'),
    () => fireEvent.changeText(screen.getByDisplayValue('Moved'), 'Moved stock'),
    () => press('Save'),
  );
  expect(answers()).toMatchObject([
    { correctiveActions: { comment: 'Moved stock', actions: done } },
  ]);
});

it('are saved once, and not when the last of them was taken back', async () => {
  const { answers } = await open();
  await press('Move the stock');
  // The button was drawn enabled with one action ticked. By the time of the save that tick is
  // gone, so nothing may be sent.
  await atOnce(
    () => press('Move the stock'),
    () => press('Save'),
  );
  expect(answers()).toEqual([]);
  await press('Move the stock');
  await press('Save');
  // The second press must not send the same record again.
  await press('Save');
  expect(answers()).toHaveLength(1);
});

it('need a comment and a photo everywhere where nothing is optional', async () => {
  const { dispatch } = await open();
  await press('Move the stock');
  expect(save()).toBeEnabled();
  const name = EFeatureToggleNames.DEV_CORRECTIVE_ACTIONS_OPTIONAL;
  // Only the feature changes. The ticked action that was enough before now lacks a comment and a
  // photo.
  await dispatch(toggleFeatures({ [name]: { name, isEnabled: false } }));
  expect(save()).toBeDisabled();
});

it('can only be read once they are saved, but changed when that has failed', async () => {
  // All actions are ticked and the comment is there. The photo isn't required, so the record
  // counts as complete and the sheet offers 'Close' instead of saving.
  await open({ actions: done, comment: 'Moved stock' });
  expect(screen.getByDisplayValue('Moved stock')).toBeOnTheScreen();
  expect(screen.getByText('Close')).toBeOnTheScreen();
  expect(save()).toBeNull();

  // Just as complete, but areActionsUnsaved keeps it editable.
  await open(
    { actions: done, comment: 'Called Ben' },
    { areActionsUnsaved: true, isUploadFailed: true },
  );
  expect(screen.getByDisplayValue('Called Ben')).toBeOnTheScreen();
  expect(save()).toBeEnabled();
});

it('of a past routine can only be read, finished or not', async () => {
  const ignore = () => {};
  // Nothing is ticked, so without readonly this record could be edited. That shows it is readonly
  // that removes the button.
  const item = question({ correctiveActions: { id: 7, actions } });
  await startRoutine([], {
    content: <CorrectiveActionsSheet readonly item={item} handleOnSend={ignore} onClose={ignore} />,
  });
  expect(screen.getByText('Move the stock')).toBeOnTheScreen();
  expect(save()).toBeNull();
});

it('begin without what the last run left of another question', async () => {
  const app = await startRoutine([
    question({ outOfRange: true, correctiveActions: { id: 7, actions } }),
  ]);
  // Puts a copy of question record 6 into the store, as if its sheet had not cleared it.
  await app.dispatch(
    setCorrectiveActionInfo({ id: 6, imageUrl: 'documents/photos/b.jpg', imageRequired: true }),
  );
  await fireEvent.press(screen.getByLabelText('Corrective Actions: Question'));
  // Record 7 names neither a photo nor whether one is required, so the values of record 6 would
  // show up here if the copy weren't cleared first.
  expect(app.getState().correctiveActions).toMatchObject({
    id: 7,
    imageUrl: '',
    imageRequired: false,
  });
});

it('are not asked for when the question turns out not to apply', async () => {
  const { answers } = await startRoutine([
    question({
      type: { name: 'TEMPERATURE', commentSupported: true },
      correctiveActions: { id: 7, value: { lte: 5 }, actions },
    }),
  ]);
  // The press takes the focus from the field first, and can take its time.
  await answerField('Question', '9');
  // The answer 9 is above the limit of 5, so a sheet is due. These 150 ms pass between leaving the
  // field and the press on N/A.
  await act(() => jest.advanceTimersByTime(150));
  await fireEvent.press(screen.getByLabelText('N/A: Question'));
  await settle();
  expect(answers().at(-1)).toMatchObject({ notAvailable: true });
  expect(screen.queryByText('Move the stock')).toBeNull();
});

it('of several answers are asked for one after the other, and by name, once nobody types', async () => {
  // The ids follow from the question's: question 2 has record 20 and action 200, so the last check
  // can tell whose action was sent.
  const ask = (id: number, name: string, action: string) =>
    question({
      id,
      name,
      type: { name: 'TEMPERATURE', commentSupported: true },
      correctiveActions: {
        id: 10 * id,
        value: { lte: 5 },
        actions: [{ actionId: 100 * id, action, selected: false }],
      },
    });
  const { answers } = await startRoutine([
    ask(1, 'Fridge', 'Move the stock'),
    ask(2, 'Fryer', 'Change the oil'),
  ]);
  await answerField('Fridge', '9');
  const fryer = screen.getByLabelText('Fryer');
  // Typed but not finished, which must hold back the sheet that the fridge's 9 calls for.
  await fireEvent.changeText(fryer, '1');
  await settle();
  // A sheet would take the focus from the field, and half of the number would be saved.
  expect(screen.queryByText('Move the stock')).toBeNull();
  await answerField('Fryer', '12');
  await settle();
  // Both answers, 9 and 12, are out of range by now, and the one given first is asked about first.
  expect(screen.getByRole('heading', { name: 'Fridge' })).toBeOnTheScreen();
  await press('Move the stock');
  const photo = Promise.withResolvers<Awaited<ReturnType<typeof takePhoto>>>();
  // Reports at once that a picture was chosen, but hands it over only when the test resolves the
  // promise.
  jest.mocked(takePhoto).mockImplementationOnce((options) => {
    options?.onChosen?.();
    return photo.promise;
  });
  await press('Add Photo');
  // Saved now, it would be lost.
  expect(save()).toBeDisabled();
  // Closes the fridge's sheet with its photo still on the way, which makes room for the fryer's.
  await press('Cancel');
  await settle();
  expect(screen.getByRole('heading', { name: 'Fryer' })).toBeOnTheScreen();
  expect(screen.queryByText('Move the stock')).toBeNull();
  await press('Change the oil');
  // An old device hands the first one's photo over only now.
  await act(async () => photo.resolve(await takePhoto()));
  await press('Save');
  // The late photo was meant for record 10 while record 20 is open, so it is dropped and imageUrl
  // stays empty.
  expect(answers().at(-1)).toMatchObject({
    correctiveActions: { actions: [{ actionId: 200, selected: true }], imageUrl: '' },
  });
});

it('outlive the connection: they wait as their answer does', async () => {
  const { dispatch, answers } = await open();
  await press('Call for a repair');
  // The connection goes after the action was ticked and before the save, which must still be
  // recorded as an answer.
  await dispatch(connectionChange(false));
  await press('Save');
  expect(answers()).toMatchObject([
    { correctiveActions: { actions: [{ selected: false }, { selected: true }] } },
  ]);
});

it('wait for their author, also past the end of the shift, until they are saved', async () => {
  const photo = 'https://photos.example/a.jpg';
  // The photo is there but the required comment isn't, so the record is unfinished and can be
  // edited.
  const begun = { comment: undefined, imageUrl: photo, actions, commentRequired: true };
  const fryer = question({
    value: '7.0000',
    outOfRange: true,
    correctiveActions: { id: 7, value: { lte: 5 }, ...begun },
  });
  // A sheet goes with its screens.
  const form = (
    <BottomSheetProvider>
      <ChecklistItem item={fryer} checklistId={12} sectionId={3} />
    </BottomSheetProvider>
  );
  const app = await startRoutine([fryer], { profile: { id: 70 }, content: form });
  // Unmounts the form together with its sheet, without a press on cancel or save. What was entered
  // must be kept by the sheet's leaving alone.
  const turnAway = () => app.show(null);
  const comeBack = async (id: number) => {
    // Ends one session and begins another, for the same or another user. The drafts have to
    // outlive this cleanup, or user 70 would find nothing below.
    await app.dispatch(cleanUserSessionData());
    await app.dispatch(updateProfile({ id, assignedShift: { id: 10, storeId: 5 } as never }));
    await app.show(form);
    await fireEvent.press(screen.getByLabelText('Corrective Actions: Question'));
  };
  await fireEvent.press(screen.getByLabelText('Corrective Actions: Question'));
  await press('Call for a repair');
  await writeComment('Moved stock');
  await turnAway();
  // Another user opens the same question and must not see the text of user 70, as drafts are kept
  // by user and question.
  await comeBack(71);
  expect(screen.queryByDisplayValue('Moved stock')).toBeNull();

  await turnAway();
  // Who has only looked leaves nothing.
  expect(app.getState().actionsDrafts).toMatchObject([{ userId: 70 }]);
  // Back as the author: the draft is laid over the record, which itself has no comment.
  await comeBack(70);
  expect(screen.getByDisplayValue('Moved stock')).toBeOnTheScreen();
  await press('Save');
  expect(app.answers()).toMatchObject([
    { correctiveActions: { comment: 'Moved stock', actions: [{}, { selected: true }] } },
  ]);
  // A saved record needs no draft, and the sheet's leaving must not put it back.
  expect(app.getState().actionsDrafts).toEqual([]);
});
