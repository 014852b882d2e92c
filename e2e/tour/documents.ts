/*
 * Walks from inbox searches to a patient exchange and a document's menu, then to an incoming video
 * call. The searches come first, because the call's screen covers whatever was open.
 */
import { COMPTES } from '../../demo/region/seed/accounts';
import { A_LIRE } from '../../demo/region/seed/knownDocuments';
import { pairWithPin, searchInbox } from '../support/people';
import { tapOnceRead } from '../support/screen';
import type { World } from '../support/world';
import { Guide } from './Guide';

/**
 * Pairing and push share this number, so that the call rings on the phone being walked through.
 */
const PHONE = 14;

export async function walkDocuments(world: World): Promise<void> {
  const guide = new Guide(await pairWithPin(world, PHONE, COMPTES.KESTRAL.medecin));
  await searchInbox(guide.page, A_LIRE.sansReponse);
  await guide.glance('EchangePatient', /échange avec un patient.*Venez à jeun/);

  await searchInbox(guide.page, A_LIRE.memeNom);
  await guide.stop('BoiteReception', 'documents');
  await guide.tap('Actions du document');
  await guide.stop('BoiteReception', 'menuDocument');
  await guide.tap('Répondre');
  await guide.back();

  const notification = { body: `${COMPTES.KESTRAL.infirmiere.prenom} vous appelle en vidéo` };
  await world.tellPhone(PHONE, 'push', { notification, data: { type: 'visio', idConversation: '1' } });
  await guide.stop('ReceivedCall');
  await tapOnceRead(guide.page.getByRole('button', { name: 'Refuser' }));
}
