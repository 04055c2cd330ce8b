/*
 * Describes two kinds of post to describeOnce, a plain one and a recognition, which share all but
 * the way their text is written. The words go into the draft in the store first, and the
 * publication request carries just the composer. isOpen and discard work on that draft, while held
 * reads the feed of the back end.
 */
import { EViewersGroupLevel } from '@/features/ActivityFeed/constants';
import {
  clearNewPostData,
  openComposer,
  publication,
  setSelectedAwardBadge,
  updateNewPostSelectedViewers,
  updateNewPostText,
  updateRecognitionRecipients,
  updateRecognitionText,
} from '@/features/ActivityFeed/draft/actions';
import { selectNewPostData } from '@/features/ActivityFeed/draft/selectors';
import type { TComposer } from '@/features/ActivityFeed/draft/types';
import { makeSelectIsLoading } from '@/state/loading';
import { type TApp, world } from '../testing/device';
import { describeOnce } from '../testing/onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const MIA = 'V0000201';
const restaurant = { id: 1101, level: EViewersGroupLevel.RESTAURANT, levelId: '1101' };
const sofia = { velmoraId: 'V40003', firstName: 'Sofia', lastName: 'Marchetti' };
const isPublishing = makeSelectIsLoading(publication);

/**
 * Keyed by composer, with the same parameters, so send needs no case of its own. A recognition
 * also gets a badge and a recipient before its note.
 */
const WRITE = {
  CREATE_POST: ({ dispatch }: TApp, text: string) =>
    dispatch(updateNewPostText({ text, mentions: [] })),
  CREATE_RECOGNITION({ dispatch }: TApp, note: string) {
    dispatch(setSelectedAwardBadge({ id: 1, title: 'Star', prefilledContents: [] }));
    dispatch(updateRecognitionRecipients([sofia]));
    dispatch(updateRecognitionText(note));
  },
};

const kindOf = (composer: TComposer): Parameters<typeof describeOnce>[1] => ({
  user: 'mia.hartley',
  call: /^POST .*\/feeds$/,
  open: ({ dispatch }) => dispatch(openComposer(composer)),
  send(app, words) {
    // Viewers and words must be in place before the request, which has no payload to bring them.
    app.dispatch(updateNewPostSelectedViewers({ STORE: [restaurant] }));
    WRITE[composer](app, words);
    app.dispatch(publication.request(undefined, { composer }));
  },
  isOpen({ getState }) {
    const { written, recognitionText } = selectNewPostData(getState());
    // Either text will do, as each kind fills its own. A draft that is being published isn't open,
    // even though its words are still there.
    return Boolean(written?.text || recognitionText) && !isPublishing(getState());
  },
  discard: ({ dispatch }) => dispatch(clearNewPostData()),
  async held() {
    const { posts } = await world.held('feed');
    // Posts by others in the feed are left out, so the list holds what Mia has published,
    // including any from before the test.
    return Object.values(posts)
      .filter(({ createdBy }) => createdBy === MIA)
      .map(({ content }) => content);
  },
});

describeOnce('a post', kindOf('CREATE_POST'));
describeOnce('a recognition', kindOf('CREATE_RECOGNITION'));
