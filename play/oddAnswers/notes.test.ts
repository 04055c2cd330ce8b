/*
 * Plays reading and writing shift notes, first on the older screens and then on the newer ones,
 * for which makeDynamic prepares the world. Steps in `before` run undisturbed; the oddity is set
 * just before `act`. So a note is typed, and its photo picked, while all answers are still good.
 */
import { playScreens } from './playScreens';
import { makeDynamic, pickPhoto, press, readRoutines, restart, typeIn } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const older = { user: 'mia.hartley', tab: 'My Routines' };
const newer = { ...older, prepare: makeDynamic };
/**
 * With a record, the back end must match the good day as well as the screen. It also spares the
 * GET calls the field oddities, and trying again doesn't go back first.
 */
const saved = { record: readRoutines };
const openNotes = press('Shift Notes');
const write = typeIn('Leave a note', 'Fryer 2 is slow');
const openForm = press('Create Shift Note');

playScreens([
  { name: 'notes', ...older, act: openNotes, brief: ['GET /checklists/#: sections.*.items null'] },
  {
    name: 'old notes',
    ...older,
    before: [openNotes],
    act: press('HISTORY'),
    // What is loaded of past shifts stays until the next start.
    believed: /items/,
    brief: ['POST /checklists/history: {}'],
  },
  {
    name: 'writing a note',
    ...older,
    ...saved,
    before: [openNotes, write],
    act: press('Submit'),
    // A note that is written later says so.
    believed: /^(PUT|GET \/checklists\/#:)/,
    brief: ['PUT /checklists/#/items/#: a page'],
  },
  {
    name: 'last notes',
    ...older,
    // The restart asks again for whatever the app loads at its start, so `asks` marks calls
    // without "checklists" in their name as repeated.
    prepare: (world) => world.change('notes', { leftBefore: [1101] }),
    asks: /checklists/,
    act: restart,
  },
  {
    name: 'newer notes',
    ...newer,
    act: openNotes,
    brief: ['GET /v1/checklists/shift-notes/summaries: items.* null'],
  },
  {
    name: 'one shift’s notes',
    ...newer,
    before: [openNotes],
    act: press(/^Lead/),
    again: [press(/^Lead/)],
    brief: ['GET /v1/checklists/#/shift-notes: notes.* null'],
  },
  {
    name: 'leaving a note',
    ...newer,
    ...saved,
    before: [openNotes, openForm, write, pickPhoto('Take a photo (up to 5)')],
    act: press('Finish'),
    again: [press('Open'), press('Finish')],
    brief: [
      'POST /v1/checklists/shift-notes: a page',
      'POST /checklists/#/items/#/attachments: status 500, once',
    ],
  },
]);
