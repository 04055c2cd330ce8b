/*
 * Lists the routine screens for playScreens, each row with one request and the odd answer meant
 * for it in brief. Several actions come twice with the same steps, once for older and once for
 * newer, which differ in that newer runs makeDynamic as its prepare. Rows that change a routine
 * add saved, so that readRoutines is their record.
 */
import { files } from '@/platform/files';
import { takePhoto } from '@/platform/photos';
import { playScreens } from './playScreens';
import {
  back,
  makeDynamic,
  press,
  pressEvery,
  pressFirst,
  readRoutines,
  restart,
  type TStep,
} from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const older = { user: 'mia.hartley' };
const newer = { ...older, prepare: makeDynamic };
/**
 * Holds no user, so a row has to spread older or newer beside it.
 */
const saved = { record: readRoutines };
const lineCheck = press('Line temperature check');
const diningRoom = press('Dining room and rest rooms');

const takeOne: TStep = async (phone) => {
  // Everything up to the press sets up the picture, since pressing is what asks for it.
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:table');
  const uri = 'documents/photos/table.jpg';
  // The file has to exist under the very uri that takePhoto hands out. Its text has 9 characters,
  // which is the fileSize given below.
  await files.writeText(uri, 'a picture');
  const photo = { uri, fileName: 'table.jpg', type: 'image/jpeg', fileSize: 9 };
  // jest.mocked changes the type alone, so takePhoto must be a mock function already.
  jest.mocked(takePhoto).mockResolvedValue({ assets: [{ ...photo, width: 4, height: 3 }] });
  await phone.press('Take a photo (up to 5)');
};
/**
 * Ends with the choice still unconfirmed: 'snoozing' has confirm as its act, while 'restoring' and
 * 'next start with a snooze' need it done before.
 */
const snooze = [diningRoom, press(/^More: Are tables/), press('Snooze')];
const confirm = pressFirst('button', 'Snooze');

// In the submitting rows, again opens the routine and submits without pressing 'Yes' anew, so it
// counts on the answers from before being kept.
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
    brief: ['PATCH /v2/checklists/#: status 500, once'],
  },
  {
    name: 'photo',
    ...older,
    ...saved,
    before: [diningRoom, press(/Add Photo/)],
    act: takeOne,
    brief: ['POST /checklists/#/items/#/attachments: {}'],
  },
  {
    name: 'next start with a snooze',
    ...newer,
    before: [...snooze, confirm],
    act: restart,
    brief: ['GET /v1/checklists/snoozed-items: items.* null'],
  },
  {
    name: 'snoozing',
    ...newer,
    ...saved,
    before: snooze,
    act: confirm,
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
