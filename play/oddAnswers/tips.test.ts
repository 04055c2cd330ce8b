/*
 * Plays the tips that a user reaches from their profile: listing, opening, bookmarking and rating
 * them. The constants build on one another, openTips continuing openProfile, so a changed tap on
 * the way is changed in one place.
 */
import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { press, pressFirst } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

/**
 * Returns the back end's whole record of tips, so the same reader serves bookmarks and ratings.
 */
const readTips = (world: WorldClient) => world.held('tips');

const mia = { user: 'mia.hartley' };
const openProfile = [press('More'), press(/^Hi Mia/)];
const openTips = [...openProfile, press('Tips')];
const openCategory = press('Push Notifications');
const openTip = press('Turn reminders on again');
const saved = { ...mia, record: readTips };

// For rating, the stars are chosen in `before` and 'Finish' is the `act`, so it is the sending
// that meets the odd answer. 'Finish' goes through pressFirst, as other buttons may bear that
// name.
playScreens([
  {
    name: 'all tips',
    ...mia,
    before: openProfile,
    act: press('Tips'),
    brief: ['GET /v1/wiki/content/tipCampaign/active: {}'],
  },
  {
    name: 'tips of a category',
    ...mia,
    before: openTips,
    act: openCategory,
    again: [openCategory],
  },
  { name: 'saved tips', ...mia, before: openTips, act: press('Bookmarks') },
  {
    name: 'saving a tip',
    ...saved,
    before: openTips,
    act: press('Save tip: Snooze a question'),
    brief: ['POST /v1/wiki/content/tipBookmark: status 500, once'],
  },
  {
    name: 'a tip',
    ...mia,
    before: [...openTips, openCategory],
    act: openTip,
    again: [openTip],
  },
  {
    name: 'rating a tip',
    ...saved,
    before: [...openTips, openCategory, openTip, press('3 of 5 stars')],
    act: pressFirst('button', 'Finish'),
    brief: ['POST /v1/wiki/content/tipRating: a lost answer'],
  },
]);
