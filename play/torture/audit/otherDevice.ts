/*
 * Plays a second device that changes one answer behind the phone's back, then checks what the
 * phone said about it. The first act in a visit chooses an answer here; the second has the back
 * end take another pick list for the same user, then comments on the old item here; later ones
 * return at once. The map of shared items carries this from call to call, and the find methods
 * hold the notices in told against it, the standards' names and the record.
 */
import {
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
} from '@/features/AreaCoach/Audit/actions';
import { selectStandardById, selectStandardPickLists } from '@/features/AreaCoach/Audit/selectors';
import { EScoring } from '@/features/AreaCoach/Visits/standards';
import type { TScene } from '../work';
import { sharedFacts, type THeldVisit } from './facts';
import type { TMemory } from './memory';

type TShared = { itemId: number; name?: string; isAnswered: boolean };

/**
 * A coach has a second device: once in each visit it changes the answer to a standard, before she says more of the
 * old one here.
 */
export function createOtherDevice(
  { phone, world, storage, serverNow, diary }: TScene,
  { told, hasRead }: Pick<TMemory, 'told' | 'hasRead'>,
) {
  const { dispatch, getState } = phone;
  const shared = new Map<number, TShared>();
  const begunAt = serverNow();
  const names: string[] = [];

  return {
    isShared: (visitId: number) => shared.has(visitId),

    async act(visitId: number, userName: string, standardId: number) {
      const standard = selectStandardById(getState(), standardId);
      if (!standard) return;
      const { categoryId, subCategoryId } = standard;
      const place = { visitId, categoryId, subCategoryId, standardId };
      // Needs two pick lists that are not NA: the first is for the other device, the second for
      // this one. With fewer, nothing happens.
      const [other, own] = selectStandardPickLists(getState(), place).filter(
        ({ scoring }) => scoring !== EScoring.NA,
      );
      const known = shared.get(visitId);
      if (!other || !own || known?.isAnswered) return;
      // Set before anything is awaited, so a call that comes during the sign-in, or after a failed
      // one, does not answer again. isAnswered is false after the first call and true after the
      // second.
      shared.set(visitId, { itemId: own.id, name: own.name, isAnswered: known !== undefined });
      names.push(`“${standard.name}”`);
      if (!known) {
        sharedFacts.add(`answer ${standardId}`).add(`comment ${own.id}`);
        dispatch(setStandardAndPicklistSelectedState({ ...place, picklistIds: [own.id] }));
        return;
      }
      diary.note('answers on another device', visitId, standardId);
      const { idToken } = await world.signIn(userName);
      const standards = [{ id: standardId, picklists: [other.id], subPicklists: [] }];
      // Awaited before the comment is dispatched, so that the comment here follows the other
      // device's answer.
      await world.ask('POST', `/v1/visits/${visitId}/standards/select`, { standards }, idToken);
      const comment = { text: `Said of the old answer at ${serverNow()}` };
      dispatch(setStandardOrPicklistComment({ comment }, { ...place, picklistId: own.id }));
    },

    /** Whoever has one device isn't told of another one, unless that device has lost what was entered. */
    findNeedless: () =>
      storage.hasFailedSince(begunAt)
        ? []
        : [...told].filter(
            (notice) =>
              notice.includes('counts only if you choose it again') &&
              !names.some((name) => notice.startsWith(name)),
          ),

    /** What stands beside another answer on record, though its coach hasn't read that. */
    findUntold({ id, answers, comments }: THeldVisit) {
      // A visit that was never shared falls back to item 0, which reports nothing unless the
      // record has a comment under 0.
      const { itemId = 0, name = '' } = shared.get(id) ?? {};
      const isChosen = Object.values(answers).some(({ picklists }) => picklists.includes(itemId));
      return comments[itemId] && !isChosen && !hasRead(name)
        ? [`${id}, comment ${itemId}: on record beside another answer, and nobody was told`]
        : [];
    },
  };
}
