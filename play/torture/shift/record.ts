import type { TChecklistItem } from '@/features/Routines/questions/types';
import { isSame } from '@/utils/records';
import type { Held } from '../../../backend/features.ts';
import { itemsOf } from '../../../backend/routines/rules.ts';
import type { Item } from '../../../backend/routines/schemas.ts';
import type { WorldClient } from '../../../backend/testing/client.ts';

/** What can be said of a question. Each is entered, and can get lost, by itself. */
export const kinds = ['answer', 'comment', 'actions'] as const;
export type TKind = (typeof kinds)[number];
export type TFacts = Record<string, unknown>;

export type TAnyItem = Partial<
  Pick<
    TChecklistItem,
    'value' | 'notAvailable' | 'inputSource' | 'comment' | 'correctiveActions' | 'attachments'
  >
>;

export type TRoutine = Held['routines']['byId'][number];
export type THeld = {
  item: Item;
  routine: TRoutine;
  /** All that the record has ever said of the question, oldest first. */
  history: readonly Item[];
};

export { isSame };

/** The back end's own record, and what it and the app say of a question in the same words. */
export function createRecord(world: WorldClient) {
  /** What the photos show, by their address. One that the phone has taken shows its own path. */
  const pictures = new Map<string, string>();
  const pictureAt = (url?: string | null) => (url ? (pictures.get(url) ?? url) : '');
  /** The questions before anybody had changed them. */
  const untouched = new Map<number, Item>();

  const readers: Record<TKind, (item: TAnyItem) => TFacts> = {
    answer: ({ value, notAvailable, inputSource }) => ({
      value: value == null || value === '' ? '' : String(value),
      notAvailable: Boolean(notAvailable),
      source: inputSource ?? 'USER',
    }),
    comment: ({ comment }) => ({ comment: comment ?? '' }),
    actions: ({ correctiveActions }) => ({
      actions: correctiveActions?.actions?.flatMap(({ actionId, selected }) =>
        selected ? [actionId] : [],
      ),
      comment: correctiveActions?.comment || '',
      photo: pictureAt(correctiveActions?.imageUrl),
    }),
  };

  async function loadPictures(routines: readonly TRoutine[]) {
    const urls = routines.flatMap(({ changes }) =>
      changes.flatMap(({ item: { attachments, correctiveActions } }) => [
        ...attachments.map(({ imageUrl }) => imageUrl),
        correctiveActions?.imageUrl ?? '',
      ]),
    );
    for (const url of new Set(urls)) {
      if (url && !pictures.has(url)) pictures.set(url, await world.photo(url));
    }
  }

  return {
    pictureAt,
    factsOf: (kind: TKind, item: TAnyItem) => readers[kind](item),
    photosOf: ({ attachments = [] }: TAnyItem) =>
      attachments.map(({ id, imageUrl }) => `${id}: ${pictureAt(imageUrl)}`).sort(),

    /** Has to be read before anybody changes a routine: what it says then is its beginning. */
    async read() {
      const { byId } = await world.held('routines');
      const routines = Object.values(byId);
      await loadPictures(routines);
      const questions = new Map<number, THeld>();
      for (const routine of routines) {
        for (const item of itemsOf(routine.sections)) {
          const first = untouched.get(item.id) ?? item;
          untouched.set(item.id, first);
          const changes = routine.changes.filter((change) => change.item.id === item.id);
          const history = [first, ...changes.map((change) => change.item)];
          questions.set(item.id, { item, routine, history });
        }
      }
      return { byId, questions };
    },
  };
}
export type TRecord = ReturnType<typeof createRecord>;
