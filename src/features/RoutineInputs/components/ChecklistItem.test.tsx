/*
 * Tests the answer row from the user's side: they type, press and leave fields in a started
 * routine, then compare the answers that were dispatched with what the screen shows. Time is
 * faked, because changes can wait before they go out, so most tests let it pass before they count
 * answers. The groups cover how typed text becomes a value, bursts of events without a redraw,
 * answers that are sent only once, units and limits, and rows reused for another question.
 */
import { answerField, atOnce, place, press, question, startRoutine } from '@play/startRoutine';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { updateOilMetric, updateTemperatureMetric } from '@/auth/profile/actions';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { selectModalParams } from '@/components/modals/selectors';
import {
  setChecklistItemProperty,
  setChecklistItemPropertyFail,
  setChecklistItemPropertySuccess,
} from '@/features/Routines/answers/actions';
import {
  postCheckListAttachmentsFail,
  postCheckListAttachmentsRequest,
  postCheckListAttachmentsSuccess,
} from '@/features/Routines/photos/actions';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { completeChecklistItemOffline } from '@/features/Routines/queue/actions';
import { createAnswerBody } from '@/features/Routines/queue/filing';
import { submitChecklist } from '@/features/Routines/submissions/actions';
import { SubmitRoutineButton } from '@/features/Routines/submissions/components/SubmitRoutineButton';
import { ChecklistItem } from './ChecklistItem';

// Without fake timers the waits below, some longer than a minute, would have to pass in real time.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Lets the time pass in which later changes wait. */
const settle = () => act(() => jest.advanceTimersByTime(500));
const field = (name = 'Question') => screen.getByLabelText(name);
const textOf = (name?: string) => field(name).props.value;

/**
 * Counts on through the whole file and is never reset. The tables of it.each call ask while the
 * tests are being collected, so their questions have ids of their own too.
 */
let lastId = 0;
/** What is typed is kept by question, so each test asks new ones. */
const ask = (fields: Partial<TChecklistItem> = {}) => {
  lastId += 1;
  return question({ id: lastId, ...fields });
};
const temperature = (fields: Partial<TChecklistItem> = {}) =>
  ask({ type: { name: 'TEMPERATURE' }, ...fields });
const oil = (fields: Partial<TChecklistItem> = {}) =>
  ask({ inputTypes: ['MFT_OIL', 'DPS'], ...fields });
/**
 * Sets bounds such as { lte: 5 }, together with one action that isn't ticked yet.
 */
const limits = (value: NonNullable<TChecklistItem['correctiveActions']>['value']) => ({
  correctiveActions: { id: 7, value, actions: [{ actionId: 1, action: 'Move', selected: false }] },
});
/**
 * The upper-case description is what the tests press: the key "n/a" is found on the screen as
 * "N/A".
 */
const yesNo = (fields: Partial<TChecklistItem> = {}) => {
  const values = ['yes', 'no', 'n/a'].map((key) => ({ key, description: key.toUpperCase() }));
  return ask({ type: { name: 'YESNO', values }, ...fields });
};

describe('what is typed becomes the answer', () => {
  // The last column is compared exactly, type included: a temperature without limits is expected
  // as the number 3.5, one with limits as the text "3.0000". Zero is in the table twice, as it
  // must not be taken for an empty answer.
  it.each<[string, TChecklistItem, string, unknown]>([
    ['a text as it is', ask(), ' ok ', ' ok '],
    ['an amount', ask({ type: { name: 'CURRENCY' } }), '12,5', 12.5],
    ['a whole number', ask({ type: { name: 'INTEGER' } }), '007', 7],
    ['nothing sold', ask({ type: { name: 'INTEGER' } }), '0', 0],
    ['a temperature', temperature(), '3,5', 3.5],
    ['freezing point', temperature(), '0', 0],
    ['a temperature with limits', temperature(limits({ lte: 5 })), '3', '3.0000'],
    ['oil', oil(), '12,5', 12.5],
  ])('%s', async (_, item, text, value) => {
    const { answers } = await startRoutine([item]);
    await answerField('Question', text);
    await settle();
    expect(answers()).toEqual([
      expect.objectContaining({ value, notAvailable: false, inputSource: 'USER' }),
    ]);
  });

  it('also where nobody leaves the field: who has gone has left a reading in it', async () => {
    const { answers } = await startRoutine([temperature()]);
    const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
    await fireEvent.changeText(field(), '1');
    await wait(50);
    await fireEvent.changeText(field(), '12');
    await wait(50);
    // 100 seconds have gone by since the first change but only 50 since the second, so each change
    // has to start the wait anew.
    expect(answers()).toEqual([]);
    // Now 61 seconds have passed since the last change, and the reading is saved though the field
    // still has the focus.
    await wait(11);
    expect(answers()).toMatchObject([{ value: 12 }]);
    // Leaving the field afterwards must not send the same reading a second time.
    await fireEvent(field(), 'blur');
    await wait(70);
    expect(answers()).toHaveLength(1);
    // An empty field or a lone minus sign may be the start of a correction, so waiting alone
    // doesn't replace the saved 12.
    for (const unfinished of ['', '-']) {
      await fireEvent.changeText(field(), unfinished);
      await wait(70);
    }
    expect(answers()).toHaveLength(1);
  });

  // Each question starts with the answer 12, so the test can tell whether the old number was
  // wrongly kept. The typed texts break the rules in different ways, such as a fraction in a whole
  // number, three decimals in an amount or a second decimal point.
  it.each<[string, TChecklistItem, string]>([
    ['a whole number', ask({ type: { name: 'INTEGER' }, value: 12 }), '2.5'],
    ['a whole number', ask({ type: { name: 'INTEGER' }, value: 12 }), '1234567890'],
    ['an amount', ask({ type: { name: 'CURRENCY' }, value: 12 }), '-12.50'],
    ['an amount', ask({ type: { name: 'CURRENCY' }, value: 12 }), '1.234'],
    ['a temperature', temperature({ value: 12 }), '1.2.3'],
    ['a temperature', temperature({ value: 12 }), '4-5'],
    ['oil', oil({ value: 12 }), '1.2.3'],
  ])(
    'but %s never another number than was typed, nor the one before: %#',
    async (_, item, typed) => {
      const { answers, dispatch } = await startRoutine([item]);
      await fireEvent.changeText(field(), '');
      // Types one character at a time onto what the field shows at that moment. If the field
      // dropped or rewrote a character, the final text would differ from what was typed.
      for (const character of typed) await fireEvent.changeText(field(), textOf() + character);
      await fireEvent(field(), 'submitEditing');
      await fireEvent(field(), 'blur');
      await settle();
      expect(textOf()).toBe(typed);
      expect(screen.getByRole('alert')).toBeOnTheScreen();
      // Null replaces the 12, since the old answer no longer matches the field. It goes out once,
      // although both "done" and the loss of focus follow the typing.
      expect(answers()).toMatchObject([{ value: null, notAvailable: false }]);
      // Saving the null succeeds, and the row must still ask for a look: the text in the field
      // hasn't become an answer.
      await dispatch(setChecklistItemPropertySuccess(undefined, { ...place, itemId: item.id }));
      expect(screen.getByLabelText('Needs a look')).toBeOnTheScreen();
    },
  );

  it('a day', async () => {
    const { answers, getState } = await startRoutine([ask({ inputTypes: ['DATE'] })]);
    await press('YYYY-MM-DD');
    // The date picker is a modal whose callback lies in the store. The test takes it from there
    // and calls it in place of choosing a day.
    const { onSelectedDate } = selectModalParams<{ onSelectedDate: (day: string) => void }>(
      getState(),
    );
    await act(() => onSelectedDate?.('2026-03-09'));
    expect(answers()).toEqual([expect.objectContaining({ value: '2026-03-09' })]);
    expect(screen.getByText('2026-03-09')).toBeOnTheScreen();
  });

  it('a card terminal, once both of its numbers are there', async () => {
    const name = 'Pin Pad Serial Number';
    const { answers } = await startRoutine([ask({ name })]);
    // Six digits are too few, nine are too many, and the third text has the letter O among its
    // digits. The field for the second number stays hidden until the first is clear.
    for (const unclear of ['123456', '123456789', '12O4567']) {
      await answerField(`Serial Number: ${name}`, unclear);
      expect(textOf(`Serial Number: ${name}`)).toBe(unclear);
      expect(screen.getByRole('alert')).toHaveTextContent(/^Not saved yet/);
      expect(screen.queryByLabelText(/^Dud Address/)).toBeNull();
    }
    // The space and the colons are removed, both in the saved answer and in the fields. The two
    // numbers are joined into a single text.
    await answerField(`Serial Number: ${name}`, '123 4567');
    await answerField(`Dud Address: ${name}`, 'a1:b2:c3:d4:e5:f6');
    await settle();
    expect(answers()).toEqual([
      expect.objectContaining({ value: 'SN: 1234567, DUD: a1b2c3d4e5f6' }),
    ]);
    expect(textOf(`Serial Number: ${name}`)).toBe('1234567');
    expect(textOf(`Dud Address: ${name}`)).toBe('a1b2c3d4e5f6');
  });
});

describe('what a busy phone hands on at once, before it draws again, is answered as it was entered', () => {
  // These helpers return functions instead of acting straight away, so that atOnce can run the
  // events of a row together.
  const type = (text: string, name?: string) => () => fireEvent.changeText(field(name), text);
  const done = () => fireEvent(field(), 'submitEditing');
  const leave = () => fireEvent(field(), 'blur');
  const pinPad = 'Pin Pad Serial Number';
  // Each row ends with what was entered last. 50 °F becomes (50 - 32) × 5 / 9 = 10 °C, which only
  // works if the unit pressed just before already counts. For the oil, the 3 is taken out of "Step
  // 3" when the unit changes to a percentage.
  it.each<[string, TChecklistItem, (() => Promise<void>)[], unknown]>([
    ['a text', ask(), [type('ok'), type('ok.'), leave], 'ok.'],
    ['a number', ask({ type: { name: 'INTEGER' } }), [type('1'), type('12'), done, leave], 12],
    ['a temperature', temperature(), [type('4'), type('4.5'), done, leave], '4.5000'],
    ['one in a unit just chosen', temperature(), [() => press('°F'), type('50'), leave], 10],
    ['oil', oil({ value: 'Good_DPS' }), [type('Step 3'), () => press('%TPM')], '3.0000'],
    [
      'a card terminal',
      ask({ name: pinPad, value: 'SN: 1234567, DUD: a1b2c3d4e5f6' }),
      [
        type('1234568', `Serial Number: ${pinPad}`),
        type('a1b2c3d4e5f7', `Dud Address: ${pinPad}`),
        () => fireEvent(field(`Dud Address: ${pinPad}`), 'blur'),
      ],
      'SN: 1234568, DUD: a1b2c3d4e5f7',
    ],
  ])('%s', async (_, item, events, value) => {
    const { answers } = await startRoutine([item]);
    await atOnce(...events);
    await settle();
    expect(answers()).toEqual([expect.objectContaining({ value })]);
  });

  it('a comment', async () => {
    const { answers } = await startRoutine([
      ask({ type: { name: 'INTEGER', commentSupported: true }, comment: 'Till 1' }),
    ]);
    await fireEvent.press(screen.getByLabelText('Add comment: Question, Till 1'));
    // "Save" is pressed before the new text has been drawn, so it must not save the comment from
    // the last render, "Till 1".
    await atOnce(type('Till 1 is short', 'Add a comment'), () => press('Save'));
    expect(answers()).toMatchObject([{ comment: 'Till 1 is short' }]);
  });
});

it('an answer that waits on the device says so, and that nothing is wrong', async () => {
  const item = yesNo({ value: 'yes', isUploadFailed: true });
  const app = await startRoutine([item], { profile: { id: 70 } });
  expect(screen.getByRole('alert')).toHaveTextContent('Not saved yet');
  // The user id equals that of the profile the app was started with, so the waiting answer belongs
  // to the person who is looking at it.
  const meta = { ...place, itemId: item.id, userId: 70, userName: 'Mia Hartley' };
  // Once the answer is filed on the device, the alert gives way to a calm note and the question
  // counts as completed.
  await app.dispatch(completeChecklistItemOffline(createAnswerBody(item), meta));
  expect(screen.getByText('Saved on this device, not sent yet')).toBeOnTheScreen();
  expect(screen.queryByRole('alert')).toBeNull();
  expect(screen.getByLabelText('Completed')).toBeOnTheScreen();

  // With isUnkept the failure says that the device doesn't hold the answer either, so the alert
  // has to return.
  const unkept = { ...place, itemId: item.id, isUnkept: true };
  await app.dispatch(setChecklistItemPropertyFail(undefined, unkept));
  expect(screen.getByRole('alert')).toHaveTextContent('Not saved yet');

  // The filed answer was "yes". With the value gone, the note would speak of an answer that the
  // row no longer shows.
  const emptied = { ...item, value: null };
  await app.show(<ChecklistItem item={emptied} checklistId={12} sectionId={3} />);
  expect(screen.queryByText('Saved on this device, not sent yet')).toBeNull();
});

it('a measured answer that waits on the device doesn’t become a typed one when its field is left', async () => {
  // The source is a device, whereas typed answers carry "USER". An answer sent on leaving the
  // untouched field would lose that origin.
  const item = temperature({ value: '70.00', inputSource: 'MFT', isUploadFailed: true });
  const app = await startRoutine([item], { profile: { id: 70 } });
  const meta = { ...place, itemId: item.id, userId: 70, userName: 'Mia Hartley' };
  await app.dispatch(completeChecklistItemOffline(createAnswerBody(item), meta));
  await fireEvent(field(), 'blur');
  await settle();
  expect(app.answers()).toEqual([]);
});

it('a comment that is being written outlives its screen, and covers no colleague’s', async () => {
  // Builds the same question each time with a different saved comment, and brings its own sheet
  // provider, so that removing the form removes the open sheet as well.
  const form = (comment: string) => (
    <BottomSheetProvider>
      <ChecklistItem
        item={question({ type: { name: 'INTEGER', commentSupported: true }, comment })}
        checklistId={12}
        sectionId={3}
      />
    </BottomSheetProvider>
  );
  const app = await startRoutine([], { content: form('') });
  const open = () => fireEvent.press(screen.getByLabelText(/^Add comment: Question/));
  await open();
  await fireEvent.changeText(screen.getByLabelText('Add a comment'), 'Door seal torn');
  // Takes the whole form away while the comment is unsaved. The text can only come back if it was
  // kept outside these components.
  await app.show(null);
  await app.show(form('Ben: too warm'));
  await open();
  // The colleague's comment comes first and the unsaved text follows on a new line, so neither
  // replaces the other.
  expect(screen.getByDisplayValue('Ben: too warm\nDoor seal torn')).toBeOnTheScreen();
  await press('Save');
  expect(app.answers()).toMatchObject([{ comment: 'Ben: too warm\nDoor seal torn' }]);
  // Saving also clears the kept draft; otherwise the text would be added again the next time the
  // sheet opens.
  expect(app.getState().actionsDrafts).toEqual([]);
});

it('a last reading is answered before its routine is submitted, though a phone leaves the focus in the field', async () => {
  const { actions } = await startRoutine([temperature({ value: '4.0000' })], {
    beside: <SubmitRoutineButton id={place.checklistId} storeId={place.storeId} />,
  });
  await answerField('Question', '12');
  // The field gets 12.5 after the 12 was answered, and no blur follows, so only the press on
  // "Submit" can bring this reading out.
  await fireEvent.changeText(field(), '12.5');
  await press('Submit');
  // The last two actions are compared in order: the answer has to come before the submission, or
  // the routine would go out with the older reading.
  expect(actions.slice(-2)).toMatchObject([
    { type: setChecklistItemProperty.type, payload: { value: 12.5 } },
    { type: submitChecklist.type },
  ]);
});

describe('an answer goes out once', () => {
  const values = (changes: { value?: unknown }[]) => changes.map(({ value }) => value);

  it('when "done" is followed by the loss of the focus', async () => {
    const { answers } = await startRoutine([temperature()]);
    await fireEvent.changeText(field(), '5');
    // "Done" and the blur each try to save. The second has to notice that the value has gone out
    // already.
    await fireEvent(field(), 'submitEditing');
    await fireEvent(field(), 'blur');
    await settle();
    expect(values(answers())).toEqual(['5.0000']);
  });

  it('and the last of several quick ones counts', async () => {
    const { answers } = await startRoutine([yesNo()]);
    // The first press is answered at once and the later ones wait. "NO" is overtaken by "N/A"
    // during the wait and is never sent.
    for (const answer of ['YES', 'NO', 'N/A']) await press(answer);
    // Checked before any time passes: the choice on the screen follows the last press even while
    // its answer is still waiting.
    expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('N/A');
    await settle();
    expect(answers()).toMatchObject([{ value: 'yes' }, { value: 'n/a', notAvailable: true }]);
  });

  it('and "N/A" wins over the text that the press takes the focus from', async () => {
    const { answers } = await startRoutine([ask({ value: 'abc' })]);
    await answerField('Question', 'abcd');
    // The text has been answered by now, and "N/A" empties the field and sends null after it. If
    // the order were reversed, the text would undo the choice.
    await press('N/A');
    expect(textOf()).toBe('');
    await settle();
    // A second press takes "N/A" back. The result is null with notAvailable false, so the earlier
    // text doesn't return.
    await press('N/A');
    await settle();
    expect(answers()).toMatchObject([
      { value: 'abcd', notAvailable: false },
      { value: null, notAvailable: true },
      { value: null, notAvailable: false },
    ]);
  });

  it('and not again when it stands already', async () => {
    // The stored "7.0000" and the typed "7" are the same reading and must be compared as such. It
    // lies below the bound of 9 and is already marked as out of range, so that mark doesn't change
    // either.
    const { answers } = await startRoutine([
      temperature({ value: '7.0000', ...limits({ gte: 9 }), outOfRange: true }),
      ask({ name: 'Empty' }),
    ]);
    await fireEvent(field(), 'blur');
    await answerField('Question', '7');
    await fireEvent(field('Empty'), 'blur');
    await settle();
    expect(answers()).toEqual([]);
  });

  it('unless it has failed: then it looks so, beside what it lacks, and can be sent again', async () => {
    // Requires a photo as well, so that two messages have to share the alert.
    const item = yesNo({ type: { ...yesNo().type, imageRequired: true } });
    const { answers, dispatch } = await startRoutine([item]);
    const meta = { ...place, itemId: item.id };
    await press('YES');
    await dispatch(setChecklistItemPropertyFail(undefined, meta));
    await settle();
    expect(screen.getByRole('alert')).toHaveTextContent('Not saved yet\nPhoto required *');
    // Pressing the option that is already chosen normally sends nothing. After the failure it has
    // to, which makes two answers of "yes" in the end.
    await press('YES');
    await dispatch(setChecklistItemPropertySuccess(undefined, meta));
    expect(screen.getByRole('alert')).toHaveTextContent('Photo required *');
    expect(values(answers())).toEqual(['yes', 'yes']);
  });
});

describe('a temperature', () => {
  it('is typed in either unit, and saved in Celsius', async () => {
    const { answers, dispatch } = await startRoutine([temperature()]);
    await press('°F');
    // The comma is accepted as a decimal sign and shown as a point. (98.6 - 32) × 5 / 9 gives the
    // 37 expected below.
    await answerField('Question', '98,6');
    expect(textOf()).toBe('98.6');
    await press('°C');
    expect(textOf()).toBe('37.00');
    await settle();
    await dispatch(updateTemperatureMetric('FAHRENHEIT'));
    expect(textOf()).toBe('98.6');
    // Changing the unit back and forth only changes what is shown: there is still a single answer,
    // and 98.6 returns without a rounding error.
    expect(answers()).toMatchObject([{ value: 37 }]);
  });

  it('is in Fahrenheit, without a choice, in the United States', async () => {
    const assignedStore = { id: 5, storeName: '5', corvelNumber: '5', countryIsoCode: 'USA' };
    // 4.44 °C is 39.992 °F, which the field shows as 40. The country of the assigned restaurant
    // settles the unit, so the switch is missing too.
    const { answers } = await startRoutine([temperature({ value: 4.44 })], {
      profile: { assignedStore },
    });
    expect(textOf()).toBe('40');
    expect(screen.queryByText('°C')).toBeNull();
    await answerField('Question', '32');
    expect(answers()).toMatchObject([{ value: 0 }]);
  });

  it('that can’t be is kept to be corrected, but not saved', async () => {
    const { answers } = await startRoutine([temperature({ value: 5 })]);
    const message = 'Please enter a valid temperature value.';
    // A minus sign alone can still become a valid temperature, so there is no complaint while it
    // is being typed.
    await fireEvent.changeText(field(), '-');
    expect(screen.queryByRole('alert')).toBeNull();
    await answerField('Question', '1000');
    expect(screen.getByRole('alert')).toHaveTextContent(message);
    expect(textOf()).toBe('1000');
    // The earlier 5 is replaced by null, as it would otherwise stand as the answer beside a field
    // that says 1000.
    expect(answers()).toMatchObject([{ value: null, notAvailable: false }]);
  });

  it('out of range asks for corrective actions, and no longer once it is corrected', async () => {
    const type = { name: 'TEMPERATURE', commentSupported: true };
    const { answers } = await startRoutine([temperature({ type, ...limits({ gte: 0, lte: 5 }) })]);
    // 7 is above the upper bound of 5. The corrective actions then take the place of the comment
    // button, which comes back with the 4.
    await answerField('Question', '7');
    await settle();
    expect(screen.getByText('The actual value is out of range.')).toBeOnTheScreen();
    expect(screen.queryByLabelText(/^Add comment/)).toBeNull();
    await answerField('Question', '4');
    expect(answers()).toMatchObject([
      { value: '7.0000', outOfRange: true },
      { value: '4.0000', outOfRange: false },
    ]);
    expect(screen.getByLabelText('Add comment: Question')).toBeOnTheScreen();
  });
});

describe('the quality of oil', () => {
  it('keeps the unit of its answer, whatever another question is switched to', async () => {
    // A stored answer shows its unit by its form: "_DPS" at the end marks a strip reading, and a
    // bare number is a percentage. The field shows neither the ending nor the extra zeros.
    const { answers } = await startRoutine([
      oil({ name: 'Fryer 1', value: '12.5000' }),
      oil({ name: 'Fryer 2', value: 'Good 3_DPS' }),
      oil({ name: 'Fryer 3' }),
    ]);
    expect(textOf('Fryer 2')).toBe('Good 3');
    await fireEvent.press(screen.getByRole('button', { name: '%TPM: Fryer 2' }));
    await settle();
    // The one number in "Good 3" is carried over into the percentage. Fryer 1 sends nothing,
    // though the unit was switched on the same screen.
    expect(answers()).toMatchObject([{ value: '3.0000' }]);
    expect([textOf('Fryer 1'), textOf('Fryer 2')]).toEqual(['12.5', '3']);
  });

  // None of these gives one clear number: the first has none, the second has several, and in the
  // third the 3 belongs to a name and could be misread as -3.
  it.each([
    ['Good', 'Good'],
    ['Step 3 of 5, strip 12', 'Step 3 of 5, strip 12'],
    ['Strip B-3', 'Strip B-3'],
    ['', ''],
  ])('“%s” isn’t touched by a change of unit, but is no percentage', async (answer, text) => {
    const value = answer && `${answer}_DPS`;
    const { answers, dispatch } = await startRoutine([oil({ value })]);
    await dispatch(updateOilMetric('DPS'));
    // Goes to the percentage twice, with a change back in between, so a text that was altered on
    // the way would show up.
    for (const unit of ['%TPM', 'DPS', '%TPM']) await press(unit);
    await fireEvent(field(), 'blur');
    await settle();
    expect(textOf()).toBe(text);
    // A text that can't be a percentage is withdrawn with one null, however often the unit
    // changes. An empty question has nothing to withdraw.
    expect(answers().map((given) => given.value)).toEqual(answer ? [null] : []);
    await answerField('Question', '12,5');
    expect(answers().at(-1)).toMatchObject({ value: 12.5 });
  });

  it('may be a text, also where limits are set', async () => {
    const { answers, dispatch } = await startRoutine([oil(limits({ lte: 24 }))]);
    await dispatch(updateOilMetric('DPS'));
    await answerField('Question', 'Good');
    await settle();
    // "Good" can't be measured against the limit and counts as within range, while 30 is above 24.
    // Both keep the ending of their unit.
    await answerField('Question', '30');
    expect(answers()).toMatchObject([
      { value: 'Good_DPS', outOfRange: false },
      { value: '30_DPS', outOfRange: true },
    ]);
  });
});

it('says what an answer still lacks, but only once there is one', async () => {
  const type = { name: 'INTEGER', imageRequired: true, imageSupported: true };
  await startRoutine([ask({ type })]);
  expect(screen.queryByRole('alert')).toBeNull();
  // Zero is an answer like any other, so from here on the missing photo is reported.
  await answerField('Question', '0');
  expect(screen.getByRole('alert')).toHaveTextContent('Photo required *');
});

it('shows a photo while it is on its way, and counts it as there once it is', async () => {
  const type = { name: 'INTEGER', imageRequired: true, imageSupported: true };
  const item = ask({ type, value: 0 });
  // The second question also requires a photo but gets none. A photo shown in both rows would make
  // the single-match queries below throw.
  const { dispatch } = await startRoutine([item, ask({ name: 'Other', type })]);
  const meta = { ...place, itemId: item.id };
  const photo = { imageUrl: 'documents/photos/a.jpg' };
  const send = () => dispatch(postCheckListAttachmentsRequest(photo, meta));
  // Gives three flags in a fixed order: the photo is shown, the row is loading, the question is
  // completed.
  const shown = () =>
    [/^Photos: 1/, 'Loading', 'Completed'].map((name) => !!screen.queryByLabelText(name));

  await send();
  expect(shown()).toEqual([true, true, false]);
  // A photo on its way already silences the demand for one, but the question isn't completed yet.
  expect(screen.queryByRole('alert')).toBeNull();
  // The failure names no question, and the photo still has to disappear from the row that was
  // sending it.
  await dispatch(postCheckListAttachmentsFail(undefined));
  expect(shown()).toEqual([false, false, false]);
  expect(screen.getByRole('alert')).toHaveTextContent('Photo required *');
  await send();
  await dispatch(postCheckListAttachmentsSuccess([{ ...photo, id: 7 }], meta));
  expect(shown()).toEqual([true, false, true]);
});

it('shows a question of no known kind, without an input', async () => {
  // One question has no type at all, the other a type that the row has no input for. Both must
  // still show their names instead of failing.
  await startRoutine([ask({ type: undefined }), ask({ type: { name: 'SIGNATURE' }, value: 'x' })]);
  expect(screen.getAllByText('Question')).toHaveLength(2);
  expect(screen.queryByRole('button')).toBeNull();
});

it('follows an answer from elsewhere, but not while the user types', async () => {
  const item = ask();
  const { dispatch } = await startRoutine([item]);
  // Dispatches the answer straight to the store, past the field, as a change that the row didn't
  // make itself.
  const answerElsewhere = (value: string) =>
    dispatch(
      setChecklistItemProperty({ value, contentType: ['VALUE'] }, { ...place, itemId: item.id }),
    );
  await answerField('Question', 'mine');
  await settle();
  await answerElsewhere('theirs');
  expect(textOf()).toBe('theirs');
  // This text is typed but not left, so the field holds on to it when the next answer arrives.
  await fireEvent.changeText(field(), 'mine again');
  await answerElsewhere('theirs again');
  expect(textOf()).toBe('mine again');
});

describe('a row that the list gives to another question', () => {
  // The row has no key, so showing another item hands new props to the same component instead of
  // mounting a new one. State left over from the first question would then appear under the
  // second.
  const row = (item: TChecklistItem) => (
    <ChecklistItem item={item} checklistId={place.checklistId} sectionId={place.sectionId} />
  );
  const other = ask({ name: 'Other', value: 'fine' });

  it('saves what was being typed for the first', async () => {
    const item = ask();
    const { answers, actions, show } = await startRoutine([item, other], { content: row(item) });
    await fireEvent.changeText(field(), 'half a sen');
    await show(row(other));
    expect(textOf('Other')).toBe('fine');
    expect(answers()).toMatchObject([{ value: 'half a sen' }]);
    // The text has to be saved under the question it was typed for, although the row belongs to
    // the other one by then.
    expect(actions.at(-1)).toMatchObject({ meta: { itemId: item.id } });
  });

  it('shows once more what can’t be saved when it comes back to the first', async () => {
    const item = temperature();
    const { answers, show } = await startRoutine([item, other], { content: row(item) });
    await fireEvent.changeText(field(), '1000');
    // The impossible reading leaves the row here and is shown again afterwards, so it must be kept
    // by question and not in the row. Nothing is sent for it in either direction.
    await show(row(other));
    await show(row(item));
    expect(textOf()).toBe('1000');
    expect(answers()).toEqual([]);
  });
});

it('draws one row again for an answer', async () => {
  const items = ['One', 'Two', 'Three'].map((name) => ask({ name }));
  const { drawn } = await startRoutine(items);
  // Empties the array in place, because the harness goes on writing to this same one. The first
  // drawing of all three rows is forgotten that way.
  drawn.length = 0;
  await answerField('Two', 'ok');
  await settle();
  // A set is compared because the row may draw several times for one answer; what matters is that
  // the other two don't draw.
  expect(new Set(drawn)).toEqual(new Set(['Two']));
});
