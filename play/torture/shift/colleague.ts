/*
 * Plays a second person in the shift, who talks to the back end directly instead of through the
 * app. Each call reads the record, picks an open routine of the shift that the phone has assigned,
 * signs in, and then either submits that routine or changes one question in it. A change goes into
 * memory only after the back end has taken it, while a submission is just noted in the diary.
 */
import { selectAssignedShiftId } from '@/auth/profile/selectors';
import { isAsked, itemsOf } from '../../../backend/routines/rules.ts';
import type { Item } from '../../../backend/routines/schemas.ts';
import type { TScene } from '../work';
import { answerFor } from './answers';
import { hasIncidents, isAskedAfter, isBusyWith } from './incidents';
import type { TMemory } from './memory';
import { isSame, type TRecord, type TRoutine } from './record';

const USER_NAME = 'dale.morrow';
const NAME = 'Dale Morrow';

/** Somebody with a phone of their own in the same shift. Theirs is never in the storm. */
export function createColleague(
  { phone, world, random, diary }: TScene,
  memory: TMemory,
  record: TRecord,
) {
  async function change(routine: TRoutine, item: Item, idToken: string) {
    const isComment = random.chance(0.3);
    const { outOfRange: _, ...answer } = answerFor(item, random, !hasIncidents(item));
    const kind = isComment ? 'comment' : 'answer';
    const changes = isComment ? { comment: `Noticed ${random.within(1, 999)}` } : answer;
    // No phone sends what stands there already.
    if (isSame(record.factsOf(kind, item), record.factsOf(kind, { ...item, ...changes }))) return;
    // All four facts are sent even when one of them changes: a comment alone carries the value
    // along as the record had it when it was read.
    const send = async (to: Item, change: object) => {
      const { value, notAvailable, comment, inputSource } = { ...to, ...change };
      const facts = { value, notAvailable, comment, inputSource };
      const body = { contentType: ['VALUE'], id: to.id, type: to.type.name, ...facts };
      const path = `/checklists/${routine.id}/items/${to.id}`;
      const { status } = await world.ask('PUT', path, body, idToken);
      if (status !== 204) throw new Error(`The colleague's answer met a ${status}`);
    };
    // What was said of an incident goes with it: it isn't asked any more, or of another one.
    const parts = itemsOf(routine.sections);
    // An answered follow-up stays only if it is asked after both the old answer and the new one.
    // One that was out of use and comes back is emptied too, while a comment empties nothing.
    const isOver = (followUp: Item) =>
      kind === 'answer' &&
      followUp.value !== null &&
      !(isAskedAfter(followUp, item) && isAskedAfter(followUp, { ...item, ...answer }));
    const outdated = parts.filter(({ id }) => item.dependents?.includes(id)).filter(isOver);
    for (const followUp of outdated) {
      await send(followUp, { value: null, notAvailable: false, inputSource: undefined });
    }
    // The follow-ups are emptied first. Any status but 204 throws, so after a failure nothing
    // later is sent or remembered.
    await send(item, changes);
    memory.enterElsewhere({ item, address: { checklistId: routine.id } }, kind, changes, NAME);
  }

  /** Answers or explains a question, or submits a routine that has all it needs. */
  return async function help(isBusy: boolean) {
    const shiftId = selectAssignedShiftId(phone.getState());
    const { byId } = await record.read();
    const isOpen = ({ shift, submitted }: TRoutine) => shift.id === shiftId && !submitted;
    const routine = random.pick(Object.values(byId).filter(isOpen));
    if (!routine) return;
    const { idToken } = await world.signIn(USER_NAME);
    if (random.chance(isBusy ? 0.03 : 0.3)) {
      const body = { status: 'COMPLETED' };
      // Any status will do here: it is noted, not checked.
      const { status } = await world.ask('PATCH', `/v2/checklists/${routine.id}`, body, idToken);
      diary.note(`${NAME} submits`, routine.id, status);
      return;
    }
    const asked = itemsOf(routine.sections).filter((item) =>
      routine.hasFollowUps ? isAsked(item) : !item.dependency,
    );
    const item = random.pick(isBusy ? asked.filter(isBusyWith) : asked);
    if (item) await change(routine, item, idToken);
  };
}
