/*
 * Drives the composer and its audience pickers as a user would, by pressing what carries a label.
 * The world that comes with openComposer can be told to delay requests or let them fail. Results
 * are mostly read from the summary in the composer, such as "Viewers: Netherlands + 1" for two
 * countries, since that shows what Done has stored and not just what the picker has ticked.
 */
import { find, openComposer, press } from '@play/openComposer';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { goBack } from '@/navigation/service';
import { makeSelectIsLoading } from '@/state/loading';
import {
  newPostGroupsFetch,
  updateNewPostAuthor,
  updateRecognitionRecipients,
} from '../draft/actions';

const areGroupsLoading = makeSelectIsLoading(newPostGroupsFetch);
const ann = { velmoraId: 'V1', firstName: 'Ann', lastName: 'Lee' };

/** A manager's new post, whose viewers are being chosen among the people of her brand. */
async function openBrand() {
  // The author has to come first: without one the viewers' screen goes back at once. The helper
  // stops with the brand ticked and Done not yet pressed, so a test goes on inside the open
  // picker.
  const app = await openComposer();
  await app.postAs('Mia Hartley');
  await press(/^Viewers/);
  await press('Hierarchy Level', 'radio');
  await press('Brand');
  await press('DV', 'checkbox');
  return app;
}

it('narrows the viewers down from the brand, one level at a time', async () => {
  const app = await openComposer();
  await screen.findByText(/^To publish, add: Post as, Viewers, /);
  await app.postAs('Mia Hartley');
  await press('Viewers: Please choose');
  await press('Hierarchy Level', 'radio');
  await press('Brand');
  await press('DV', 'checkbox');
  await press('Business Unit');
  await press('Europe', 'checkbox');
  await press('Country');
  // The entry for all has no tick of its own but ticks every country, hence the look at the
  // Netherlands. Only the narrowest level counts, so two countries give "Netherlands + 1", without
  // Europe or the brand.
  await press('All Countries', 'checkbox');
  expect(await find('Netherlands', 'checkbox')).toBeChecked();
  await press('Done');

  await press('Viewers: Netherlands + 1');
  await press('Business Unit');
  await press('All Business Units', 'checkbox');
  // One is left alone for a moment: its countries are still on their way when the others are back.
  await app.world.disturb({ path: 'v1/activity-feeds/groups/*/child', delay: 200 });
  // Unticks Europe, so that the countries of Asia Pacific, the only unit left, are asked for. The
  // next tap makes it two units again while that answer is still out, and the late answer may not
  // bring the level Country back.
  await press('Europe', 'checkbox');
  expect(areGroupsLoading(app.getState())).toBe(true);
  await press('Europe', 'checkbox');
  await waitFor(() => expect(areGroupsLoading(app.getState())).toBe(false));
  expect(screen.queryByRole('button', { name: 'Country' })).toBeNull();
  await press('Done');
  await find('Viewers: Asia Pacific + 1');
});

it('finds a group whichever level is open', async () => {
  await openBrand();
  await find('Business Unit');
  const field = screen.getByPlaceholderText('Search within Brand');
  // No level has a match and all are folded, so a single row speaks for the whole search, not one
  // for each level.
  await fireEvent.changeText(field, 'nowhere');
  expect(await screen.findAllByText('No data to show')).toHaveLength(1);
  await fireEvent.changeText(field, 'eur');
  await press('Europe', 'checkbox');
  expect(screen.queryByText('No data to show')).toBeNull();
  // The match had opened this level, so the press folds it. The tick inside is only out of sight,
  // and Done still saves Europe.
  await press('Business Unit');
  await waitFor(() => expect(screen.queryByRole('checkbox', { name: 'Europe' })).toBeNull());
  await press('Done');
  await find('Viewers: Europe');
});

it('goes on with what is ticked when the system has made the screens anew', async () => {
  const app = await openBrand();
  await press('Business Unit');
  await press('Europe', 'checkbox');
  await app.remakeScreens();
  // Nothing is ticked again before Done, so the summary can name Europe only if the tick has
  // outlived the screens.
  await press('Done');
  await find('Viewers: Europe');

  await press(/^Recipients/);
  const search = await screen.findByPlaceholderText('Search by individual name');
  await fireEvent.changeText(search, 'ann');
  await press('Ann Lee', 'checkbox');
  await app.remakeScreens();
  await press('Done');
  await find('Recipients: Ann Lee');

  await press(/^Post as/);
  await press('Food Safety Team', 'radio');
  await app.remakeScreens();
  await press('Done');
  await find('Post as: Food Safety Team');
});

it('leaves the viewers as they were to whoever goes back', async () => {
  await openBrand();
  await press('Business Unit');
  await press('Europe', 'checkbox');
  await find('Country');
  await press('Done');
  await press('Viewers: Europe');
  await press('Brand');
  // DV was ticked, so this unticks it, and Europe below goes with it. Leaving without Done has to
  // undo both.
  await press('DV', 'checkbox');
  await act(() => goBack());
  await press('Viewers: Europe');
  // Done saves what the picker holds, so it would bring to light any change left over from the
  // visit that was given up.
  await press('Done');
  await find('Viewers: Europe');
});

it('leaves the viewers as they were after others have been chosen', async () => {
  await openBrand();
  await press('Business Unit');
  await press('Europe', 'checkbox');
  await press('Country');
  await press('Netherlands', 'checkbox');
  await press('Done');

  await press('Viewers: Netherlands');
  await press('Brand');
  // Empties the hierarchy, but what Done then saves is a custom group. The hierarchy later comes
  // back as it was last saved, with the Netherlands ticked.
  await press('DV', 'checkbox');
  await press('Custom Groups', 'radio');
  await press('Planet Bristol', 'checkbox');
  await press('Done');
  await press('Viewers: Planet Bristol');
  await press('Hierarchy Level', 'radio');
  await press('Country');
  expect(await find('Netherlands', 'checkbox')).toBeChecked();
  await press('Done');

  await find('Viewers: Netherlands');
  await press(/^Recipients/);
  await press('Group', 'tab');
  await press('Business Unit');
  await press('All Business Units', 'checkbox');
  await press('Done');
  await find(/^Recipients: .+ \+ 1$/);
  await press('Viewers: Netherlands');
  await press('Done');
  await find('Viewers: Netherlands');
});

it('offers the restaurant of the shift to whom it isn’t their own', async () => {
  const restaurant = { id: 7, level: 'STORE', levelId: '3101', levelName: 'Quay Street' };
  const area = { id: 8, level: 'AREA', levelId: 'A1', levelName: 'Area 1', assigned: true };
  const app = await openComposer({
    prepare: (world) =>
      world.disturb({
        path: 'v1/activity-feeds/groups',
        times: 'always',
        status: 200,
        body: [area, { ...restaurant, assigned: false, guest: true }],
      }),
  });
  await app.postAs('Mia Hartley');
  await press('Viewers: Please choose');
  await press('Quay Street', 'checkbox');
  await press('Done');
  await press('Viewers: Quay Street');
  expect(await find('Quay Street', 'checkbox')).toBeChecked();
  await press('Hierarchy Level', 'radio');
  await press('Area');
  await press('Area 1', 'checkbox');
  // Ticking the area has dropped the restaurant, which is on a level below. Done is then pressed
  // with nothing ticked in the open section, and the area still counts.
  await press('Current Restaurant', 'radio');
  expect(await find('Quay Street', 'checkbox')).not.toBeChecked();
  await press('Done');
  await find('Viewers: Area 1');
});

it('gives a group its own viewers, and another audience other recipients', async () => {
  const app = await openComposer();
  await app.postAs('People and Culture 💛');
  await waitFor(() => expect(app.notice().subtitle).toBe('mobile.feed.announcement'));
  await app.dispatch(closeModal());
  await find(/^Viewers: .+ \+ \d+$/);
  await app.dispatch(updateRecognitionRecipients([ann]));
  await find('Recipients: Ann Lee');

  // Looking at the viewers changes nothing.
  await press(/^Viewers/);
  await press('Done');
  await find('Recipients: Ann Lee');

  await app.postAs('Mia Hartley');
  await find('Viewers: Please choose');
  await press(/^Viewers/);
  await press('Custom Groups', 'radio');
  await press('Planet Bristol', 'checkbox');
  // One custom group can be chosen at a time, so the second replaces the first. The recipients
  // belonged to the former audience and are gone by now.
  await press('Football Bristol', 'checkbox');
  await press('Done');
  await find('Viewers: Football Bristol');
  await find('Recipients: Please choose');
});

it('keeps the group that writes when the others can’t be loaded', async () => {
  const app = await openComposer({
    prepare: (world) =>
      world.disturb({ path: 'v1/activity-feeds/custom-groups', times: 'always', status: 500 }),
  });
  // Set in the store, because the list to choose from can't be loaded. Done must hand back the
  // author the screen was opened with and not an empty choice.
  await app.dispatch(updateNewPostAuthor({ id: 10_004, name: 'Drive-thru Bristol' }));
  await press('Post as: Drive-thru Bristol');
  await app.shows('This couldn’t be loaded');
  await press('Done');
  await find('Post as: Drive-thru Bristol');
});

it('asks again for the groups that couldn’t be loaded', async () => {
  const app = await openComposer({
    prepare: (world) =>
      world.disturb({ path: 'v1/activity-feeds/groups', times: 'always', status: 500 }),
  });
  await app.postAs('Mia Hartley');
  await press(/^Viewers/);
  await app.shows('This couldn’t be loaded');
  await app.world.clearFaults();
  await press('Try again');
  await press('Hierarchy Level', 'radio');
  await press('Brand');

  // The brands are there by now, so this failure concerns only the groups within DV: the picker
  // stays, and the message stands below its rows with a retry of its own.
  await app.world.disturb({ path: 'v1/activity-feeds/groups/*/child', status: 503 });
  await press('DV', 'checkbox');
  await app.shows('Unable to fetch viewers groups');
  expect(screen.queryByRole('button', { name: 'Business Unit' })).toBeNull();
  await press('Try again');
  await find('Business Unit');
  expect(screen.queryByText('Unable to fetch viewers groups')).toBeNull();
});
