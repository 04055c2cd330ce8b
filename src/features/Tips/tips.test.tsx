/*
 * Checks the tips feature on two levels. The first test folds actions through the reducer and
 * reads the outcome with the selectors, without any screen. The other two open the navigator on a
 * category and press their way through it while chosen requests are disturbed, looking for texts
 * and roles as a user would meet them.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { categoryTipsFetch, featuredTipsFetch, tipCompletion, tipRating } from './actions';
import { TipsNavigator } from './navigator';
import { tipsReducer } from './reducer';
import { selectCategoryTips, selectFeaturedTips } from './selectors';
import type { TTip } from './types';

/**
 * A tip that is neither rated nor read, so that a test names just the fields it is about.
 */
const tip = (id: string, fields: Partial<TTip> = {}): TTip => ({
  id,
  title: '',
  description: '',
  image: undefined,
  averageRating: 0,
  numberOfRating: 0,
  myRating: 0,
  statuses: [],
  ...fields,
});

it('counts a rating in every list, and puts what has been read behind the rest', () => {
  const brand = 'DV';
  const ofRoutines = { brand, category: 'routines' };
  const rated = { averageRating: 3.5, numberOfRating: 2 };
  // The order matters: ratings and completions change tips that the two lists have brought in
  // before. Completing 'unknown', which is in neither list, must not add anything to them.
  const state = {
    tips: [
      categoryTipsFetch.success(
        [tip('a', { statuses: ['COMPLETED'] }), tip('b', rated), tip('c'), tip('d')],
        ofRoutines,
      ),
      featuredTipsFetch.success([tip('c'), tip('b', rated), tip('c')], { brand }),
      tipRating.success(undefined, { tipId: 'b', value: 1 }),
      tipRating.success(undefined, { tipId: 'd', value: 4 }),
      tipCompletion.success(undefined, { tipId: 'c' }),
      tipCompletion.success(undefined, { tipId: 'unknown' }),
    ].reduce(tipsReducer, tipsReducer(undefined, { type: '' })),
  };
  const shown = (tips?: readonly TTip[]) =>
    tips?.map(({ id, averageRating, numberOfRating }) => [id, averageRating, numberOfRating]);
  // The average of b becomes (3.5 × 2 + 1) / 3 = 2.67, now out of 3 ratings. The selector filters
  // nothing, so c can be missing here only because its id has left the featured list, both times
  // it was in there.
  expect(shown(selectFeaturedTips(state, { brand }))).toEqual([['b', 2.67, 3]]);
  // Nobody had rated d, so its 4 is the average of one rating. The sort is stable: b and d keep
  // the order of the answer, and so do a and c, which have been read.
  expect(shown(selectCategoryTips(state, ofRoutines))).toEqual([
    ['b', 2.67, 3],
    ['d', 4, 1],
    ['a', 0, 0],
    ['c', 0, 0],
  ]);
  expect(selectCategoryTips(state, { ...ofRoutines, brand: 'QVR' })).toBeUndefined();
});

it('says when a rating or a bookmark didn’t arrive, and lets the user try again', async () => {
  const app = await openScreen(TipsNavigator, {
    params: { screen: 'CATEGORY_TIPS', params: { categoryType: 'push-notifications' } },
    // Each fault strikes once, so a first attempt fails and the same press gets through the second
    // time. They are in place before the screen asks for its bookmarks.
    prepare: async ({ disturb }) => {
      await disturb({ method: 'GET', path: 'v1/wiki/content/tipBookmark', status: 500, times: 1 });
      await disturb({ method: 'POST', path: 'v1/wiki/content/tipBookmark', status: 500, times: 1 });
      await disturb({ method: 'POST', path: 'v1/wiki/content/tipRating', status: 500, times: 1 });
    },
  });
  const title = 'Turn reminders on again';
  const save = () => screen.findByRole('button', { name: `Save tip: ${title}` });
  await app.shows('Your bookmarks couldn’t be loaded.');
  await fireEvent.press(screen.getByText('Try again'));
  await fireEvent.press(await save());
  await waitFor(() => expect(app.notice().title).toBe('Not saved yet'));
  await app.confirm();
  await fireEvent.press(await save());
  await screen.findByRole('button', { name: `Remove from bookmarks: ${title}` });

  await fireEvent.press(screen.getByText(title));
  await fireEvent.press(await screen.findByRole('radio', { name: '3 of 5 stars' }));
  // Asking for an enabled button makes each press wait until Finish can be used, also after the
  // failed attempt.
  const finish = () => screen.findByRole('button', { name: 'Finish', disabled: false });
  await fireEvent.press(await finish());
  await waitFor(() => expect(app.notice().title).toBe('Not saved yet'));
  await app.confirm();
  await fireEvent.press(await finish());
  // The list is back, and knows.
  await screen.findByLabelText('Rating: 3 of 5');
  expect(screen.queryByText('Finish')).toBeNull();
  // Finish was pressed twice, but the status may go out only once over both attempts.
  expect(await app.world.calls('POST', 'v1/wiki/content/tipStatus')).toHaveLength(1);
});

it('shows a bookmark of which only the answer got lost', async () => {
  const app = await openScreen(TipsNavigator, {
    params: { screen: 'CATEGORY_TIPS', params: { categoryType: 'push-notifications' } },
  });
  const title = 'Turn reminders on again';
  const save = await screen.findByRole('button', { name: `Save tip: ${title}` });
  // Only the answer is lost here, so the button has to change to the saved state without a notice.
  await app.world.disturb({ method: 'POST', path: 'v1/wiki/content/tipBookmark', lose: 'answer' });
  await fireEvent.press(save);
  await screen.findByRole('button', { name: `Remove from bookmarks: ${title}` });
  expect(app.notice().name).toBeUndefined();
});
