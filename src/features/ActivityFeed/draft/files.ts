import { call, race, select, take } from 'typed-redux-saga';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { begin, inTurn } from '@/network/turns';
import { files } from '@/platform/files';
import { additionFailed } from './actions';
import { selectDraftFiles } from './selectors';

/** Where the photos and documents of a post wait until it is published. */
export const DRAFT_FILES = `${files.documentsDirectory}/activityFeed`;

const PUBLISHING = { key: DRAFT_FILES };

/** Something is being made ready for a post: until it is there, or couldn't be added, that doesn't go out. */
export const beginAddition = () => begin(PUBLISHING);

export class Incomplete extends Error {}

/** What is being published keeps its files until then, and whoever logs out waits for it. */
export function* whilePublishing<Result>(work: () => Generator<unknown, Result>) {
  const { failed } = yield* race({
    isWhole: call(inTurn, PUBLISHING, function* nothing() {}),
    failed: take(additionFailed),
  });
  if (failed) throw new Incomplete();
  const end = begin(PUBLISHING);
  try {
    return yield* work();
  } finally {
    end();
  }
}

/** Removes what is there now and belongs to no draft: the next post may get its first file meanwhile. */
export function* removeOtherFiles() {
  const own = new Set((yield* select(selectDraftFiles)).map(({ path }) => path));
  const names = yield* call(files.list, DRAFT_FILES);
  const others = names.map((name) => `${DRAFT_FILES}/${name}`).filter((path) => !own.has(path));
  yield* inTurn(PUBLISHING, function* () {
    for (const path of others) yield* call(unlinkAttachment, path);
  });
}
