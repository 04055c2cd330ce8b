/*
 * Plays what different users meet first: a home, or a choice of restaurant, role or brand, while
 * the back end gives odd answers. Most scenes have the sign-in itself on trial and use `asks` to
 * name the calls that matter to that user.
 */
import { playScreens } from './playScreens';
import { makeDynamic, press, signIn } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

// The two users with a choice come twice: first the sign-in that leads to the choice is on trial,
// then the press that makes it. The second scene has no `before`, so it starts from the choice
// already on the screen.
playScreens([
  {
    name: 'home with newer routines',
    user: 'mia.hartley',
    prepare: makeDynamic,
    asks: /checklists/,
    act: signIn,
    brief: ['GET /my-current-shift: store.primaryBrand null', 'GET /v2/checklists: {}'],
  },
  {
    name: 'choice of a restaurant',
    user: 'ben.okafor',
    asks: /profile|current-shift/,
    act: signIn,
  },
  {
    name: 'home of an area coach',
    user: 'helen.ward',
    asks: /profile|visits|points/,
    act: signIn,
    // Without them there is no dashboard, and the next start begins as this one has ended.
    believed: /userRoleGroups/,
  },
  {
    name: 'choice of a role',
    user: 'grace.lindqvist',
    asks: /profile/,
    act: signIn,
    believed: /shiftManagerAccess null/,
  },
  {
    name: 'another role',
    user: 'grace.lindqvist',
    act: press('Manager App'),
    brief: ['GET /my-current-shift: no answer'],
  },
  {
    name: 'choice of a brand',
    user: 'tom.reyes',
    asks: /profile/,
    act: signIn,
    believed: /teamMemberAppAccessBrands/,
  },
  {
    name: 'another brand',
    user: 'tom.reyes',
    asks: /brandFeature|i18n|whitelist/,
    act: press('FRC'),
  },
  {
    name: 'home of a team member',
    user: 'jonas.beck',
    asks: /token|points|brandFeature/,
    act: signIn,
  },
]);
