/*
 * Turns the browser's geolocation callbacks into a promise, typed like the native function through
 * an import that loads nothing at run time.
 */
import type { readPosition as native } from './index';

export const readPosition: typeof native = ({ timeout, highAccuracy }) =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ message }) => reject(new Error(message)),
      { timeout, enableHighAccuracy: highAccuracy },
    );
  });
