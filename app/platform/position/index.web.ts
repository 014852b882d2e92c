import type { ReadPosition } from './types';

export const readPosition: ReadPosition = () =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      ({ code }) => reject(new Error(`The browser gives no position (${code}).`)),
    );
  });
