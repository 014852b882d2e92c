import type { AskPositionPermission, ReadPosition } from './types';

const locate = () =>
  new Promise<GeolocationPosition>((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject));

/** A browser asks only when a page reads the position. */
export const askPositionPermission: AskPositionPermission = () =>
  locate().then(
    () => true,
    ({ code, PERMISSION_DENIED }: GeolocationPositionError) => code !== PERMISSION_DENIED,
  );

export const readPosition: ReadPosition = async () => {
  const { latitude, longitude } = (await locate()).coords;
  return { latitude, longitude };
};
