import { databases } from '@play/platform';
import { secureStore } from './index.web';

it('keeps the generic credential and those of servers apart, in the browser too', async () => {
  expect(await secureStore.getGenericPassword()).toBeUndefined();

  await secureStore.setGenericPassword('session', '{"id_token":"abc"}');
  await secureStore.setServerCredentials('local', 'coach', 'pa"ss\\wörd');
  expect(await secureStore.getGenericPassword()).toEqual({
    username: 'session',
    password: '{"id_token":"abc"}',
  });

  await secureStore.resetGenericPassword();
  expect(await secureStore.getGenericPassword()).toBeUndefined();
  expect(await secureStore.getServerCredentials('local')).toEqual({
    username: 'coach',
    password: 'pa"ss\\wörd',
  });
});

it('writes nothing readable into the browser, and a key that nobody can take out', async () => {
  await secureStore.setGenericPassword('session', 'top-secret');

  const written = [...(databases.get('app-secrets')?.values() ?? [])].map((value) =>
    value instanceof CryptoKey
      ? `key, extractable: ${value.extractable}`
      : Object.values(value as Record<string, ArrayBuffer>)
          .map((part) => Buffer.from(part).toString('latin1'))
          .join(),
  );
  expect(written).toContain('key, extractable: false');
  expect(written.join()).not.toMatch(/top-secret|session/);
});
