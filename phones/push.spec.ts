/*
 * Checks that an iPhone app built with the push service's settings registers that service's token
 * with the back end, and that a message received afterwards is shown as a notice.
 */
import { expect, test } from './phone.ts';

test.use({ settings: { GOOGLE_SERVICE_INFO_FILE: './GoogleService-Info.plist' } });
test.skip(({ platform }) => platform === 'android', 'Android has one way to the push service.');

test('an iPhone’s build with the push service’s settings hears from that service', async ({
  phone,
  world,
}) => {
  await phone.start();
  await phone.signIn('mia.hartley');
  await expect
    .poll(() => world.calls('POST', 'v1/notification/register'))
    .toMatchObject([{ body: { deviceId: "the service's token" } }]);
  await phone.receive({ type: 'ForegroundNotification', title: 'The fryer is repaired' });
  await phone.hasShown('The fryer is repaired');
});
