import { startStore } from '@/testing/startStore';
import { openTeleconsultationLink } from './teleconsultationLinks';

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
