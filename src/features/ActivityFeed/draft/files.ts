import { call } from 'typed-redux-saga';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { begin, inTurn } from '@/network/turns';
import { files } from '@/platform/files';

/** Where the photos and documents of a post wait until it is published. */
export const DRAFT_FILES = `${files.documentsDirectory}/activityFeed`;

const PUBLISHING = { key: 'feedDraft' };

/** What is being published keeps its files until then, and whoever logs out waits for it. */
export function* whilePublishing<Result>(work: () => Generator<unknown, Result>) {
  const end = begin(PUBLISHING);
  try {
    return yield* work();
  } finally {
    end();
  }
}

/** Removes what is there now: the next post may get its first file while this still waits. */
export function* removeDraftFiles() {
  const names = yield* call(files.list, DRAFT_FILES);
  yield* inTurn(PUBLISHING, function* () {
    for (const name of names) yield* call(unlinkAttachment, `${DRAFT_FILES}/${name}`);
  });
}
