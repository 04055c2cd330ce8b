/*
 * Holds the app to what it showed. `enter` notes what the leader typed, `watch` marks a note as
 * shown once the screen has it as settled, and `findLies` compares shown notes and the final
 * screens with the back end's record. Entries that were never shown as saved don't count as
 * promises. The list of exchanges kept by the network supplies the excuses, so the witness must
 * watch the same network that the app uses.
 */
import { EModals } from '@/components/modals/constants';
import { selectModalName, selectModalParams } from '@/components/modals/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import type { TItemChange } from '@/features/Routines/answers/types';
import { findItems } from '@/features/Routines/lists/findItems';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import type { Held } from '../../../backend/features.ts';
import { itemsOf } from '../../../backend/routines/rules.ts';
import type { TRootState } from '../rootReducer';
import type { TQuestion } from './leader';
import type { TNetwork } from './network';

type TFacts = Record<string, unknown>;
type TFactKind = 'answer' | 'comment' | 'actions';

/** Something that the leader entered, and whether the screen has ever shown it as saved. */
type TFact = { kind: TFactKind; checklistId: number; itemId: number; facts: TFacts };
type TPromise = TFact & {
  isShown: boolean;
  /** How many exchanges there had been when it was entered. */
  enteredAt: number;
};

type TAnyItem = Pick<TChecklistItem, 'value' | 'notAvailable' | 'comment' | 'correctiveActions'>;

/** The same facts look alike on both sides. */
const readers: Record<TFactKind, (item: TAnyItem) => TFacts> = {
  // An absent, null or empty value reads as '', and the number 4 reads the same as the text '4',
  // so a mere difference of form is no lie.
  answer: ({ value, notAvailable }) => ({
    value: value == null || value === '' ? '' : String(value),
    notAvailable: Boolean(notAvailable),
  }),
  comment: ({ comment }) => ({ comment: comment ?? '' }),
  // Only the ids of selected actions count. Without a record `actions` is undefined, which drops
  // out of the JSON when facts are compared.
  actions: ({ correctiveActions }) => ({
    actions: correctiveActions?.actions?.flatMap(({ actionId, selected }) =>
      selected ? [actionId] : [],
    ),
    comment: correctiveActions?.comment || '',
  }),
};

/**
 * Compares text, so the order of keys and of list entries matters. Both sides have to come from
 * the same reader.
 */
const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/**
 * A photo on its way doesn't unsettle the answer; `findLies` reports one that is still uploading
 * at the end.
 */
const isSettled = (item: TChecklistItem) =>
  !item.isUploading && !item.isUploadFailed && !item.areActionsUnsaved;

/** Remembers what the app has shown as saved, and holds the back end's record against it. */
export function createWitness(network: TNetwork) {
  // Keyed by question and kind, such as `17/comment`: a newer entry replaces the older one and has
  // to be shown anew.
  const promises = new Map<string, TPromise>();
  const submitted = new Set<number>();

  /** What the app last heard when it sent these facts. */
  function lastWord({ kind, checklistId, itemId, facts }: TFact) {
    const actionsPath = `checklists/${checklistId}/items/${itemId}/corrective-actions`;
    // The last by time of sending, not of reply. Corrective actions can be found by their path
    // alone, whatever they said; otherwise the question and the facts must match.
    return network.exchanges.findLast(
      ({ path, answers }) =>
        (kind === 'actions' && path.startsWith(actionsPath)) ||
        answers.some(({ id, ...answer }) => id === itemId && isSame(readers[kind](answer), facts)),
    );
  }

  /** Whether a submission that the back end took was on its way when this was entered: too late. */
  function isTooLate({ kind, checklistId, itemId }: TFact) {
    // With 12 exchanges at the time of entry, only those at 0 to 11 are searched. `isDone` is read
    // now, so a submission that was finished after the entry counts too. A fact without a promise
    // gets an empty slice, and so is never too late.
    const { enteredAt = 0 } = promises.get(`${itemId}/${kind}`) ?? {};
    return network.exchanges
      .slice(0, enteredAt)
      .some(({ path, isDone }) => path === `v2/checklists/${checklistId}` && isDone);
  }

  const isRefusedForGood = (fact: TFact) => {
    // Without an exchange or a status this is 0, which is no refusal.
    const { status = 0, isInvented } = lastWord(fact) ?? {};
    const isRefusal = fact.kind === 'actions' ? status >= 400 && status < 500 : status === 422;
    // A refusal alone excuses nothing: the network must have made it up, or the entry must have
    // come after a submission was sent.
    return isRefusal && (isInvented || isTooLate(fact));
  };

  return {
    enter({ item, address: { checklistId } }: TQuestion, change: TItemChange) {
      const { correctiveActions, contentType, ...fields } = change;
      const record = item.correctiveActions;
      // The whole question as it looks after the change, so an answer's facts include
      // `notAvailable` even if only the value was changed.
      const next: TAnyItem = {
        ...item,
        ...fields,
        correctiveActions: record && { ...record, ...correctiveActions },
      };
      const { id: itemId } = item;
      const note = (kind: TFactKind) =>
        promises.set(`${itemId}/${kind}`, {
          kind,
          checklistId,
          itemId,
          facts: readers[kind](next),
          isShown: false,
          enteredAt: network.exchanges.length,
        });
      // Corrective actions leave the promises about the answer and the comment as they are.
      if (correctiveActions) {
        note('actions');
        return;
      }
      if ('value' in change) note('answer');
      if ('comment' in change) note('comment');
      // A new answer or comment ends what was promised about the question's corrective actions.
      promises.delete(`${itemId}/actions`);
    },

    watch(state: TRootState) {
      const isNotice = [EModals.SUCCESS_SUBMIT_CHECKLIST, EModals.OFFLINE_SUBMIT_CHECKLIST].some(
        (name) => name === selectModalName(state),
      );
      const { checklistId } = selectModalParams<{ checklistId: number }>(state);
      if (isNotice && checklistId) submitted.add(checklistId);

      // Once shown, a promise stays shown, even if the screen later loses it. That loss is what
      // `findLies` can then report.
      const open = [...promises.values()].filter(({ isShown }) => !isShown);
      if (open.length === 0) return;
      const isDynamic = selectFeatureDecisions(state).includeDynamicRoutine();
      // Questions that are uploading or failed to save are left out, so they can't fulfil a
      // promise.
      const items = new Map(
        findItems(state.checklists, isSettled)
          .filter(({ address }) => Boolean(address.stateKey) === isDynamic)
          .map(({ item }) => [item.id, item]),
      );
      for (const promise of open) {
        const item = items.get(promise.itemId);
        if (item && isSame(readers[promise.kind](item), promise.facts)) promise.isShown = true;
      }
    },

    /** Everything in which the back end's record differs from what the user was told. */
    findLies(state: TRootState, { byId }: Held['routines']): string[] {
      const { checklists } = state;
      const isDynamic = selectFeatureDecisions(state).includeDynamicRoutine();
      const lies: string[] = [];
      if (Object.keys(checklists.pending).length > 0) {
        lies.push(`still waiting: ${JSON.stringify(checklists.pending)}`);
      }
      const held = new Map(
        Object.values(byId).flatMap(({ sections }) =>
          itemsOf(sections).map((item) => [item.id, item]),
        ),
      );
      const compare = (fact: TFact) => {
        const { kind, checklistId, itemId, facts } = fact;
        const item = held.get(itemId);
        // Questions that the back end doesn't hold are passed over, as are refusals that the app
        // can't be blamed for.
        if (!item || isSame(readers[kind](item), facts) || isRefusedForGood(fact)) return;
        const [shown, known] = [facts, readers[kind](item)].map((side) => JSON.stringify(side));
        lies.push(`${kind} of ${checklistId}/${itemId}: shown ${shown}, held ${known}`);
      };

      for (const promise of promises.values()) {
        if (promise.isShown) compare(promise);
      }
      for (const checklistId of submitted) {
        // Only a 422 that the network made up excuses a submission that was shown and isn't held.
        const isRefused = network.exchanges.some(
          ({ path, status, isInvented }) =>
            isInvented && status === 422 && path.includes(`checklists/${checklistId}`),
        );
        if (byId[checklistId]?.submitted === undefined && !isRefused) {
          lies.push(`${checklistId} was shown as submitted, and is not`);
        }
      }
      for (const { item, address } of findItems(checklists, () => true)) {
        const { checklistId, stateKey, storeId } = address;
        // What the other generation's screens hold isn't shown.
        if (isDynamic !== Boolean(stateKey)) continue;
        if (item.isUploading || item.isUploadingPhoto) lies.push(`${item.id} is still on its way`);
        const routine = stateKey
          ? checklists[stateKey][storeId]?.checklistAdapter.entities[checklistId]
          : checklists.current
              .find((store) => store.storeId === storeId)
              ?.data?.find(({ id }) => id === checklistId);
        const isOpen = byId[checklistId]?.submitted === undefined;
        // The two sides have opposite senses, so being equal means a contradiction: open at the
        // back end (true) and shown as submitted (true) is a lie. A routine that the screens lack
        // counts as shown open.
        if (isOpen === Boolean(routine?.submitTimestamp || routine?.isSubmitted)) {
          lies.push(`${checklistId} is ${isOpen ? 'open' : 'submitted'}, and shown otherwise`);
        }
        // A question that shows itself as unsaved claims nothing, so its contents aren't compared.
        if (!isSettled(item)) continue;
        for (const kind of ['answer', 'comment', 'actions'] as const) {
          // Covers what the leader never touched as well, since the screens claim that too.
          compare({ kind, checklistId, itemId: item.id, facts: readers[kind](item) });
        }
        // Sorted, because the order of the photos may differ between the sides.
        const photos = [item, held.get(item.id)].map((side) =>
          side?.attachments?.map(({ id }) => id).sort(),
        );
        if (!isSame(photos[0], photos[1])) {
          lies.push(`photos of ${item.id}: shown ${photos[0]}, held ${photos[1]}`);
        }
        if (Boolean(item.snooze) !== Boolean(held.get(item.id)?.snooze)) {
          lies.push(`${item.id} is snoozed on one side only`);
        }
      }
      // A promise and the final screen can report the same difference in the same words; it is
      // given once.
      return [...new Set(lies)];
    },
  };
}
