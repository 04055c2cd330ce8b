/*
 * Plays the visits of an area coach while the back end gives odd answers: the lists, the answers,
 * comments and photos of an open visit, its end, and the reports of past ones. The shared steps
 * are put together from small lists, so that a scene can stop just before the press on trial.
 * Scenes that only read spread `rosa`; those that write add `record` through `saved` or `sent`,
 * and `sent` is for what the app itself sends later.
 */
import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { back, pickPhoto, press, pressFirst, pull, type TStep, typeIn } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

/** What the back end holds of every open visit. */
async function readVisits(world: WorldClient) {
  const visits = Object.values(await world.held('visits'));
  // Rows hold only what the scenes can change. Of a photo just the label is read, so a lost photo
  // shows as a shorter list and a lost label as another text. A visit without a failed attempt has
  // undefined in the third place.
  return visits.map(({ id, status, answers, comments, photos, failure, feedbacks }) => [
    id,
    status,
    failure?.comment,
    feedbacks,
    Object.entries(answers).map(([standard, answer]) => [standard, answer.picklists]),
    Object.entries(comments).map(([item, { comment }]) => [item, comment]),
    Object.entries(photos).map(([item, kept]) => [item, kept.map((photo) => photo.photoLabel)]),
  ]);
}

const rosa = { user: 'rosa.delgado', tab: 'Visits' };
/** What the back end doesn't know counts as gone, and what it refuses waits for the next start. */
const saved = { ...rosa, record: readVisits, believed: /status 404/ };
/**
 * The empty `again` says that the user repeats nothing: what was entered waits in the app and goes
 * out later without a further press.
 */
const sent = { ...saved, waits: true, again: [] };
const allVisits = press('All Visits');
const audit = press('OXA 3rd-P');
/** Where a visit opens hangs on what isn't answered yet. */
const openAudit: TStep = async (phone) => {
  await audit(phone);
  await phone.pass(2000);
  // The group has to be opened only if the visit shows its list of groups; if it opens further in,
  // there is nothing to press.
  if (phone.isShown('Cleanliness')) await phone.press('Cleanliness');
};
const pans = press(/Pans and tools are washed/);
/**
 * Stops where the source of the photo is chosen; the scenes go on with pickPhoto, either as the
 * step on trial or on the way to it.
 */
const addPhoto = [audit, pans, press(/^Add Photo: Pans/)];
const pastVisit = press('Netherlands');
/**
 * Leaves out the press on “Resend Report”, which is the step on trial. The same two steps open and
 * fill in the form for a new try.
 */
const resend = [press('Resend PDF Report'), typeIn('Please input email', 'a@b.co')];

/**
 * Answers the taste and the temperature of one product, with 71 as the measured value, before the
 * visit is finished. A new try begins at `finish`, so these answers have to outlast a failed
 * upload.
 */
const answerProduct: TStep[] = [
  press('Classic Crust'),
  press(/L1. Taste$/),
  press('As it should be'),
  press(/Temperature when served/),
  press('Hot'),
  press('Add Temperature: Hot'),
  typeIn('Temperature', '71'),
  back,
];

/**
 * The first press takes the first of the buttons with this name, the second confirms. The report
 * is uploaded only by the press that follows in the scene.
 */
const finish = [pressFirst('button', 'Finish Visit'), press('Finish Visit')];

// The first scene takes only the user from `rosa`, as opening the tab is itself on trial there;
// the others start with the tab given.
playScreens([
  {
    name: 'visits',
    user: rosa.user,
    act: press(rosa.tab),
    again: [press(rosa.tab), pull],
    brief: ['GET /v1/visits/active-visits: {}'],
  },
  { name: 'all visits', ...rosa, act: allVisits },
  {
    name: 'deleting a visit',
    ...saved,
    before: [press('Remove: Classic Crust, 011101')],
    act: press('Remove Visit'),
    again: [press('Remove: Classic Crust, 011101'), press('Remove Visit')],
    brief: ['DELETE /v1/visits/active-visits/#: a page'],
  },
  {
    name: 'open visit',
    ...rosa,
    act: openAudit,
    again: [press('Exit Visit'), openAudit],
    believed: /visits.#: status 404/,
    brief: ['GET /v1/visits/#: standards.* null'],
  },
  {
    name: 'choosing',
    ...sent,
    before: [audit, pans],
    act: press('Not washed'),
    brief: ['POST /v1/visits/#/standards/select: a page'],
  },
  {
    name: 'standard comment',
    ...sent,
    before: [audit, press(/^Add General Comment: Pans/), typeIn('Add General Comment', 'Wet')],
    act: press('Save'),
  },
  {
    name: 'standard photo',
    ...sent,
    before: addPhoto,
    act: pickPhoto('Gallery'),
    brief: ['POST /v1/visits/#/standards/#/photos: half an answer'],
  },
  {
    name: 'photo label',
    ...sent,
    before: [...addPhoto, pickPhoto('Gallery')],
    act: typeIn('Add photo label', 'A wet pan'),
  },
  {
    name: 'deleting a standard photo',
    ...sent,
    before: [...addPhoto, pickPhoto('Gallery'), press(/^Delete photo/)],
    act: press('Delete'),
  },
  {
    name: 'failed attempt',
    ...saved,
    before: [
      audit,
      press('More'),
      press('Failed Visit Attempt'),
      press('Confirm'),
      typeIn('Provide reason (mandatory)', 'Closed'),
    ],
    asks: /visits/,
    act: press('Submit Failed Visit Attempt'),
  },
  {
    name: 'finishing',
    ...saved,
    before: [...answerProduct, ...finish],
    asks: /visits/,
    act: press('Upload Visit Report'),
    again: [...finish, press('Upload Visit Report')],
    brief: ['PUT /v1/visits/#/complete: a lost answer'],
  },
  {
    name: 'past visit',
    ...rosa,
    before: [allVisits],
    act: pastVisit,
    again: [pastVisit],
    brief: ['GET /v1/visits/#/ratings: {}'],
  },
  { name: 'visit report', ...rosa, before: [allVisits, pastVisit], act: press('View PDF Report') },
  {
    name: 'sending a report again',
    ...rosa,
    before: [allVisits, pastVisit, ...resend],
    act: press('Resend Report'),
    again: [...resend, press('Resend Report')],
    brief: ['POST /v1/reports: status 500, once'],
  },
]);
