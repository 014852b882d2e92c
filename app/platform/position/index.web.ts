import type { AskPositionPermission, ReadPosition } from './types';

/** A browser asks for the permission only when a page reads the position. The result is kept for `readPosition`. */
let found: Promise<GeolocationPosition> | undefined;

const locate = () =>
  new Promise<GeolocationPosition>((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject));

export const askPositionPermission: AskPositionPermission = () => {
  found = locate();
  return found.then(
    () => true,
    ({ code, PERMISSION_DENIED }: GeolocationPositionError) => code !== PERMISSION_DENIED,
  );
};

export const readPosition: ReadPosition = async () => {
  const { latitude, longitude } = (await (found ?? locate())).coords;
  return { latitude, longitude };
};
