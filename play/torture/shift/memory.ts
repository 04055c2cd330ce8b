import type { TScene } from '../work';
import type { TAnyItem, TFacts, TKind, TRecord } from './record';

type TPlace = { item: TAnyItem & { id: number }; address: { checklistId: number } };

/** Something that somebody entered, and what became of it. Times are the back end's. */
export type TEntry = {
  kind: TKind;
  checklistId: number;
  itemId: number;
  facts: TFacts;
  /** Who, by full name. */
  by: string;
  at: number;
  /** When the screen first showed it as saved. */
  savedAt?: number;
  /** The screen has shown it as something that couldn't be saved. */
  hasFailed?: boolean;
  /** The back end won't have it, for what it says; and the app has heard so. */
  isBad?: boolean;
  isRefused?: boolean;
  /** The app was ended, or left, before it can have kept it. */
  isCutShort?: boolean;
};

/** A photo that somebody added to a question. */
export type TPhotoEntry = {
  itemId: number;
  /** The question's. */
  name: string;
  path: string;
  at: number;
  savedAt?: number;
  /** It was deleted again, or the user knows that it may not have been saved. */
  isExcused?: boolean;
};

/** A press of the button that submits a routine. */
export type TSubmission = {
  checklistId: number;
  by: string;
  /** The moment as the app tells it, by the phone's clock. */
  timestamp: string;
  at: number;
  /** When the app said that it was submitted, or that it will be. */
  notice?: { isSent: boolean; at: number };
  /** The app was ended before it can have kept it. */
  isCutShort?: boolean;
};

/** Remembers what was entered. */
export function createMemory({ serverNow, diary }: TScene, { factsOf, pictureAt }: TRecord) {
  const toEntry = (
    { item, address: { checklistId } }: TPlace,
    kind: TKind,
    change: Partial<TAnyItem>,
    by: string,
  ): TEntry => {
    const facts = factsOf(kind, { ...item, ...change });
    diary.note(`${by} enters ${kind}`, item.id, facts);
    return { kind, checklistId, itemId: item.id, facts, by, at: serverNow() };
  };

  const memory = {
    entries: [] as TEntry[],
    /** What was entered on another phone. */
    others: [] as TEntry[],
    photos: [] as TPhotoEntry[],
    submissions: [] as TSubmission[],

    enter(...[place, kind, change, by, isBad]: [...Parameters<typeof toEntry>, isBad?: boolean]) {
      memory.entries.push({ ...toEntry(place, kind, change, by), isBad });
    },
    enterElsewhere(...entry: Parameters<typeof toEntry>) {
      memory.others.push(toEntry(...entry));
    },
    addPhoto({ id: itemId, name }: { id: number; name: string }, path: string) {
      memory.photos.push({ itemId, name, path, at: serverNow() });
      diary.note('a photo is added', itemId, path);
    },
    deletePhoto(url?: string) {
      for (const photo of memory.photos) photo.isExcused ||= photo.path === pictureAt(url);
    },
    submit(checklistId: number, timestamp: string, by: string) {
      memory.submissions.push({ checklistId, by, timestamp, at: serverNow() });
      diary.note(`${by} submits`, checklistId);
    },
  };
  return memory;
}
export type TMemory = ReturnType<typeof createMemory>;
