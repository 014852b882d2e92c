import { backEnd } from '@/testing/backEnd';
import { settle, startStore } from '@/testing/startStore';
import { openTeleconsultationLink, startWaitingTeleconsultation } from './teleconsultationLinks';

test.each([
  ['https://region.example/teleconsultation/tc-42?idParticipant=p7', 'tc-42', 'p7'],
  ['https://region.example/teleconsultation/visio/tc-42', 'tc-42', ''],
  ['https://region.example/teleconsultation/visio', '', ''],
  ['https://region.example/teleconsultation/?idParticipant=p7', '', ''],
])('before the login, %s waits as "%s" for participant "%s"', (link, idTeleconsultation, idParticipant) => {
  const store = startStore();
  store.dispatch(openTeleconsultationLink(link));
  expect(store.getState().visio).toMatchObject({ idTeleconsultation, idParticipant });
});

test.each([
  ['at once, the call starts', 0, ['StartVisioPs'], undefined],
  ['the next day, it asks first', 14 * 3600 * 1000, [], 'Rejoindre'],
])('after a login %s', async (_, delay, requests, option) => {
  backEnd.reset();
  const store = startStore();
  store.dispatch(openTeleconsultationLink('https://region.example/teleconsultation/tc-42'));
  jest.setSystemTime(Date.now() + delay);
  void store.dispatch(startWaitingTeleconsultation());
  await settle();
  expect([backEnd.names(), store.getState().event.actionSheetParams?.option]).toEqual([requests, option]);
});
