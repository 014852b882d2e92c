/*
 * Runs requests for expert advice, each of which is a conversation that carries a `sollicitation`
 * record. A request is created with a new conversation or added to an existing one, after
 * `checkRequest` has compared it with what the receiver demands. It is `Initialisee` while its
 * form is still to be submitted, `EnCours` once the expert is invited, and `Cloturee` at the end.
 * Later steps load it through `readRequest`, which checks the account, its part in the
 * conversation and, where needed, its role. Billings, billing numbers and form accesses are kept
 * apart from the conversation.
 */
import { ProfessionnelClient } from '@/api/v1/ProfessionnelClient';
import { SollicitationClient } from '@/api/v1/SollicitationClient';
import type {
  FacturationTeleexpertise,
  PartieFacturee,
  PreferenceSollicitation,
} from '@/api/v1/SollicitationClient.types';
import { SollicitationsClient } from '@/api/v2/SollicitationsClient';
import { WorkflowClient } from '@/api/v2/WorkflowClient';
import type { NouvelleConversation } from '@/api/v2/WorkflowClient.types';
import { attachForm } from '../coordination/forms';
import { createPdf } from '../files/pdf';
import { announceChange, announceAndNotify } from '../messagerie/announce';
import type { Conversation } from '../messagerie/records';
import {
  attentesOf,
  describeReponses,
  documentIdOf,
  facturationsOf,
  FORM_PAGE,
  formAccessesOf,
  hasEmbeddedForms,
  numerosOf,
  TOOL_PAGE,
} from '../messagerie/sollicitations';
import { siteOf } from '../region';
import type { Professionnel } from '../seed/people';
import { readAccount, readHeld, readReached, readTakenPart } from './access';
import { NIVEAUX } from './connection';
import { invite, open, sendGiven } from './sending';
import { type Answer, answer, legacyAnswer, readFields, Refusal, type RegionRequest } from './types';

/**
 * Only builds the refusal; the caller has to throw it.
 */
const refuse = (status: number, Message: string) => new Refusal(status, { Message });

/**
 * The names in braces are sent as they stand: nothing here fills them in.
 */
const TOOL_QUERY =
  'patient={IPPR}&expert={idDestinataire}&demandeur={idPsDemandeur}&connecte={idPsConnecte}&auteur={nomAuteur}&destinataire={nomDestinataire}';

function describePreferences(request: RegionRequest): PreferenceSollicitation | undefined {
  const { region, edition, person, parameters } = request;
  const attentes = attentesOf(request, parameters.idTechPsReceveur);
  if (!attentes) return undefined;
  // `hasOutil` is taken out because the reply does not carry it; it only decides whether
  // `urlOutil` has an address or is empty.
  const { hasOutil, ...said } = attentes;
  return {
    ...said,
    idTechPsExpert: parameters.idTechPsReceveur,
    typeUtilisateurSollicitation: parameters.typeUtilisateurSollicitation === 'Expert' ? 'Expert' : 'EquipeRessource',
    urlOutil: hasOutil ? `${siteOf(region, edition)}${TOOL_PAGE}?${TOOL_QUERY}` : '',
    numeroFacturation: numerosOf(request).get(person.idTechPs) ?? '',
  };
}

/** Refuses a new request if the data are missing that its receiver demands. */
function checkRequest(request: RegionRequest, type: unknown, idTechPsCible: unknown, ippr: unknown, ins: unknown) {
  if (!idTechPsCible || (type !== 'TeleExpertise' && type !== 'DemandeAppui')) {
    throw refuse(400, 'Une sollicitation a un type et un destinataire.');
  }
  // Converted once here, so that the lookup of the demands and the stored `receveur` use the same
  // text.
  const receveur = String(idTechPsCible);
  const attentes = attentesOf(request, receveur);
  if (!attentes) throw refuse(400, 'Ce destinataire ne reçoit pas de sollicitations.');
  // Whether the patient exists in this edition matters only to a receiver with `centragePatient`;
  // for others an unknown `ippr` passes and the request has no patient.
  const isKnown = request.region.seed.patients.some(
    (one) => one.edition === request.edition && one.ippr === String(ippr),
  );
  if (attentes.centragePatient && !isKnown) throw refuse(400, 'Le patient est obligatoire.');
  if (attentes.preferencesFacturationExpert?.nir === 'Obligatoires' && !ins)
    throw refuse(400, 'L’INS est obligatoire.');
  // `as const` keeps `type` narrowed to the two accepted values, which callers store without
  // checking again.
  return { type, receveur, attentes } as const;
}

/** Checks a new request, and gives the function that opens it. */
function readNewRequest(request: RegionRequest, ippr: unknown, ins: unknown) {
  const { idTechPsCible, typeSollicitation } = readFields(request);
  const { type, receveur, attentes } = checkRequest(request, typeSollicitation, idTechPsCible, ippr, ins);
  // Checking and opening are two steps, because a message may still be refused as empty after the
  // check. The returned function is called only when the conversation is really to be made. With
  // `Initialisee` the list of recipients is empty and the expert stays out until `start`; with
  // `EnCours` he is invited at once.
  return (auteur: Professionnel, etat: 'Initialisee' | 'EnCours') =>
    open(request, {
      auteur,
      type,
      ippr,
      sujet: type === 'TeleExpertise' ? 'Téléexpertise' : 'Demande d’appui',
      destinataires: etat === 'EnCours' ? [receveur] : [],
      sollicitation: {
        requerant: auteur.idTechPs,
        receveur,
        etat,
        modeChatActif: attentes.modeChatActif,
        ins: String(ins ?? ''),
      },
    });
}

function createFromMessage(request: RegionRequest): NouvelleConversation {
  // This operation names the patient's id `patient` and the INS `nir`; the others call them `ippr`
  // and `ins`.
  const { patient, nir } = readFields(request);
  const openRequest = readNewRequest(request, patient, nir);
  // `sendGiven` refuses an empty message before it calls this function, so no request is opened
  // without its first message.
  return sendGiven(request, (auteur) => openRequest(auteur, 'EnCours'));
}

function giveFormAddress(request: RegionRequest, conversation: Conversation, mode: 'R' | 'W'): string {
  // Each call issues a new access, bound to one conversation and one mode, so reading and writing
  // have different addresses.
  const access = formAccessesOf(request).issue({ conversation, mode });
  return `${siteOf(request.region, request.edition)}${FORM_PAGE}?acces=${access}`;
}

function createWithForm(request: RegionRequest) {
  const { region, edition, person } = request;
  const { idTechPsAuteur, idTechPsCible, ippr, ins } = readFields(request);
  const auteur = readAccount(request, idTechPsAuteur);
  const openRequest = readNewRequest(request, ippr, ins);
  // Checked before `openRequest` is called, so that a receiver without a form leaves no half-made
  // conversation behind.
  if (!attentesOf(request, String(idTechPsCible))?.idTypeFormulaire)
    throw refuse(400, 'Ce destinataire n’a pas de formulaire.');

  // Embedded forms are filled in after this reply, so the request waits as `Initialisee` and gets
  // a form id at once. Without them it goes straight to the expert.
  const isEmbedded = hasEmbeddedForms(request);
  const conversation = openRequest(auteur, isEmbedded ? 'Initialisee' : 'EnCours');
  const { idConversation, sollicitation } = conversation;
  const messagerie = region.messagerieOf(edition);
  // The id comes from the messagerie's own counter. In the other case `open` has already called
  // `attachForm`, so the second call, with `true`, is made only if no form id was set.
  if (isEmbedded && sollicitation) sollicitation.idFormulaire = messagerie.nextId();
  else if (!sollicitation?.idFormulaire) attachForm(request, conversation, true);
  const texte = 'Ma demande est dans le formulaire.';
  messagerie.write(conversation, { auteur: auteur.idTechPs, expediteur: person.idTechPs, texte });
  announceAndNotify(region, conversation, person.idTechPs);
  // The address allows writing, as the requester still has to fill the form in; it is empty if
  // forms are not embedded.
  return { idConversation, urlFormulaire: isEmbedded ? giveFormAddress(request, conversation, 'W') : '' };
}

/** Turns a conversation into a request, with the record that the expert's form has created. */
function createInConversation(request: RegionRequest) {
  const given = readFields(request);
  const { typeSollicitation: type } = given;
  const account = readAccount(request, given.idTechPsIdentifie);
  const { conversation } = readTakenPart(request, request.parameters.idConversation, account);
  // A second request would overwrite the first record with its state and form, hence the conflict.
  if (conversation.sollicitation) throw refuse(409, 'Cette conversation est déjà une sollicitation.');
  const ins = String(given.numeroSecuriteSocialePatient ?? '');
  // The patient is that of the conversation, not one named in the body, so a receiver who demands
  // a patient refuses a conversation without one.
  const checked = checkRequest(request, type, given.idTechPsReceveur, conversation.patient?.ippr, ins);
  // A missing or empty id means no form, the text `42` becomes 42, and `abc` becomes NaN, which
  // the next line refuses. `Number.isNaN` is false for undefined, so a request without a form
  // passes.
  const idFormulaire = given.idFormulaire ? Number(given.idFormulaire) : undefined;
  if (Number.isNaN(idFormulaire)) throw refuse(404, 'Formulaire inconnu.');

  const { receveur } = checked;
  const [requerant, modeChatActif] = [account.idTechPs, Boolean(given.modeChatActif)];
  // With a form the request still has to be submitted through `start`; without one it is under way
  // immediately.
  const etat = idFormulaire ? ('Initialisee' as const) : ('EnCours' as const);
  // The conversation is changed only from here on, after the last refusal, so a refused call
  // leaves it as it was.
  conversation.type = checked.type;
  conversation.sollicitation = { requerant, receveur, etat, modeChatActif, ins, idFormulaire };
  // With a form, the expert is invited later, by `start`.
  if (etat === 'EnCours') invite(request, conversation, [receveur]);
  announceChange(request.region, conversation);
  return {
    etatSollicitation: etat,
    idFormulaire: idFormulaire ? String(idFormulaire) : null,
    idTechPsReceveur: receveur,
    idTechPsRequerant: requerant,
    modeChatActif,
  };
}

/** Finds a request in which the account takes part; with `role`, only if it has that role. */
export function readRequest(
  request: RegionRequest,
  idConversation: unknown,
  idTechPs: unknown,
  role?: 'requerant' | 'receveur',
) {
  const account = readAccount(request, idTechPs);
  const { conversation } = readTakenPart(request, idConversation, account);
  const { sollicitation } = conversation;
  if (!sollicitation) throw refuse(404, 'Cette conversation n’est pas une sollicitation.');
  // The role is compared with the account that was read, so someone who acts for a delegating
  // account has that account's role. Without `role`, taking part is enough.
  if (role && sollicitation[role] !== account.idTechPs) {
    throw refuse(403, `Seul ${role === 'receveur' ? 'l’expert' : 'le demandeur'} peut le faire.`);
  }
  return { account, conversation, sollicitation };
}

function openForm(request: RegionRequest): string {
  const { idConversation, idTechPsIdentifie, idFormulaire, pellowFormAccessMode } = request.parameters;
  const { conversation, sollicitation } = readRequest(request, idConversation, idTechPsIdentifie);
  // The stored id is a number and the parameter a text, so they are compared as texts.
  if (String(sollicitation.idFormulaire) !== idFormulaire) throw refuse(404, 'Formulaire inconnu.');
  // Only `W` gives write access; any other mode falls back to reading. The quotation marks are
  // part of the returned text.
  return `"${giveFormAddress(request, conversation, pellowFormAccessMode === 'W' ? 'W' : 'R')}"`;
}

/** Submits the request to its expert. Doing it twice changes nothing. */
function start(request: RegionRequest): null {
  const { idConversation, idTechPsDelegant } = readFields(request);
  const { conversation, sollicitation } = readRequest(request, idConversation, idTechPsDelegant, 'requerant');
  // Also returns for a closed request, so a late submission cannot open it again.
  if (sollicitation.etat !== 'Initialisee') return null;
  sollicitation.etat = 'EnCours';
  // This is where the expert of a request with a form joins, before the notification, so that he
  // is already a member when it goes out.
  invite(request, conversation, [sollicitation.receveur]);
  announceAndNotify(request.region, conversation, request.person.idTechPs);
  return null;
}

function close(request: RegionRequest, { account, conversation, sollicitation }: ReturnType<typeof readRequest>): void {
  // Without this return, closing twice would add a second note to the conversation.
  if (sollicitation.etat === 'Cloturee') return;
  sollicitation.etat = 'Cloturee';
  request.region.messagerieOf(request.edition).note(conversation, `**${account.libelle}** a clôturé la demande`);
  announceChange(request.region, conversation);
}

function setEtat(request: RegionRequest): string {
  const { idConversation, etat } = request.parameters;
  // The account comes from the body, while the conversation and the new state come from the
  // parameters. Only the receiver may change the state.
  const held = readRequest(request, idConversation, readFields(request).idTechPsIdentifie, 'receveur');
  // The order of the cases matters: closing is possible whether or not the request is billed, but
  // returning to `EnCours` is refused once a billing exists.
  if (etat === 'Cloturee') close(request, held);
  else if (etat !== 'EnCours') throw refuse(400, 'État inconnu.');
  else if (facturationsOf(request).has(held.conversation)) throw refuse(409, 'Cette téléexpertise est facturée.');
  else {
    held.sollicitation.etat = etat;
    announceChange(request.region, held.conversation);
  }
  return etat;
}

function bill(request: RegionRequest): null {
  const { idTechPsIdentifie, cotation, requerant, expert } = readFields(request);
  const held = readRequest(request, request.parameters.idConversation, idTechPsIdentifie, 'receveur');
  // A party counts as given only if it has a non-empty `IdTechPs`; null and a missing party are
  // both refused.
  const isPartie = (partie: unknown) => Boolean((partie as PartieFacturee | null | undefined)?.IdTechPs);
  if (!NIVEAUX.includes(String(cotation)) || !isPartie(requerant) || !isPartie(expert)) {
    throw refuse(400, 'Une facturation a un niveau, un requérant et un expert.');
  }
  // Only a tele-expertise that is under way can be billed, and only once: the stored billing makes
  // a second attempt a conflict.
  if (
    held.conversation.type !== 'TeleExpertise' ||
    held.sollicitation.etat !== 'EnCours' ||
    facturationsOf(request).has(held.conversation)
  ) {
    throw refuse(409, 'Cette demande n’est pas à facturer.');
  }
  facturationsOf(request).set(held.conversation, request.body as FacturationTeleexpertise);
  // Runs after the billing is stored. From then on `setEtat` cannot bring the request back to
  // `EnCours`.
  if (hasEmbeddedForms(request)) close(request, held);
  return null;
}

function listNumeros(request: RegionRequest) {
  const numeros = numerosOf({ region: request.region, edition: request.person.edition });
  const ids = request.query.getAll('listeIdTechPsCible');
  // Each id asked for gets an entry, empty if no number is saved; an id given twice appears once.
  return Object.fromEntries(ids.map((id) => [id, numeros.get(id) ?? '']));
}

function saveNumero(request: RegionRequest): null {
  const { idTechPs } = readReached(request, request.parameters.idTechPsIdentifie);
  // The body is the number itself, not an object with a field. An empty text is accepted and reads
  // the same as no number in `listNumeros`.
  if (typeof request.body !== 'string') throw refuse(400, 'Le numéro est un texte.');
  numerosOf(request).set(idTechPs, request.body);
  return null;
}

function listDelegues({ region, person, parameters }: RegionRequest) {
  // Delegation is stored with the delegate, so the accounts are searched for those whose
  // `delegants` contain the given id.
  const delegues = region.people.all.filter(
    ({ edition, delegants }) =>
      edition === person.edition && delegants.some(({ idTechPs }) => idTechPs === parameters.idTechPsIdentifie),
  );
  // An empty list becomes undefined, which `json` turns into a 204.
  return delegues.length > 0 ? delegues.map(({ idTechPs, libelle }) => ({ idTechPs, libelle })) : undefined;
}

function giveFormPdf(request: RegionRequest): string {
  const { idDocument, idTechPsIdentifie } = request.parameters;
  // The id without its first character serves to find the conversation.
  const { conversation } = readHeld(request, idDocument.slice(1), readAccount(request, idTechPsIdentifie));
  // Compares the whole id, including the character that was cut off for the lookup.
  if (documentIdOf(conversation) !== idDocument) throw refuse(404, 'Document inconnu.');
  return createPdf(conversation.sujet, describeReponses(conversation)).toString('base64');
}

/**
 * Shortened because the table below uses these operations many times.
 */
const { operations: first } = SollicitationClient;
const delegues = ProfessionnelClient.operations.getDeleguesFromPs;

export const sollicitationAnswers: Answer[] = [
  // These two answer 204 when there is no value.
  legacyAnswer('securedServices', 'GET', first.getPreferencesSollicitation.path, describePreferences),
  legacyAnswer('securedServices', 'GET', delegues.path, listDelegues),
  answer('securedServices', WorkflowClient.operations.sendCreateSollicitation, createFromMessage),
  answer('securedServices', WorkflowClient.operations.initSollicitationFormulaire, createWithForm),
  answer('securedServices', first.createSollicitation, createInConversation),
  answer('securedServices', first.getUrlToOpenPellowForm, openForm),
  answer('securedServices', first.getFichierFormulairePellowFromIdDoc, giveFormPdf),
  answer('securedServices', SollicitationsClient.operations.startSollicitation, start),
  answer('securedServices', SollicitationsClient.operations.setEtatSollicitation, setEtat),
  answer('securedServices', first.setFacturationTeleexpertise, bill),
  answer('securedServices', first.getNumerosFacturationSollicitation, listNumeros),
  answer('securedServices', first.saveNumeroFacturationSollicitation, saveNumero),
  answer('securedServices', first.getConfigurationPreferencesSollicitation, ({ region, edition }) => ({
    linksPreferencesSollicitation: { FinalisationTeleexpertise: `${siteOf(region, edition)}/aide/facturation` },
  })),
];
