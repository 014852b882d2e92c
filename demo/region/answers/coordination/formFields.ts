/*
 * Answers the requests that fields of a form make: word suggestions, the weight history of the
 * plug-in, a professional's establishments, and the mails about an assigned form. The handlers are
 * independent of each other. Those about a patient first pass guardDossier or guardForm.
 */
import { describeForm, usualWeightOf } from '../../coordination/forms';
import { daysFromNow } from '../../coordination/records';
import { professionnelsOf, structuresOfUser } from '../../coordination/users';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardForm } from './forms';
import { guardDossier, refusal } from './guard';

const NOMENCLATURES = new Map([
  [
    'pathologies',
    ['Arthrose', 'Dénutrition', 'Dépression', 'Diabète de type 1', 'Diabète de type 2', 'Insuffisance cardiaque'],
  ],
]);

/**
 * Splits accented letters and drops the accents, so "dep" finds "Dépression".
 */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

function suggest({ parameters: { key, text } }: RegionRequest) {
  const words = NOMENCLATURES.get(key);
  if (!words) throw refusal(404, 'Cette nomenclature est inconnue.');
  // An empty text suggests nothing; without that test it would match every word.
  return words.filter((word) => text && plain(word).includes(plain(text))).map((Libelle) => ({ Libelle }));
}

function readSharedDataKey(param: string): unknown {
  try {
    // A param of "null" parses, but reading its field throws, so it gets the same 400 as broken
    // JSON.
    return (JSON.parse(param) as { sharedDataKey?: unknown }).sharedDataKey;
  } catch {
    throw refusal(400, 'Le paramètre du module est illisible.');
  }
}

/**
 * Answers a plug-in's request with a JSON text inside JSON. The weights were typed by people, so some have
 * commas or aren't numbers.
 */
function callPlugin(request: RegionRequest): string {
  const { directLinkCode, namePlugin, nameWS, param } = request.parameters;
  if (namePlugin !== 'Shared Data' || nameWS !== 'GetHistoryFromDirectLinkCode')
    throw refusal(404, 'Ce module est inconnu.');
  const { dossier } = guardDossier(request, directLinkCode);
  // An unknown key gives the text of an empty list, not an error.
  if (readSharedDataKey(param) !== 'poids') return '[]';
  // Writes one decimal with a comma. For a usual weight of 70 the values are "70,4", "70,0", "",
  // "68,7", "refus", "68,9" and "66,8".
  const weigh = (change: number) => (usualWeightOf(dossier.id) + change).toFixed(1).replace('.', ',');
  const values = [weigh(0.4), weigh(0), '', weigh(-1.3), 'refus', weigh(-1.1), weigh(-3.2)];
  return JSON.stringify(
    values.map((Value, index) => ({ Value, ReferenceDate: daysFromNow(30 * (index - values.length)) })),
  );
}

function listEstablishments(request: RegionRequest) {
  const person = professionnelsOf(request).find(({ idTechPs }) => idTechPs === request.parameters.userId);
  // An unknown user gets an empty list of establishments, not a refusal.
  const services = person ? structuresOfUser(request, person) : [];
  const names = [...new Set(services.map(({ etablissement }) => etablissement))];
  return {
    Etablissements: names.map((Label) => {
      // Each name comes from the services, so at least one unit matches and units[0] exists. That
      // first unit gives the establishment its id and contact: units 12 and 15 make E12 with S12
      // and S15.
      const units = services.filter(({ etablissement }) => etablissement === Label);
      const Unites = units.map(({ idTechPs, libelle }) => ({ ExternalId: `S${idTechPs}`, Label: libelle }));
      const { idTechPs, telephone } = units[0];
      const contact = { Email: `accueil.${idTechPs}@etablissement.example`, PhoneNumbers: telephone };
      return { ExternalId: `E${idTechPs}`, Label, Unites, Fonctions: ['Titulaire', 'Vacataire'], ...contact };
    }),
  };
}

/** Sends mails about assigned forms. Mail to somebody without an account is listed under its sender. */
function sendAssignmentMails(request: RegionRequest): boolean {
  const { patientId, patientStepId, userSollicitationMailList: list } = readFields(request);
  const { form, account } = guardForm(request, patientStepId);
  if (Number(patientId) !== form.patientId) throw refusal(400, 'Ce formulaire est celui d’un autre patient.');
  const lines = (Array.isArray(list) ? list : []) as { UserId?: unknown; UserEmail?: string }[];
  // Every line is checked before the first mail goes out, so one bad address stops them all. An
  // empty or missing list is refused too.
  if (lines.length === 0 || lines.some(({ UserEmail }) => !UserEmail?.includes('@')))
    throw refusal(400, 'Une adresse email est invalide. Veuillez la corriger.');
  for (const { UserId, UserEmail = '' } of lines) {
    request.region.outbox.send(request.region.people.get(UserId) ?? account, {
      moyen: 'email',
      adresse: UserEmail,
      objet: 'Un formulaire vous a été affecté',
      texte: `${account.libelle} vous a affecté le formulaire « ${describeForm(request, form).Label} ».`,
    });
  }
  return true;
}

/** The requests of a form's fields, except those about the directory and the care circle. */
export const formFieldAnswers: Answer[] = [
  coordinationAnswer('GET', 'formAutocomplete_getData', suggest),
  coordinationAnswer('GET', 'form_callTreviaPlugin', callPlugin),
  coordinationAnswer('GET', 'user_getProfessionnelHabilitationForUser', listEstablishments),
  coordinationAnswer('POST', 'admin_sendPatientStepAffectationMail', sendAssignmentMails),
];
