import { Dimensions, Platform } from 'react-native';

import { getSafetyOffset, isIPad, isIPhoneX } from './deviceHelpers';

test.each([
  ['ios', 375, 812, { offset: 44, phoneX: true, pad: false }],
  ['ios', 812, 375, { offset: 44, phoneX: true, pad: false }],
  ['ios', 414, 896, { offset: 20, phoneX: false, pad: false }],
  ['ios', 768, 1024, { offset: 20, phoneX: false, pad: true }],
  ['ios', 1000, 1600, { offset: 20, phoneX: false, pad: false }],
  ['android', 375, 812, { offset: 0, phoneX: false, pad: false }],
  ['android', 768, 1024, { offset: 0, phoneX: false, pad: false }],
] as const)('%s, %d × %d', (system, width, height, expected) => {
  jest.replaceProperty(Platform, 'OS', system);
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 1, fontScale: 1 });
  expect({ offset: getSafetyOffset(), phoneX: isIPhoneX(), pad: isIPad() }).toEqual(expected);
});

afterEach(() => jest.restoreAllMocks());
