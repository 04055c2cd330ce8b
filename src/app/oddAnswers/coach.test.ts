/*
 * Lists the visit screens of one user for playScreens, from the open visits to sending a report
 * again. press, typeIn and pickPhoto return steps that run later, so the constants can be shared
 * between rows. Rows that change a visit carry readVisits as their record, through saved; rows
 * that look at something or resend a report take rosa alone.
 */
import type { WorldClient } from '../../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { back, pickPhoto, press, pressFirst, signIn, type TStep, typeIn } from './steps';

// Jest lifts this above the imports, so modules that read API_ENVIRONMENT while loading get 'dev'
// as well.
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

/** What the back end holds of every open visit. */
async function readVisits(world: WorldClient) {
  // Just the picklists are taken from an answer, so a different author or time in it doesn't
  // change the record. A visit without a failure gives undefined in that place.
  const visits = Object.values(await world.held('visits'));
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

const rosa = { user: 'rosa.delgado' };
const saved = { ...rosa, record: readVisits };
const allVisits = press('All Visits');
const audit = press('OXA 3rd-P');
const pans = press(/Pans and tools are washed/);
const addPhoto = [audit, pans, press(/^Add Photo: Pans/)];
const failedAttempt = [audit, press('More'), press('Failed Visit Attempt'), press('Confirm')];
const say = typeIn('Provide reason (mandatory)', 'Closed');
const pastVisit = press('Netherlands');
/**
 * Stops before anything is sent: 'Resend Report' has to follow, as the act or at the end of again.
 */
const resend = [press('Resend PDF Report'), typeIn('Please input email', 'a@b.co')];

/**
 * Starts on the list of visits, not inside one, so it must not follow audit. 'Hot' needs its
 * temperature too, here 71.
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

// Rows don't build on each other: before holds the whole way to the act, which is why 'past visit'
// presses 'All Visits' itself.
playScreens([
  { name: 'visits', ...rosa, act: signIn },
  { name: 'all visits', ...rosa, act: allVisits },
  {
    name: 'deleting a visit',
    ...saved,
    before: [press('Remove: Classic Crust, 011101')],
    act: press('Remove Visit'),
    again: [press('Remove: Classic Crust, 011101'), press('Remove Visit')],
  },
  { name: 'open visit', ...rosa, act: audit, again: [press('Exit Visit'), audit] },
  { name: 'choosing', ...saved, before: [audit, pans], act: press('Not washed'), again: [] },
  {
    name: 'standard comment',
    ...saved,
    before: [audit, press(/^Add General Comment: Pans/), typeIn('Add General Comment', 'Wet')],
    act: press('Save'),
    again: [],
  },
  { name: 'standard photo', ...saved, before: addPhoto, act: pickPhoto('Gallery'), again: [] },
  {
    name: 'photo label',
    ...saved,
    before: [...addPhoto, pickPhoto('Gallery')],
    act: typeIn('Add photo label', 'A wet pan'),
    again: [],
  },
  {
    name: 'deleting a standard photo',
    ...saved,
    before: [...addPhoto, pickPhoto('Gallery')],
    act: press('Delete 1'),
    again: [],
  },
  {
    name: 'failed attempt',
    ...saved,
    before: [...failedAttempt, say],
    act: press('Submit Failed Visit Attempt'),
  },
  {
    name: 'finishing',
    ...saved,
    before: [...answerProduct, pressFirst('button', 'Finish Visit'), press('Finish Visit')],
    act: press('Upload Visit Report'),
  },
  { name: 'past visit', ...rosa, before: [allVisits], act: pastVisit, again: [pastVisit] },
  { name: 'visit report', ...rosa, before: [allVisits, pastVisit], act: press('View PDF Report') },
  {
    name: 'sending a report again',
    ...rosa,
    before: [allVisits, pastVisit, ...resend],
    act: press('Resend Report'),
    again: [...resend, press('Resend Report')],
  },
]);
