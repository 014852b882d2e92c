import { AnnuaireZervClient } from '@/api/v1/AnnuaireZervClient';
import { readReached } from './access';
import { type Answer, answer, readFields, Refusal, type RegionRequest } from './types';

const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** Sends an invitation. Typed contact data are used rather than those of the directory. */
function sendInvitation(request: RegionRequest): null {
  const { people, outbox } = request.region;
  const { idTechPsIdentifie, idTechPsCible, nomComplet, mail, phone } = readFields(request);
  const sender = readReached(request, idTechPsIdentifie);
  const found = people.get(idTechPsCible);
  const colleague = found?.edition === sender.edition ? found : undefined;

  const typed = [textOf(mail), textOf(phone)];
  const [email, mobile] = typed.some(Boolean) ? typed : [colleague?.email, colleague?.mobile];
  if (!email && !mobile) throw new Refusal(400, { Message: 'Aucune coordonnée ne permet de joindre ce confrère.' });

  // A person whom the directory doesn't know has no login: his invitation is listed under the sender's.
  const listedUnder = colleague ?? sender;
  const name = textOf(nomComplet) || colleague?.libelle;
  const texte = `Bonjour${name ? ` ${name}` : ''}, ${sender.libelle} vous invite à rejoindre la messagerie régionale.`;
  if (email) outbox.send(listedUnder, { moyen: 'email', adresse: email, objet: 'Invitation d’un confrère', texte });
  if (mobile) outbox.send(listedUnder, { moyen: 'SMS', adresse: mobile, texte });
  return null;
}

export const invitationAnswers: Answer[] = [
  answer('securedServices', AnnuaireZervClient.operations.sendInvitationConfrere, sendInvitation),
];
