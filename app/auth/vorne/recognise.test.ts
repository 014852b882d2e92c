import { alert } from '@/platform/alert';
import { biometrics, BiometricsError } from '@/platform/biometrics';
import { recognise } from './recognise';

jest.mock('@/platform/alert', () => ({ alert: jest.fn() }));

/**
 * The device's answers, prompt by prompt. On Android the app asks again; iOS has already asked several times itself.
 */
test.each([
  ['a cancel', ['user_cancel'], true, 'cancelled', 1, 0],
  ['a finger known at last', ['authentication_failed', 'authentication_failed'], false, 'recognised', 3, 0],
  ['three failures', Array(3).fill('authentication_failed'), false, 'failed', 3, 0],
  ['a face that iOS refuses', ['authentication_failed'], true, 'failed', 1, 0],
  ['too many attempts', ['lockout'], false, 'failed', 1, 1],
] as const)('%s', async (_, failures, hasFinalFailures, outcome, prompts, alerts) => {
  const answers = [...failures];
  const ask = jest.spyOn(biometrics, 'authenticate').mockImplementation(async () => {
    const code = answers.shift();
    if (code) throw new BiometricsError(code, hasFinalFailures);
  });
  jest.mocked(alert).mockClear();
  expect(await recognise()).toBe(outcome);
  expect(ask).toHaveBeenCalledTimes(prompts);
  expect(alert).toHaveBeenCalledTimes(alerts);
  ask.mockRestore();
});
