import { call, select } from 'typed-redux-saga';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { begin, inTurn } from '@/network/turns';
import { files } from '@/platform/files';
import { selectDraftFiles } from './selectors';

/** Where the photos and documents of a post wait until it is published. */
export const DRAFT_FILES = `${files.documentsDirectory}/activityFeed`;

const PUBLISHING = { key: DRAFT_FILES };

/** What is being published keeps its files until then, and whoever logs out waits for it. */
export function* whilePublishing<Result>(work: () => Generator<unknown, Result>) {
  // Photos that are still being made ready go with it.
  yield* inTurn(PUBLISHING, function* nothing() {});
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
