/*
 * Launches the app as different users and checks which role and which screen they get, or with
 * what message they are refused. signIn does the common part: it sets up the fake server, starts a
 * session with stored tokens, launches it and lets a second pass. The tests then read the selected
 * tool, the screens opened and the payloads of authFail. The timing matters throughout, since the
 * flags that offer the team member's tool come from the server and may be late.
 */
import { startFakeServer } from '@play/fakeServer';
import { startSession } from '@play/startSession';
import { makeIdToken } from '@play/tokens';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import type { EVendorToolApplication } from '@/auth/profile/constants';
import type { TUserProfile } from '@/auth/profile/types';
import { authFail } from '@/auth/session/actions';
import { isShown, resetWithinAppNavigator } from '@/navigation/service';

jest.mock('@/navigation/service');

const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * This user has none of the access flags, so the team member's tool is the one role in question,
 * and it hangs on the feature flag.
 */
const teamMember: TUserProfile = {
  id: 1,
  velmoraId: 'v1',
  userPrimaryBrand: 'DV',
  vendorTools: ['TeamMemberApp'],
};
/**
 * Two brands to visit, so that the coach has to choose one.
 */
const coach: TUserProfile = {
  id: 1,
  velmoraId: 'v1',
  userPrimaryBrand: 'DV',
  visitsAccess: true,
  visitAccessBrands: ['QVR', 'FRC'],
};

const flag = (enabled: boolean) => [{ feature: 'TeamMemberAppVendorTool', enabled }];

/** Starts the app as this user, online; the server's flags answer late. */
async function signIn(
  user: TUserProfile,
  {
    isTeamMemberToolOn = true,
    flagsDelay = 1000,
    vendorTool,
  }: {
    isTeamMemberToolOn?: boolean;
    flagsDelay?: number;
    /**
     * The tool that the device remembers from the last time; without it the launch has to find or
     * ask for the role.
     */
    vendorTool?: EVendorToolApplication;
  } = {},
) {
  const server = startFakeServer({
    'GET v1/users/profile': () => ({ body: user }),
    'GET v1/wiki/content/brandFeature/custom': () => ({ body: {} }),
    'GET v1/feature-flags/platforms/mobile': async () => {
      // The flags come later than the profile, so a decision made on the profile alone would be
      // made too early.
      await new Promise((resolve) => setTimeout(resolve, flagsDelay));
      return { body: flag(isTeamMemberToolOn) };
    },
  });
  const id_token = makeIdToken({ drovbot_user: '{"id":1}' });
  const session = await startSession({ tokens: { refresh_token: 'r', id_token }, vendorTool });
  session.launch();
  // As long as the default delay of the flags, so their answer is in when signIn returns. A test
  // with a longer delay gets its session back while they are still out.
  await pass(1000);
  return { ...session, server, tool: session.getState().appLaunchValidation.selectedVendorTool };
}

it.each<[string, TUserProfile, string]>([
  ['in the own brand without a list of brands', teamMember, 'TEAM_MEMBER_APP'],
  ['in the only brand', { ...teamMember, teamMemberAppAccessBrands: ['QVR'] }, 'TEAM_MEMBER_APP'],
  [
    'through the choice of a brand',
    { ...teamMember, teamMemberAppAccessBrands: ['QVR', 'FRC'] },
    'TEAM_MEMBER_APP_BRAND_SELECTOR',
  ],
])('waits for the flags that offer a team member the only role: %s', async (_, user, screen) => {
  const { screens, tool, server } = await signIn(user);
  expect(tool).toBe('TeamMemberApp');
  expect(screens).toEqual([screen]);
  // The languages of the brand are asked for once, in its name.
  const brands = server
    .requestsTo('GET i18n/locales')
    .flatMap(({ query, headers }) => (query.has('brand') ? [headers['x-brand-id']] : []));
  // A missing list of brands means the user's own brand. In the first two rows that leaves one
  // brand, whose languages are asked for; in the third there are two, and nothing is asked before
  // the choice.
  const offered = user.teamMemberAppAccessBrands ?? [user.userPrimaryBrand];
  expect(brands).toEqual(offered.length === 1 ? offered : []);
});

// An empty list isn't a missing one: it says that no brand allows the tool, and the user's own
// brand doesn't step in.
it.each<[string, TUserProfile, boolean]>([
  ['the toggle is off', teamMember, false],
  ['no brand allows it', { ...teamMember, teamMemberAppAccessBrands: [] }, true],
])('refuses a team member when %s', async (_, user, isTeamMemberToolOn) => {
  const { payloadsOf } = await signIn(user, { isTeamMemberToolOn });
  expect(payloadsOf(authFail)).toEqual([{ message: expect.stringContaining('not allowed') }]);
});

it('doesn’t say “not allowed” while nobody has said so', async () => {
  const { payloadsOf } = await signIn(teamMember, { flagsDelay: 60_000 });
  // The clock stands at 11 seconds and the flags are due after 60. The sign-in has failed by then,
  // but with an empty payload: "not allowed" would claim an answer that never came.
  await pass(10_000);
  expect(payloadsOf(authFail)).toEqual([{}]);
});

it('keeps the role of the last time, also when the flags that offer it come late', async () => {
  // The access flag comes from the coach and the vendor tools from the team member, so this user
  // may have either role and just the remembered tool decides.
  const both = { ...coach, ...teamMember };
  expect((await signIn(both, { vendorTool: 'TeamMemberApp' })).tool).toBe('TeamMemberApp');
  expect((await signIn(both, { vendorTool: 'AreaCoachVisit' })).tool).toBe('AreaCoachVisit');
});

it('asks who may choose: first for the role, then for the brand', async () => {
  const both = { ...coach, shiftManagerAccess: true };
  expect((await signIn(both)).screens).toEqual(['VENDOR_TOOL_SELECTOR']);
  // The remembered role answers the first question, which leaves the choice between the coach's
  // two brands.
  expect((await signIn(both, { vendorTool: 'AreaCoachVisit' })).screens).toEqual([
    'BRAND_SELECTOR',
  ]);
});

// In each row the slow request belongs to the tool chosen first, so its answer arrives when the
// second choice has long been made.
it.each([
  [['ShiftManager', 'AreaCoachVisit'], 'GET my-current-shift', 'AREA_COACH_HOME'],
  [
    ['AreaCoachVisit', 'ShiftManager'],
    'GET v1/wiki/content/brandFeature/custom',
    'SHIFT_SELECTION_NAVIGATOR',
  ],
] as const)(
  'with %s chosen one after the other, opens only the last one’s home, though %s is slow',
  async (tools, slow, home) => {
    // With a single brand to visit, the coach's way leads straight home and no choice of a brand
    // comes in between.
    const { dispatch, screens, server } = await signIn({
      ...coach,
      visitAccessBrands: ['QVR'],
      shiftManagerAccess: true,
    });
    // Slowed down after the sign-in, so that the launch itself isn't held up. The answer takes
    // 3000 ms and the second tool is chosen after 1000 ms, in the middle of the wait.
    server.routes[slow] = async () => {
      await new Promise((resolve) => setTimeout(resolve, 3000));
      return { status: 404 };
    };
    for (const tool of tools) {
      dispatch(setSelectedVendorTool(tool));
      await pass(1000);
    }
    // Long enough for the slow answer to arrive, so a home opened late by the first choice would
    // show up in the list.
    await pass(5000);
    expect(screens).toEqual(['VENDOR_TOOL_SELECTOR', home]);
  },
);

// The access flag alone opens the tool, but without a brand there is nothing to work on, so the
// sign-in ends in a message.
it('refuses an area coach without a brand to coach', async () => {
  const { payloadsOf } = await signIn({ ...coach, visitAccessBrands: [] });
  expect(payloadsOf(authFail)).toEqual([
    {
      message:
        'You are not allowed to use the application because your primary brand is not supported',
    },
  ]);
});

it.each([
  ['VENDOR_TOOL_SELECTOR', false],
  ['STORE_NAVIGATOR', true],
])('the choice of a brand opened over %s has no way back: %s', async (name, isFirst) => {
  // The mocked module is shared by the whole file, and calls from earlier tests would otherwise be
  // counted here.
  jest.mocked(resetWithinAppNavigator).mockClear();
  // Just the first question about a shown screen gets this answer, and it is yes only if it asks
  // for the screen of this row.
  jest.mocked(isShown).mockImplementationOnce((asked) => asked === name);
  await signIn(coach);
  // A reset of the navigator leaves no screen to go back to, so whether it was called tells
  // whether there is a way back.
  expect(jest.mocked(resetWithinAppNavigator).mock.calls.length > 0).toBe(isFirst);
});
