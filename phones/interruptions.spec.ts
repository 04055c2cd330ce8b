/*
 * Tests what lasts when the system interrupts the app: its screens are made anew, its process is
 * killed, the camera takes over or a push message starts it. The tests drive a phone by its
 * labels, then look at the screen, the device's storage or the requests that reached the back end.
 * Each has its own phone and back end, but within a test the order matters: start comes first, and
 * what was stored before a kill is there for the next start.
 */
import type { WorldClient } from '../backend/testing/client.ts';
import type { Platform } from './device/linked.ts';
import { expect, type Phone, test } from './phone.ts';

const ROUTINE = 'Line temperature check';
const FIELD = 'Hot holding cabinet';
const PHOTO_OF_ROUTINE = 'Add Photo: Does every tray show until when it can be sold?';
const UPDATE = 'Write your update here';

const REASON = 'Provide reason (mandatory)';

/**
 * Starts from a place that a fresh start also offers, because on Android it is used again after
 * the app was killed.
 */
async function openFailedAttempt({ press, sees }: Phone) {
  await press('Visits');
  await press('Abbey Square');
  await sees('Cleanliness');
  await press('More');
  await press('Failed Visit Attempt');
  await press('Confirm');
}

/**
 * Needs a user who is signed in, though not just now: after a kill it follows start directly, so
 * the session has to have lasted too.
 */
async function openComposer({ press }: Phone) {
  await press('FEED');
  await press('ok');
  await press('Create Tools');
  await press('Post');
}

test.describe('screens that Android makes anew', () => {
  test.skip(({ platform }) => platform === 'ios', 'An iPhone keeps them as long as the app.');

  test('begin where the user is now, signed in or not', async ({ phone }) => {
    // Unlike kill, this leaves the process running, so what the app holds in memory is still there
    // for the new screens.
    const remake = async () => {
      await phone.destroyActivity();
      await phone.createActivity();
    };
    await phone.start();
    await phone.signIn('mia.hartley');
    await phone.press('My Routines');
    await phone.press(ROUTINE);
    await phone.type(FIELD, '65');
    await remake();
    expect(await phone.textIn(FIELD)).toBe('65');

    await phone.press('MORE_MENU');
    await phone.press('Hi Mia Hartley!');
    await phone.press('logout');
    await phone.press('Log Out');
    await phone.sees('Log In');
    await phone.hasClearedWebData();
    // Now nobody is signed in, so the new screens have to offer the login and not the routine that
    // was open before.
    await remake();
    await phone.signIn('mia.hartley');
    await phone.sees("Choose your restaurant for today's shift");
  });

  test('go on from where their user is led meanwhile', async ({ phone, world }) => {
    await phone.start();
    await phone.signIn('mia.hartley');
    await phone.press('My Routines');
    await phone.press('How do the routines work for you?');
    await phone.press('Yes');
    await phone.type('What would you change?', 'Nothing');
    await phone.switchTo('background');
    await phone.switchTo('active');
    await phone.sees('2/2');
    // Holds the answer back so that the screens can be replaced while the submission is under way.
    // Without the delay it could be over before destroyActivity.
    await world.disturb({ method: 'PATCH', path: '**', delay: 1500 });
    await phone.press('Submit');
    // Makes sure that the request has gone out before the screens are taken away.
    await expect.poll(() => world.calls('PATCH')).toHaveLength(1);
    await phone.destroyActivity();
    await phone.createActivity();
    await phone.sees('Your routine was submitted');
    await phone.press('Got it');
    await phone.sees(ROUTINE);
    // This reads the screen once, without polling, so it has to follow the wait for the routine;
    // any earlier, a missing text would prove little.
    expect(await phone.texts()).not.toContain('This routine isn’t open any more');
  });

  test('behind the camera bring its photo along', async ({ phone, world }) => {
    await phone.start();
    await phone.signIn('mia.hartley');
    await phone.press('My Routines');
    await phone.press(ROUTINE);
    await phone.press(PHOTO_OF_ROUTINE);
    await phone.openCamera('Take a photo (up to 5)');
    // openCamera has already put the Android app in the background. The photo is then taken while
    // there are no screens to receive it.
    await phone.destroyActivity();
    phone.takePhoto();
    await phone.createActivity();
    // That camera would never answer, nor another one open.
    await phone.reloads();
    // The process was replaced by now, so the photo can't have come from the old one's memory.
    await expect
      .poll(() => world.calls('POST', 'checklists/*/items/*/attachments'))
      .toHaveLength(1);
  });
});

test('a draft is stored when the app is put away in the middle of a word', async ({ phone }) => {
  await phone.start();
  await phone.signIn('mia.hartley');
  await openComposer(phone);
  await phone.type(UPDATE, 'The fryer is repa');
  await phone.switchTo('background');
  // kill ends the process at once, so the draft has to be on the device before it.
  await phone.hasStored('The fryer is repa');
  await phone.kill();

  await phone.start();
  await openComposer(phone);
  expect(await phone.textIn(UPDATE)).toBe('The fryer is repa');
});

/**
 * Each entry is a place that takes photos. From a signed-in start, open leads up to the label in
 * camera, which opens the camera. arrived follows a new start on Android but the same open screen
 * on an iPhone, so an entry that looks at the screen has to find its way back on Android.
 */
const photos: {
  of: string;
  user: string;
  open: (phone: Phone) => Promise<void>;
  camera: string;
  /** What the back end or the device has of it then. */
  arrived: (after: { phone: Phone; platform: Platform; world: WorldClient }) => Promise<unknown>;
}[] = [
  {
    of: 'a routine',
    user: 'mia.hartley',
    async open({ press }) {
      await press('My Routines');
      await press(ROUTINE);
      await press(PHOTO_OF_ROUTINE);
    },
    camera: 'Take a photo (up to 5)',
    arrived: ({ world }) =>
      expect.poll(() => world.calls('POST', 'checklists/*/items/*/attachments')).toHaveLength(1),
  },
  {
    of: 'an audit',
    user: 'rosa.delgado',
    async open({ press }) {
      await press('Visits');
      await press('Priory Lane');
      await press('L2. Frozen food is kept at -18 °C or colder');
      await press('Add Temperature: -18 °C or colder');
      await press('Take a photo');
    },
    camera: 'Camera',
    arrived: ({ world }) =>
      expect.poll(() => world.calls('POST', 'v1/visits/*/standards/*/photos')).toHaveLength(1),
  },
  {
    of: 'a visit that couldn’t take place',
    user: 'rosa.delgado',
    async open(phone) {
      await openFailedAttempt(phone);
      await phone.type(REASON, 'Closed');
      await phone.press('Take a photo');
    },
    camera: 'Camera',
    // The photo is looked for on the form itself: its delete button can be pressed once it is
    // there.
    async arrived({ phone, platform }) {
      if (platform === 'android') await openFailedAttempt(phone);
      await phone.press('Delete photo 1');
    },
  },
  {
    of: 'a post',
    user: 'mia.hartley',
    async open(phone) {
      await openComposer(phone);
      await phone.press('Add photos');
    },
    camera: 'Camera',
    async arrived({ phone, platform }) {
      if (platform === 'android') await openComposer(phone);
      await phone.press('Delete photo 1');
    },
  },
];
// The title is built from the entry's "of", which has to be unique because Playwright rejects
// duplicate titles in a file.
for (const { of, user, open, camera, arrived } of photos) {
  test(`the photo of ${of} arrives, also when the app is ended behind the camera`, async ({
    phone,
    platform,
    world,
  }) => {
    await phone.start();
    await phone.signIn(user);
    await open(phone);
    await phone.openCamera(camera);
    // An iPhone's camera is a part of the app.
    if (platform === 'android') {
      await phone.kill();
      // takePhoto works with the phone's home folder and not through the app, so it can come while
      // no process runs. The next start has to find the photo.
      phone.takePhoto();
      await phone.start();
    } else {
      phone.takePhoto();
      await phone.leaveCamera();
    }
    await arrived({ phone, platform, world });
  });
}

test('who has refused the camera learns where that can be changed', async ({ phone }) => {
  await phone.start();
  // The setting is sent to the running app, so it has to come after start.
  await phone.allowCamera(false);
  await phone.signIn('mia.hartley');
  await phone.press('My Routines');
  await phone.press(ROUTINE);
  await phone.press(PHOTO_OF_ROUTINE);
  // The count of opened settings has to go from 1 to 2, which shows that a second refusal offers
  // the way there again.
  for (const time of [1, 2]) {
    await phone.press('Take a photo (up to 5)');
    await phone.press('Open Settings');
    await phone.hasOpenedSettings(time);
  }
});

test('a push message whose press starts the app leads to what it is about, once', async ({
  phone,
  world,
}) => {
  await phone.start();
  await phone.signIn('mia.hartley');
  await phone.press('My Routines');
  await phone.sees(ROUTINE);
  await phone.kill();

  await phone.start({ feedId: '22201' });
  await phone.press('Back, Owen Pryce');
  await phone.sees('My Feed');
  await phone.kill();

  // Android makes the app anew with what once opened it.
  const readings = async () => (await world.calls('GET', 'v2/activity-feeds/feeds/22201')).length;
  // A count above zero proves that the first press loaded the post and that the path matches.
  // Otherwise the comparison at the end could pass as 0 against 0.
  const before = await readings();
  expect(before).toBeGreaterThan(0);
  await phone.start({ feedId: '22201' });
  await phone.press('My Routines');
  await phone.press(ROUTINE);
  await phone.sees(FIELD);
  // Compared after the routine has opened, so that a repeated visit to the post would have had
  // time to show up as another request.
  expect(await readings()).toBe(before);
});
