/*
 * Plays the work on routines, from opening one to answering, submitting, commenting, photographing
 * and snoozing. Several actions are played twice, once with the routines as they are and once with
 * the newer kind that makeDynamic turns on. Shared settings and taps are constants that the
 * entries spread in, and what gets saved is checked against readRoutines. The order of the taps
 * matters, since each one needs the screen that the one before it has opened.
 */
import { playScreens } from './playScreens';
import {
  back,
  makeDynamic,
  pickPhoto,
  press,
  pressEvery,
  pressFirst,
  readRoutines,
  restart,
  typeIn,
} from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

/**
 * Both kinds begin on the same tab of the same user, so a difference between two paired entries
 * comes from the kind of routine.
 */
const older = { user: 'mia.hartley', tab: 'My Routines' };
/**
 * makeDynamic has to run as `prepare`, before the app starts. It sets the brand feature
 * DynamicRoutines to 'TRUE' and leaves the others alone.
 */
const newer = { ...older, prepare: makeDynamic };
/**
 * Spread into entries whose `act` writes. readRoutines also covers comments, snoozes and the
 * number of photos, so one record serves them all.
 */
const saved = { record: readRoutines };
const lineCheck = press('Line temperature check');
const diningRoom = press('Dining room and rest rooms');

/**
 * Stops short of the confirming tap. That way 'snoozing' can make the answer to the confirmation
 * odd, while 'restoring' and 'next start with a snooze' put the same tap into `before`, where it
 * succeeds.
 */
const snooze = [diningRoom, press(/^More: Are tables/), press('Snooze')];
/**
 * The tap that opened the sheet went by the name 'Snooze' too, so the name alone may fit more than
 * one button. The first with that role is taken.
 */
const confirm = pressFirst('button', 'Snooze');

// When submitting is tried again, the way starts at the routine but leaves out pressEvery('Yes'):
// the answers were saved on the way there and must still be in place. A comment or corrective
// action that gets a 404 is listed as `believed`, because the sheet stays drawn in the test and
// can't be filled in anew. The pattern for comments, /^PUT .*404/, fits 'PUT
// /checklists/#/items/#: status 404' and leaves the other oddities of that call to the usual
// rules.
playScreens([
  {
    name: 'routine',
    ...older,
    act: lineCheck,
    brief: ['GET /checklists/#: sections.*.items null'],
  },
  { name: 'newer routine', ...newer, act: lineCheck, brief: ['GET /checklists/#: half an answer'] },
  {
    name: 'sensors',
    ...older,
    before: [lineCheck],
    act: press('Sync'),
    brief: ['GET /v1/checklists/#/iot-sync: * null'],
  },
  {
    name: 'answering',
    ...older,
    ...saved,
    before: [diningRoom],
    act: press('Yes'),
    brief: ['PUT /checklists/#/items/#: a page'],
  },
  {
    name: 'answering anew',
    ...newer,
    ...saved,
    before: [diningRoom],
    act: press('Yes'),
    brief: ['PUT /checklists/#/items/#: half an answer'],
  },
  {
    name: 'submitting',
    ...older,
    ...saved,
    before: [diningRoom, pressEvery('Yes')],
    act: press('Submit'),
    again: [diningRoom, press('Submit')],
    brief: ['PATCH /v2/checklists/#: a page'],
  },
  {
    name: 'submitting anew',
    ...newer,
    ...saved,
    before: [diningRoom, pressEvery('Yes')],
    act: press('Submit'),
    again: [diningRoom, press('Submit')],
    // The way leads on to the notes, and the list tells what waits.
    waits: true,
    // It is submitted, and the way ends there.
    believed: /half an answer/,
    brief: ['PATCH /v2/checklists/#: status 500, once'],
  },
  {
    name: 'photo',
    ...older,
    ...saved,
    before: [diningRoom, press(/Add Photo/)],
    act: pickPhoto('Take a photo (up to 5)'),
    brief: ['POST /checklists/#/items/#/attachments: {}'],
  },
  {
    name: 'deleting a photo',
    ...older,
    ...saved,
    before: [diningRoom, press(/Add Photo/), pickPhoto('Take a photo (up to 5)')],
    act: press(/^Delete photo/),
    believed: /status 404/,
    brief: ['DELETE /checklists/#/items/#/attachments/#: a page'],
  },
  {
    name: 'comment',
    ...older,
    ...saved,
    before: [diningRoom, press(/^Add comment/), typeIn('Add a comment', 'Wet')],
    act: press('Save'),
    // It is to be entered again: its sheet, which stays drawn here, has it still.
    believed: /^PUT .*404/,
    brief: ['PUT /checklists/#/items/#: {}'],
  },
  {
    name: 'corrective actions',
    ...older,
    ...saved,
    before: [
      lineCheck,
      typeIn('Hot holding cabinet', '40'),
      press('Throw the food away'),
      press('Add comment (Required)'),
      typeIn('Enter text here', 'Cold'),
    ],
    act: press('Save'),
    // They are to be chosen again: the sheet, which stays drawn here, can't begin anew.
    believed: /404/,
    brief: ['PUT /checklists/#/items/#/corrective-actions/#: a page'],
  },
  {
    name: 'next start with a snooze',
    ...newer,
    before: [...snooze, confirm],
    asks: /snoozed-items/,
    act: restart,
    brief: ['GET /v1/checklists/snoozed-items: items.* null'],
  },
  {
    name: 'snoozing',
    ...newer,
    ...saved,
    before: snooze,
    act: confirm,
    // Until the next look nobody knows until when.
    believed: /snoozeOptionId|snoozedItem/,
    brief: ['POST /v1/checklists/#/items/#/snooze: a page'],
  },
  {
    name: 'restoring',
    ...newer,
    ...saved,
    before: [...snooze, confirm, back, press('Snoozed Tasks')],
    act: press(/^Restore/),
    brief: ['POST /v1/checklists/items/#/end-snooze: nothing'],
  },
  { name: 'forms', ...newer, act: press('On Demand'), brief: ['GET /v2/checklists: a page'] },
]);
