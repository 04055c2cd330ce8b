/*
 * Plays a second person who answers or comments on one random open question of the leader's shift.
 * The change goes to the back end through `world`, not through the phone, and is then entered in
 * the memory as made elsewhere.
 */
import { selectAssignedShiftId } from '@/auth/profile/selectors';
import { isAsked, itemsOf } from '../../../../backend/routines/rules.ts';
import { plays } from '../notYet';
import type { TScene } from '../work';
import { answerFor } from './answers';
import type { TMemory } from './memory';
import type { TRecord } from './record';

const USER_NAME = 'dale.morrow';
const NAME = 'Dale Morrow';

/** Somebody with a phone of their own in the same shift. Theirs is never in the storm. */
export function createColleague(
  { phone, world, random }: TScene,
  memory: TMemory,
  record: TRecord,
) {
  /** Answers or explains one question. */
  return async function help() {
    const shiftId = selectAssignedShiftId(phone.getState());
    const { byId } = await record.read();
    const open = Object.values(byId).filter(
      (routine) =>
        routine.shift.id === shiftId &&
        routine.submitted === undefined &&
        (plays.sharedRoutines || !memory.entries.some((one) => one.checklistId === routine.id)),
    );
    // With no open routine there is nothing to pick, and the call ends below without a request.
    const routine = random.pick(open);
    const item =
      routine &&
      random.pick(
        itemsOf(routine.sections).filter((one) =>
          routine.hasFollowUps ? isAsked(one) : !one.dependency,
        ),
      );
    if (!item) return;
    // Marked before the requests are awaited, so the mark already stands while they are under way.
    if (!plays.sharedRoutines) memory.takenElsewhere.add(routine.id);

    const isComment = random.chance(0.3);
    const { outOfRange: _, ...answer } = answerFor(item, random, true);
    const change = isComment ? { comment: `Noticed ${random.within(1, 999)}` } : answer;
    // The change is laid over the question as the back end holds it, so a comment goes out
    // together with the existing value, and an answer with the existing comment.
    const { value, notAvailable, comment, inputSource } = { ...item, ...change };
    const body = {
      contentType: ['VALUE'],
      id: item.id,
      type: item.type.name,
      value,
      notAvailable,
      comment,
      inputSource,
    };
    const { idToken } = await world.signIn(USER_NAME);
    const path = `/checklists/${routine.id}/items/${item.id}`;
    const { status } = await world.ask('PUT', path, body, idToken);
    // Stops the run before the memory is told of a change that the back end didn't confirm.
    if (status !== 204) throw new Error(`The colleague's answer met a ${status}`);
    const row = { item, address: { checklistId: routine.id } };
    memory.enterElsewhere(row, isComment ? 'comment' : 'answer', change, NAME);
  };
}
