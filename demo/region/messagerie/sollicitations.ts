import type { FacturationTeleexpertise } from '@/api/v1/SollicitationClient.types';
import { type Place, recordsOf } from '../coordination/records';
import { COMPTES } from '../seed/accounts';
import { type Attentes, EXPERTS, findEquipe } from '../seed/experts';
import { Tickets } from '../tickets';
import type { Conversation } from './records';

export const FORM_PAGE = '/expertise/formulaire';
export const TOOL_PAGE = '/expertise/outil';

/**
 * Whether the expert's form is embedded in the conversation. In the other editions forms
 * belong to the patient's record.
 */
export const hasEmbeddedForms = ({ edition }: Place) => edition === 'VORNE';

/** The data that an account demands in a request; undefined if it never said. */
export function attentesOf(place: Place, idTechPs: unknown): Attentes | undefined {
  const { region, edition } = place;
  const { personnePhysiqueSuggestions: persons, serviceSuggestions: services } = region.contacts.suggest(edition, [
    String(idTechPs),
  ]);
  if (services.length > 0) {
    const hasForm = !hasEmbeddedForms(place) && findEquipe(region.seed.services, edition)?.idTechPs === idTechPs;
    return { modeChatActif: true, centragePatient: hasForm, idTypeFormulaire: hasForm ? 1 : null };
  }
  const known = Object.values(EXPERTS).find(({ login }) => login === region.people.get(idTechPs)?.login)?.attentes;
  if (persons.length === 0 || known === null) return undefined;
  return { modeChatActif: true, idTypeFormulaire: null, ...(known ?? { centragePatient: false }) };
}

/** The billing numbers, by account. */
export const numerosOf = recordsOf(({ region, edition }) => {
  const numeros = new Map<string, string>();
  const { medecin, secretaire } = COMPTES[edition];
  const { demandeur, insObligatoire, formulaire, delegue } = EXPERTS;
  for (const { login } of [medecin, secretaire, demandeur, insObligatoire, formulaire, delegue]) {
    const person = region.people.findLogin(edition, login);
    if (person) numeros.set(person.idTechPs, `00${person.idTechPs}`);
  }
  const equipe = findEquipe(region.seed.services, edition);
  if (equipe) numeros.set(equipe.idTechPs, `${equipe.idTechPs}/03`);
  return numeros;
});

export const facturationsOf = recordsOf(() => new Map<Conversation, FacturationTeleexpertise>());

/** The tokens that open an expert's form: its page can't present a certificate. */
export const formAccessesOf = recordsOf(() => new Tickets<{ conversation: Conversation; mode: 'R' | 'W' }>(8 * 60));

export const FORM_FIELDS = { motif: 'Motif de la demande', avis: 'Avis de l’expert' };

/** The number of the form's document, which differs from that of its record. */
export const documentIdOf = ({ idConversation }: Conversation) => `D${idConversation}`;

export const describeReponses = ({ sollicitation }: Conversation): string[] =>
  Object.entries(FORM_FIELDS).map(([name, label]) => `${label} : ${sollicitation?.reponses?.[name] ?? ''}`);
