/** @jest-environment node */
import type { PreferencesReception } from '@/api/v1/ProfessionnelClient.types';
import { setPsPreferencesKalyra, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { getPreferences, setPreferences } from '../boites/preferencesActions';
import { isInOrder, restOfDay, withStart } from './absence.rules';
import { saveDematerialisation, setDematerialisation } from './parameterActions';
import { mapperPreferencesPSKalyra } from './parameters.rules';

const preferences = { receptionConversation: true, receptionCourrier: false } as PreferencesReception;

test('a changed preference is saved beside one that was changed elsewhere, also without an answer', async () => {
  const store = startConnected();
  backEnd.answers.GetPreferencesKalyra = () => ({ ...preferences, receptionMSS: false });
  backEnd.answers.SetPreferencesKalyra = () => new Refusal(204);
  await store.dispatch(setPreferences({ idTechPsCible: '7', changes: { receptionCourrier: true } })).unwrap();
  const saved = { receptionConversation: true, receptionCourrier: true, receptionMSS: false };
  expect(backEnd.received.at(-1)?.body).toMatchObject({ preferences: saved });
  expect(store.getState().messagerie.preferences).toEqual(saved);
});

test('preferences that come after their owner has left are not kept', async () => {
  const store = startConnected();
  backEnd.answers.GetPreferencesKalyra = () => HELD;
  void store.dispatch(getPreferences('7'));
  await settle();
  store.dispatch(setUserConnectionInfos({ idTechPs: '9', idTechPsIdentifie: '9' }));
  backEnd.take('GetPreferencesKalyra').answer(preferences);
  await settle();
  expect(store.getState().messagerie.preferences).toEqual({ receptionConversation: true });
});

test('the wish for paperless exchanges is saved beside what was changed elsewhere, and taken back after a lost answer', async () => {
  const store = startConnected();
  const read = { ...store.getState().userConnectionInfos.psPreferencesKalyra, MailNotificationActivated: true };
  store.dispatch(setPsPreferencesKalyra(read));
  store.dispatch(setDematerialisation());
  backEnd.answers.GetPSPreferencesKalyra = () => ({ ...read, MailNotificationActivated: false });
  await store.dispatch(saveDematerialisation());
  expect(backEnd.received.at(-1)?.body).toMatchObject({ dematerialisation: true, notifsMail: false });

  // No answer has come, and the screen is still open.
  store.dispatch(setDematerialisation());
  backEnd.answers.GetPSPreferencesKalyra = () => ({ ...read, DematerialisationActivated: true });
  await store.dispatch(saveDematerialisation());
  expect(backEnd.received.at(-1)?.body).toMatchObject({ dematerialisation: false });
});

test.each([
  [{ CharteValidee: false, KalyraDateActivation: '2024-01-01' }, '{"charteValidee":{"Value":false}}'],
  [{ DematerialisationActivated: true, KalyraActivated: false }, '{"dematerialisation":true,"kalyra":false}'],
])('what the directory did not give is not sent (%j)', (record, body) => {
  expect(JSON.stringify(mapperPreferencesPSKalyra(record))).toBe(body);
});

test('only a start that passes the end moves it, and an absence lasts a second at least', () => {
  const period = restOfDay(new Date(2030, 2, 20, 9));
  expect(withStart(period, new Date(2030, 2, 19)).end).toEqual(new Date(2030, 2, 20, 23, 59));
  expect(withStart(period, new Date(2030, 2, 31, 1)).end).toEqual(new Date(2030, 2, 31, 23, 59));
  expect([isInOrder(period), isInOrder(withStart(period, period.end))]).toEqual([true, false]);
});
