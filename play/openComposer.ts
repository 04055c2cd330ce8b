/*
 * Brings the recognition composer up inside a running app and hands back ways to work it. The
 * draft is begun in the store first, and only then is the route opened. Everything openScreen
 * returns is passed on, so a test can drive both the app and the composer through one object.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { EActivityFeedNavigatorRoutes } from '@/features/ActivityFeed/constants';
import { openComposer as beginComposer } from '@/features/ActivityFeed/draft/actions';
import { selectNewPostData } from '@/features/ActivityFeed/draft/selectors';
import { ActivityFeedNavigator } from '@/features/ActivityFeed/navigator';
import { navigate } from '@/navigation/service';
import { openScreen } from './openScreen';

type TRole = 'button' | 'radio' | 'checkbox' | 'tab';

export const find = (name: string | RegExp, role: TRole = 'button') =>
  screen.findByRole(role, { name });
export const press = async (name: string | RegExp, role?: TRole) =>
  fireEvent.press(await find(name, role));

/** The composer of recognitions in the feed's own screens. */
export async function openComposer(options?: Parameters<typeof openScreen>[1]) {
  const app = await openScreen(ActivityFeedNavigator, options);
  await app.dispatch(beginComposer('CREATE_RECOGNITION'));
  const open = () => act(() => navigate(EActivityFeedNavigatorRoutes.CREATE_RECOGNITION));
  await open();
  return {
    ...app,
    open,
    // Reads the store at each call, so a draft taken earlier doesn't follow later changes.
    draft: () => selectNewPostData(app.getState()),
    // The first button is found by its beginning, because who is chosen now isn't known here. The
    // last search waits until the button carries the new name, so the next step can't run before
    // the choice is drawn.
    postAs: async (name: string) => {
      await press(/^Post as: /);
      await press(name, 'radio');
      await press('Done');
      await find(`Post as: ${name}`);
    },
  };
}
