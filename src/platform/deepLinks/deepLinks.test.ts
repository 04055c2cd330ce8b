import { deepLinks } from '@/platform/deepLinks';

const { openURL } = jest.requireActual<typeof import('@/platform/urlOpener')>(
  '@/platform/urlOpener/index.web',
);

it('lets the app’s own links in and no others', async () => {
  const seen: string[] = [];
  const unsubscribe = deepLinks.subscribe((url) => seen.push(url));

  for (const url of [
    'drovbot://login?code=1',
    'http://localhost:8081/login?code=2',
    'drovbotx://login?code=3',
    'javascript:drovbot://login?code=4',
    'qvrconnect://login?code=5',
  ]) {
    deepLinks.receive(url);
  }
  // A tapped notification comes back through the opener.
  await openURL('drovbot://viewNotificationDetail?data=%7B%7D');
  unsubscribe();
  deepLinks.receive('drovbot://login?code=6');

  expect(seen).toEqual(['drovbot://login?code=1', 'drovbot://viewNotificationDetail?data=%7B%7D']);
  await expect(openURL('javascript:alert(1)')).rejects.toThrow('Nothing can open');
});
