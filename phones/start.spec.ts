/*
 * Plays whole journeys on a phone: each test starts the app, mostly signs somebody in and works by
 * the labels on the screen. Afterwards `world` is asked which calls have reached the back end. The
 * app sends in its own time, so calls that must come are mostly polled for. The two tests of
 * unsent answers need a fixed order: type, leave the app, wait until the text is stored, kill,
 * start again.
 */
import { setTimeout } from 'node:timers/promises';
import { expect, test } from './phone.ts';

const ROUTINE = 'Line temperature check';
const FIELD = 'Hot holding cabinet';

test('a shift manager signs in and answers offline; the app is ended, starts again and sends it', async ({
  phone,
  world,
}) => {
  await phone.start();
  await phone.signIn('mia.hartley');
  await phone.press('My Routines');
  await phone.press(ROUTINE);

  await phone.turnNetwork('off');
  await phone.press('No');
  // Phones keep the focus in the field, and the user presses nothing more.
  await phone.type(FIELD, '65');
  await phone.switchTo('background');
  // The typed 65 is kept with four decimals. A kill before it is stored could lose the answer, so
  // this wait stands between leaving the app and ending it.
  await phone.hasStored('"65.0000"');
  await phone.kill();

  await phone.start();
  await phone.press('My Routines');
  await phone.press(ROUTINE);
  // The network is still off, so the text comes from what the phone has kept: 65.0000 is shown as
  // 65 again.
  expect(await phone.textIn(FIELD)).toBe('65');
  expect(await world.calls('PUT')).toEqual([]);

  await phone.turnNetwork('on');
  // Both answers have to come in one PUT, in the order in which they were given. toMatchObject
  // compares the length of arrays too, so two PUTs with one answer each don't pass.
  const answers = [{ value: 'no' }, { value: '65.0000' }];
  await expect.poll(() => world.calls('PUT')).toMatchObject([{ status: 204, body: answers }]);
});

test('an app that is deleted and installed again knows nobody', async ({ phone }) => {
  await phone.start();
  await phone.signIn('mia.hartley');
  await phone.press('My Routines');
  // Shows that there was a session to forget; without it, “Log In” at the end would prove little.
  await phone.sees(ROUTINE);
  await phone.kill();
  phone.deleteApp();

  await phone.start();
  await phone.sees('Log In');
});

test('a login page that can’t be loaded can be asked for again', async ({ phone }) => {
  await phone.start();
  await phone.press('Log In');
  await phone.failWebPage();
  await phone.press('Try again');
});

test('an area coach sees the visits that she has open, deletes one and looks at all', async ({
  phone,
  world,
}) => {
  await phone.start();
  await phone.signIn('rosa.delgado');
  await phone.press('Visits');
  await phone.sees('Priory Lane');
  await phone.press('Remove: Smart Visit, 011104');
  await phone.press('Remove Visit');
  await expect.poll(() => world.calls('DELETE')).toHaveLength(1);
  await phone.press('All Visits');
  await phone.sees('United Kingdom');
});

test('what an area coach types in a cellar is there after the app was put away and ended', async ({
  phone,
  world,
}) => {
  const openAnswer = async () => {
    await phone.press('Priory Lane');
    await phone.press('L2. Frozen food is kept at -18 °C or colder');
    await phone.press('Add Temperature: -18 °C or colder');
  };
  await phone.start();
  await phone.signIn('rosa.delgado');
  await phone.press('Visits');
  await openAnswer();
  await phone.turnNetwork('off');
  // Typed with a decimal comma, the value is stored and sent as the number -18.5, and the field
  // shows it with a point after the restart.
  await phone.type('Temperature', '-18,5');
  await phone.switchTo('background');
  await phone.hasStored('"temperatureByCelsius":-18.5');
  await phone.kill();

  await phone.start();
  await phone.press('Visits');
  await openAnswer();
  expect(await phone.textIn('Temperature')).toBe('-18.5');
  await phone.turnNetwork('on');
  await expect
    .poll(() => world.calls('POST', 'v1/visits/*/standards/*/comments'))
    .toMatchObject([{ status: 204, body: { temperatureByCelsius: -18.5 } }]);
});

test('a colleague is named in a comment', async ({ phone, world }) => {
  const field = 'Add a comment';
  await phone.start();
  await phone.signIn('mia.hartley');
  await phone.press('FEED');
  await phone.press('ok');
  await phone.press('Add comment');
  await phone.type(field, 'No @');
  await phone.type(field, 'No @ana');
  await phone.press('Ana Diaz');
  expect(await phone.textIn(field)).toBe('No Ana Diaz ');
  // One press of the delete key takes the name away.
  await phone.type(field, 'No Ana Diaz');
  // The step before took away only the space at the end. This one takes the “z”, and the app drops
  // the whole name with it: “No Ana Dia” becomes “No ”.
  await phone.type(field, 'No Ana Dia');
  expect(await phone.textIn(field)).toBe('No ');

  await phone.type(field, 'Yes @');
  await phone.type(field, 'Yes @ana');
  await phone.press('Ana Diaz');
  await phone.type(field, 'Yes Ana Diaz can', 'Save', 'Save');
  // Two presses on “Save” in one go may make only one comment. Its coordinates count from 0 and
  // leave the end out: in “Yes Ana Diaz can” the name starts at 4 and its 8 characters end before
  // 12.
  await expect
    .poll(() => world.calls('POST', '**/comments/'))
    .toMatchObject([
      { body: { content: 'Yes Ana Diaz can', mentions: [{ name: 'Ana Diaz', coords: [4, 12] }] } },
    ]);
});

test('a busy phone tells several presses in one go: all of them count', async ({
  phone,
  world,
}) => {
  await phone.start();
  await phone.signIn('mia.hartley');
  await phone.press('DASHBOARD');
  await phone.press('Drov Profile');
  await phone.press('EQUIPMENT');
  await phone.press('Fryer +');
  // With the press before, these make three, so 5 at the end means that the app began at 2. If
  // both presses here counted from the same old quantity, 4 would be saved.
  await phone.press('Fryer +', 'Fryer +', 'EquipmentTab.bottomSaveButton');
  await expect
    .poll(async () =>
      (await world.calls('PUT', '**/stores/1101/equipment')).map(({ body }) => body),
    )
    .toEqual([expect.arrayContaining([expect.objectContaining({ name: 'Fryer', quantity: 5 })])]);

  // The change and the way back come in one go: “Keep editing” is offered only if the way back
  // already knows of the change.
  await phone.press('Fryer -', 'Back, Drov Profile');
  await phone.press('Keep editing');
});

test('the second tap of two answers nothing, however long the phone took to open the routine', async ({
  phone,
  world,
}) => {
  await phone.start();
  await phone.signIn('mia.hartley');
  await phone.press('My Routines');
  await phone.tap('Weekly deep clean', 1000);
  await setTimeout(600);
  await phone.tap('Yes', 1200);
  await phone.press('No');
  // A single answer travels as an object and several as an array; flatMap makes one list of both.
  // Had the tap on “Yes” counted, its value would be in the list as well.
  await expect
    .poll(async () => (await world.calls('PUT')).flatMap(({ body }) => body))
    .toMatchObject([{ value: 'no' }]);
});

test('a busy phone tells the end of an answer and “Submit” in one go: the routine has the whole answer', async ({
  phone,
  world,
}) => {
  const field = 'What would you change?';
  await phone.start();
  await phone.signIn('mia.hartley');
  await phone.press('My Routines');
  await phone.press('How do the routines work for you?');
  await phone.press('Yes');
  await phone.type(field, 'No');
  await phone.switchTo('background');
  await phone.switchTo('active');
  // A slow machine sends both answers together.
  await expect
    .poll(async () => (await world.calls('PUT')).flatMap(({ body }) => body))
    .toHaveLength(2);
  await phone.sees('2/2');

  await phone.type(field, 'Nothing', 'Submit');
  // Once the PATCH is in, the last PUT is read without polling, so the answer has to be sent
  // before the routine is submitted.
  await expect.poll(() => world.calls('PATCH')).toHaveLength(1);
  expect((await world.calls('PUT')).at(-1)).toMatchObject({ body: { value: 'Nothing' } });
});
