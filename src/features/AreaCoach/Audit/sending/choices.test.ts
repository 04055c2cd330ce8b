/*
 * Plays a coach filling in visits against a simulated back end and checks what arrives there, in
 * which order and under whose name, while the network, the server or the session fails. The tests
 * drive the real store: entries change its state, `pass` moves time on so that the sending can
 * run, and `held` and `sent` then show what the back end has and which calls it got. A second
 * device is played by calling the comment API directly, which goes round the app's state and its
 * pending work. Time has to pass between an entry and its check, since sending runs apart from the
 * dispatch.
 */
import { CRUST, OXA, pass, signIn, startAudit } from '@play/startAudit';
import { cleanProfile } from '@/auth/session/actions';
import { closeModal } from '@/components/modals/actions';
import { noteRetryAfter } from '@/network/retryAfter';
import { records } from '@/platform/records';
import { onStoreNow } from '@/state/storedState';
import { EScoring } from '../../Visits/standards';
import {
  removeStandardContent,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
  syncVisitsData,
} from '../actions';
import { postStandardOrPickListComment } from '../api';
import { selectVisitSynchronizationPrimaryStatus } from '../selectors';
import type { TAuditComment, TPicklist, TStandard } from '../types';

// Jest hoists this above the imports, so the modules that they load already get the mock.
jest.mock('@/navigation/service');

// A fake clock left on would stop the timers of the next test.
afterEach(() => jest.useRealTimers());

/** Three standards that nobody has answered yet, each with its first two answers. */
async function start(...visitIds: number[]) {
  const app = await startAudit(...visitIds);
  // Takes the last three of the visit and throws when there are fewer, so that a change of the
  // test data shows here and not as a puzzling failure further on. The tuple type lets callers
  // destructure without checks.
  const openOf = (visitId: number) => {
    const [first, second, third] = app.standards(visitId).slice(-3);
    if (!first || !second || !third) throw new Error('The visit has too few standards');
    return [first, second, third] as const;
  };
  // Gives 0 instead of throwing when the standard has no answer at that index.
  const answerOf = (standard: TStandard, index = 0) => app.picklistsOf(standard)[index]?.id ?? 0;
  // Asks the back end, not the app. Each standard's id, as a text key, leads to who answered,
  // followed by the chosen answers, so index 0 is the person; a visit that isn't held gives an
  // empty object.
  const answersIn = async (visitId: number) =>
    Object.fromEntries(
      Object.entries((await app.held(visitId))?.answers ?? {}).map(([id, { picklists, by }]) => [
        id,
        [by, ...picklists],
      ]),
    );
  return {
    ...app,
    openOf,
    answerOf,
    answersIn,
    // One status stands for all that is pending: something in progress wins over a failure, and a
    // failure over what merely waits. So FINISHED also proves that nothing is pending any more.
    status: (visitId: number) => selectVisitSynchronizationPrimaryStatus(app.getState(), visitId),
  };
}

// With pauses that double from 30 seconds up to ten minutes (30, 60, 120, 240, 480, then 600), an
// hour has room for about ten rounds; the limit of 80 allows each round several calls. In the
// second case the server asks for 3600 seconds, which is the whole hour that passes.
it.each([
  ['at growing intervals what fails', '', 80],
  ['nothing before a busy back end wants it', '3600', 3],
])('tries again %s', async (_, retryAfter, most) => {
  const app = await startAudit(OXA);
  await app.world.disturb({ method: 'POST', path: 'v1/visits/**', status: 503, times: 'always' });
  noteRetryAfter(retryAfter);
  const [first] = app.standards(OXA);
  if (!first) throw new Error('The visit has no standards');
  app.say(OXA, first, 'Cold');
  await pass(3_600_000);
  expect((await app.sent()).length).toBeLessThan(most);
  // What the coach writes is no business of whoever reads of the failure.
  expect(JSON.stringify(records)).toContain('Unable to post comment');
  expect(JSON.stringify(records)).not.toContain('Cold');
});

it('keeps a comment that its coach has written on another device meanwhile, and says both', async () => {
  const app = await start(OXA);
  const [standard] = app.standards(OXA);
  if (!standard) throw new Error('The visit has no standards');
  const textOf = async () => (await app.held(OXA))?.comments[standard.id]?.comment.text;
  app.connect(false);
  app.say(OXA, standard, 'Fine');
  // This reaches the back end although the app is offline: `connect` cuts off only the app.
  await postStandardOrPickListComment(OXA, standard.id, { text: 'Greasy by the fryer' });
  // Makes the app's look at the visit fail once it is online. As it can't tell whether somebody
  // else has written, it must keep “Fine” waiting and not send it blindly.
  await app.world.disturb({ method: 'GET', path: `**/visits/**`, status: 503 });
  app.connect(true);
  await pass(5000);
  expect([await textOf(), app.status(OXA)]).toEqual(['Greasy by the fryer', 'WAITING']);
  app.dispatch(syncVisitsData(OXA));
  await pass(5000);
  expect(await textOf()).toBe('Greasy by the fryer');
  // The pattern also fixes the order: first the text that stays, then the one that gave way.
  expect(app.getState().modal.params).toMatchObject({
    subtitle: expect.stringMatching(/“Greasy by the fryer”.*“Fine”/),
  });
  // Should the app be ended before she has read it, she is told again.
  expect(app.audit().pendingVisits[OXA]?.pendingComments).toEqual({
    [standard.id]: { text: 'Fine' },
  });
  // It isn't the next coach's to read.
  app.dispatch(cleanProfile());
  // Signing out takes the message off the screen but leaves the pending comment, so the next
  // synchronization shows it again.
  expect(app.getState().modal.isVisible).toBe(false);
  app.dispatch(syncVisitsData(OXA));
  await pass(5000);
  expect(app.getState().modal.isVisible).toBe(true);
  // Closing the message counts as having read it, and only then is the pending comment settled.
  app.dispatch(closeModal());
  await pass(1000);
  expect(app.status(OXA)).toBe('FINISHED');
  expect(await app.sent()).toHaveLength(1);

  // Who has read that has the last word, and so has a second thought.
  for (const text of ['Fine by now', 'Clean']) {
    // The first round overwrites the other device's text, which the coach now knows. The second
    // shows that her own “Fine by now” isn't then mistaken for somebody else's.
    app.say(OXA, standard, text);
    await pass(5000);
    expect(await textOf()).toBe(text);
  }
  app.connect(false);
  app.say(OXA, standard, 'Spotless');
  app.connect(true);
  await pass(5000);
  expect(await textOf()).toBe('Spotless');

  // With a network, the other device can have been faster, too.
  await postStandardOrPickListComment(OXA, standard.id, { text: 'Greasy again' });
  app.say(OXA, standard, 'Shining');
  await pass(5000);
  expect(await textOf()).toBe('Greasy again');
});

const isNotApplicable = ({ scoring }: TPicklist) => scoring === EScoring.NA;

it('leaves a standard that doesn’t apply as it is, whatever was written of it on another device', async () => {
  const app = await start(OXA);
  const standard = app.standards(OXA).find((one) => app.picklistsOf(one).some(isNotApplicable));
  if (!standard) throw new Error('All standards apply');
  // The search above has already found such an answer; the default only satisfies the type
  // checker.
  const [answer = { id: 0 }] = app.picklistsOf(standard).filter(isNotApplicable);
  app.say(OXA, standard, 'Fine');
  await pass(5000);
  await postStandardOrPickListComment(OXA, standard.id, { text: 'Greasy' });
  // Removing the content also drops the coach's own “Fine”. That removal must not wipe out
  // “Greasy”, which has replaced it on the back end, while the answer itself still has to arrive.
  app.dispatch(removeStandardContent({ ...standard, visitId: OXA, standardId: standard.id }));
  app.choose(OXA, standard, answer.id);
  await pass(5000);
  app.dispatch(closeModal());
  await pass(5000);
  expect((await app.held(OXA))?.answers[standard.id]?.picklists).toEqual([answer.id]);
  expect((await app.held(OXA))?.comments[standard.id]?.comment).toEqual({ text: 'Greasy' });
});

describe('what is typed with an answer', () => {
  /** Types this without a network, while the other device sends that. Gives what is held then, and what was said. */
  async function meet(
    keyName: string,
    before: TAuditComment,
    own: TAuditComment[],
    other: TAuditComment,
  ) {
    const app = await start(OXA);
    const answers = app.standards(OXA).flatMap(app.picklistsOf);
    // The name may match either field, so one argument can ask for an answer by the kind of value
    // it takes or by its key. The first match in the visit is used.
    const answer = answers.find((item) => [item.photoCommentType, item.keyName].includes(keyName));
    const standard = app.standards(OXA).find(({ id }) => id === answer?.standardId);
    if (!answer || !standard) throw new Error('The visit has no such answer');
    // The comment belongs to the answer and not to its standard, so the answer's own id becomes
    // `picklistId`; the held comment is later found under that same id.
    const place = { ...answer, visitId: OXA, picklistId: answer.id };
    const type = (comment: TAuditComment) =>
      app.dispatch(setStandardOrPicklistComment({ comment }, place));
    app.choose(OXA, standard, answer.id);
    // Typed online and given time to arrive, this becomes the state that both devices start from.
    // What follows offline is compared with it.
    type(before);
    await pass(5000);
    app.connect(false);
    own.forEach(type);
    await postStandardOrPickListComment(OXA, answer.id, other);
    app.connect(true);
    await pass(5000);
    const { isVisible, params } = app.getState().modal;
    app.dispatch(closeModal());
    await pass(1000);
    // Holds with and without a message: once any message is closed, nothing may stay pending.
    expect(app.status(OXA)).toBe('FINISHED');
    const held = (await app.held(OXA))?.comments[answer.id]?.comment;
    return { held, said: isVisible ? Object(params).subtitle : '', name: standard.name };
  }

  // Temperatures are entered in Celsius and said in both units: 4 × 9 / 5 + 32 = 39.2 and 2 × 9 /
  // 5 + 32 = 35.6. The humidity of 0 makes sure that zero counts as a typed value and isn't passed
  // over as empty.
  it.each<[string, TAuditComment[], TAuditComment, string, string]>([
    [
      'TEMPERATURE',
      [{ temperatureByCelsius: 2 }],
      { temperatureByCelsius: 4 },
      '4°C (39.2°F)',
      '2°C (35.6°F)',
    ],
    // What was mistyped here, and never sent, is no reason to think that the other one is known.
    [
      'TEMPERATURE',
      [{ temperatureByCelsius: 4 }, { temperatureByCelsius: 2 }],
      { temperatureByCelsius: 4 },
      '4°C (39.2°F)',
      '2°C (35.6°F)',
    ],
    ['HUMIDITY', [{ humidity: 0 }], { humidity: 80 }, '80%', '0%'],
  ])(
    'gives way to what was typed on another device since: %s %j',
    async (kind, own, other, theirs, ours) => {
      const { held, said, name } = await meet(kind, {}, own, other);
      expect(held).toEqual(other);
      for (const words of [name, theirs, ours]) expect(said).toContain(words);
    },
  );

  it('goes out over what the coach knew, and each field by itself', async () => {
    const before = { text: 'Lid', temperatureByCelsius: 9 };
    // The other device only repeats what was known, so there is no conflict: the temperature goes
    // from 9 to 2 without a message.
    const known = await meet(
      'TEMPERATURE',
      before,
      [{ ...before, temperatureByCelsius: 2 }],
      before,
    );
    expect(known).toMatchObject({ held: { text: 'Lid', temperatureByCelsius: 2 }, said: '' });
    // Each device changes another field: the text goes from “Lid” to “Seal” here, the temperature
    // from 9 to 4 there. Both changes survive, and there is nothing to tell the coach.
    const both = await meet('Other', before, [{ text: 'Seal' }], {
      ...before,
      temperatureByCelsius: 4,
    });
    expect(both).toMatchObject({ held: { text: 'Seal', temperatureByCelsius: 4 }, said: '' });
  });
});

it('takes none of its own earlier comments for another device’s, whichever of them has arrived', async () => {
  const app = await start(OXA);
  const [standard] = app.standards(OXA);
  if (!standard) throw new Error('The visit has no standards');
  const comments = { method: 'POST', path: '**/comments', times: 'always' } as const;
  const say = async (text: string) => {
    app.connect(false);
    app.say(OXA, standard, text);
    app.connect(true);
    await pass(10_000);
  };
  // “Cold” arrives, but the app never hears of it. “Cool” is then lost on its way out, so the back
  // end still holds “Cold” while the app has last tried “Cool”. Before “Warm” goes out, either
  // must be recognized as the coach's own.
  await app.world.disturb({ ...comments, lose: 'answer' });
  await say('Cold');
  await app.world.clearFaults();
  await app.world.disturb({ ...comments, lose: 'request' });
  await say('Cool');
  await app.world.clearFaults();
  await say('Warm');
  expect((await app.held(OXA))?.comments[standard.id]?.comment.text).toBe('Warm');

  // The network goes while one is on its way: what was asked before that one is older than both.
  app.connect(false);
  app.say(OXA, standard, 'Hot');
  // Keeps back the answer to “Hot” until `arrive` is called, so “Hotter” is typed while the app
  // can't know yet whether “Hot” has arrived.
  const arrive = app.hold('/comments', 'answer');
  app.connect(true);
  await pass(100);
  app.connect(false);
  app.say(OXA, standard, 'Hotter');
  arrive();
  app.connect(true);
  await pass(10_000);
  expect((await app.held(OXA))?.comments[standard.id]?.comment.text).toBe('Hotter');
  expect(app.getState().modal.isVisible).toBe(false);
});

it('looks before it sends a comment that an answer has held up', async () => {
  const app = await start(OXA);
  const [first] = app.openOf(OXA);
  // The comment waits behind the answer that keeps failing. It was typed online, but by the time
  // it can go, another device has written, so being online when it was typed proves nothing.
  await app.world.disturb({ method: 'POST', path: '**/select', status: 503, times: 'always' });
  app.choose(OXA, first, app.answerOf(first));
  app.say(OXA, first, 'Fine');
  await pass(10_000);
  await postStandardOrPickListComment(OXA, first.id, { text: 'Greasy by the fryer' });
  await app.world.clearFaults();
  // Ten minutes is the longest pause between two tries, so the next one falls within this time.
  await pass(600_000);
  expect((await app.held(OXA))?.comments[first.id]?.comment.text).toBe('Greasy by the fryer');
});

it('keeps what is entered without a network, and sends it in order when there is one', async () => {
  const app = await start(OXA, CRUST);
  app.connect(false);
  for (const visitId of [OXA, CRUST]) {
    const [first, second] = app.openOf(visitId);
    // The second standard is answered before the first, and the first one twice. Only the last
    // choice counts, and the body checked below lists the first standard first.
    app.choose(visitId, second, app.answerOf(second));
    app.choose(visitId, first, app.answerOf(first, 1));
    app.choose(visitId, first, app.answerOf(first));
    app.say(visitId, first, 'Cold');
    app.dispatch(setVisitFinishedAt({ visitId, finishedAt: '2026-03-04T11:00:00Z' }));
  }
  await pass(60_000);
  expect(await app.sent()).toEqual([]);
  expect(app.status(OXA)).toBe('WAITING');

  app.connect(true);
  await pass(1000);
  const [first, second] = app.openOf(OXA);
  const calls = await app.sent();
  expect(calls.slice(0, 2).map(({ call }) => call)).toEqual(['POST select', 'POST select']);
  expect(calls[0]?.body).toEqual({
    standards: [first, second].map((standard) => ({
      id: standard.id,
      picklists: [app.answerOf(standard)],
      subPicklists: [],
    })),
  });
  // Two visits with one call for the answers and one for the comment each; the replaced choice and
  // the time of finishing add none.
  expect(calls).toHaveLength(4);
  expect((await app.held(OXA))?.comments[first.id]?.comment).toEqual({ text: 'Cold' });
  expect([OXA, CRUST].map(app.status)).toEqual(['FINISHED', 'FINISHED']);
});

it('sends answers that follow each other quickly together, and never two at a time', async () => {
  const app = await start(OXA);
  const [first, second, third] = app.openOf(OXA);
  // The first answer goes out alone. The next two, 100 milliseconds apart, share the second call,
  // which is held up; the choice cleared meanwhile has to wait for it. That gives calls with 1, 2
  // and 1 standards.
  app.choose(OXA, first, app.answerOf(first));
  await pass(100);
  app.choose(OXA, second, app.answerOf(second));
  await pass(100);
  app.choose(OXA, third, app.answerOf(third));
  await pass(200);
  expect(await app.sent()).toHaveLength(1);
  const arrive = app.hold('select');
  await pass(500);
  // Without an answer id this clears the choice, and the third standard must then be gone from the
  // back end, too.
  app.choose(OXA, third);
  await pass(5000);
  expect(app.status(OXA)).toBe('IN_PROGRESS');
  arrive();
  await pass(1000);
  expect((await app.sent()).map(({ body }) => Object(body).standards.length)).toEqual([1, 2, 1]);
  expect(Object.keys(await app.answersIn(OXA))).not.toContain(String(third.id));
  expect(app.status(OXA)).toBe('FINISHED');
});

it('doesn’t let a refused answer keep the others, and tries it again when it has changed', async () => {
  const app = await start(OXA);
  const [first, second, third] = app.openOf(OXA);
  app.connect(false);
  app.choose(OXA, first, app.answerOf(first));
  // "All is well" stands alone.
  app.choose(OXA, second, app.answerOf(second), app.answerOf(second, 1));
  app.choose(OXA, third, app.answerOf(third));
  app.say(OXA, third, 'Cold');
  app.connect(true);
  await pass(120_000);
  const answers = await app.answersIn(OXA);
  expect(answers[first.id]).toBeDefined();
  expect(answers[second.id]).toBeUndefined();
  expect(answers[third.id]).toBeDefined();
  expect((await app.held(OXA))?.comments[third.id]).toBeDefined();
  expect(app.status(OXA)).toBe('FAILED');
  const count = (await app.sent()).length;
  // Two minutes would be enough for several more tries, so the low count shows that a refused
  // answer doesn't go out again by itself.
  expect(count).toBeLessThan(7);
  app.dispatch(syncVisitsData(OXA));
  await pass(1000);
  // Exactly one more call: asking for a synchronization retries the refused answer alone, not what
  // has already arrived.
  expect(await app.sent()).toHaveLength(count + 1);

  // What is put aside is remembered by its content, so a changed answer isn't held back by the
  // refusal of the old one.
  app.choose(OXA, second, app.answerOf(second));
  await pass(1000);
  expect((await app.answersIn(OXA))[second.id]).toBeDefined();
  expect(app.status(OXA)).toBe('FINISHED');
});

// Two failures are overcome within 11 seconds, five are not. The first pause after giving up lasts
// 30 seconds (15 × 2), so a minute is enough for the app to recover unaided.
it.each([
  ['a moment', 2, 11_000, 'FINISHED'],
  ['longer', 5, 11_000, 'FAILED'],
  ['longer, after a while by itself', 5, 60_000, 'FINISHED'],
])('has patience with a server in trouble for %s', async (_, times, milliseconds, status) => {
  const app = await start(OXA);
  await app.world.disturb({ path: '**', status: 503, times });
  const [first] = app.openOf(OXA);
  app.choose(OXA, first, app.answerOf(first));
  await pass(milliseconds);
  expect(app.status(OXA)).toBe(status);
  expect(app.getState().modal.isVisible).toBe(false);
});

it('sends a coach’s work in her own name only, whoever signs in meanwhile', async () => {
  const app = await start(OXA);
  const [first, second] = app.openOf(OXA);
  const arrive = app.hold('select');
  app.choose(OXA, first, app.answerOf(first));
  await pass();
  // Chosen while the first answer is still on its way, so it is pending when the other coach signs
  // in and must not go out in her session.
  app.choose(OXA, second, app.answerOf(second));
  await signIn('grace.lindqvist');
  app.connect(true);
  arrive();
  await pass(60_000);
  // The visit still belongs to the user who entered the work, whose id is kept as text.
  expect(app.audit().pendingOwners).toEqual({ [OXA]: '213' });
  expect(Object.keys(await app.answersIn(OXA))).not.toContain(String(second.id));

  await signIn('rosa.delgado');
  app.connect(true);
  await pass(1000);
  const answers = await app.answersIn(OXA);
  expect(answers[first.id]?.[0]).toBe('rosa.delgado');
  expect(answers[second.id]?.[0]).toBe('rosa.delgado');
  expect(new Set((await app.sent()).map(({ person }) => person))).toEqual(
    new Set(['rosa.delgado']),
  );
});

it('says once that the device keeps nothing while there is no network either', async () => {
  const app = await start(OXA);
  // Every attempt to store now reports failure. As long as there is a network the work can still
  // reach the back end, so the coach is only told once both are gone.
  onStoreNow(async () => false);
  const [first, second, third] = app.openOf(OXA);
  app.choose(OXA, first, app.answerOf(first));
  await pass(1000);
  expect(app.getState().modal.isVisible).toBe(false);
  app.connect(false);
  app.choose(OXA, second, app.answerOf(second));
  await pass(1000);
  app.choose(OXA, third, app.answerOf(third));
  await pass(1000);
  // The empty queue proves that the third answer hasn't lined up a second message behind the one
  // on show.
  expect(app.getState().modal).toMatchObject({ isVisible: true, queue: [] });
});

it('stores an entry together with what it completes', async () => {
  const app = await startAudit(OXA);
  const standard = app.standards(OXA).find((one) => app.picklistsOf(one)[0]?.photoCommentType);
  const [answer] = standard ? app.picklistsOf(standard) : [];
  if (!standard || !answer) throw new Error('No answer takes a value');
  const { id: standardId, categoryId, subCategoryId } = standard;
  const place = { visitId: OXA, standardId, categoryId, subCategoryId, picklistId: answer.id };
  app.choose(OXA, standard, answer.id);
  // The empty comment leaves the value that this answer asks for missing, so the standard starts
  // out as not done.
  app.dispatch(setStandardOrPicklistComment({ comment: {} }, place));
  await pass(1000);
  const stored: boolean[] = [];
  const isDone = () =>
    app.audit().visits[OXA]?.progress[categoryId]?.doneStandardsIds.includes(standardId) ?? false;
  expect(isDone()).toBe(false);
  // Notes at each store whether the standard already counts as done. Had the progress followed in
  // a later store, the first note would be false, and an app ended in between would come back with
  // the value but without the progress.
  onStoreNow(async () => {
    stored.push(isDone());
    return true;
  });
  app.dispatch(setStandardOrPicklistComment({ comment: { temperatureByCelsius: 4 } }, place));
  await pass(1000);
  expect(isDone()).toBe(true);
  expect(stored[0]).toBe(true);
});
