test.each([
  ['OnePlus', 'A6013', 'Paramètres', 'Paramètres   '],
  ['autre', 'ONEPLUS A6013', 'CGU', 'CGU '],
  ['OnePlus', 'A6013', '', ''],
  ['autre', 'A6013', 'Paramètres', 'Paramètres'],
])('on %s %s, "%s"', (brand, model, title, expected) => {
  // The module reads the phone's brand once, when it is loaded.
  jest.resetModules();
  jest.doMock('@/platform/deviceInfo', () => ({
    deviceInfo: { getBrand: () => brand, getModel: () => model },
  }));
  const { getText } = jest.requireActual<{ getText: (title: string) => string }>('./getText');
  expect(getText(title)).toBe(expected);
});
