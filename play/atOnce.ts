import { act } from '@testing-library/react-native';

/** Hands on events as a phone does whose thread was busy: all at once, with nothing drawn in between. */
export const atOnce = (...events: (() => Promise<void>)[]) =>
  act(async () => {
    for (const happen of events) await happen();
  });
