import { askPositionPermission } from './index.web';

test.each([
  ['refused', 1, false],
  ['unknown', 2, true],
])('a browser in which the position is %s', async (_, code, isAllowed) => {
  const getCurrentPosition = (_found: PositionCallback, fail: (error: object) => void) =>
    fail({ code, PERMISSION_DENIED: 1 });
  Object.assign(globalThis, { navigator: { geolocation: { getCurrentPosition } } });
  expect(await askPositionPermission({ title: '', message: '', button: '' })).toBe(isAllowed);
});
