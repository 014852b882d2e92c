/*
 * Answers the requests around connecting: it describes the connected person, stores accepted
 * terms, connection traces, preferences and devices, and serves invitation texts and billing
 * levels. The handlers share `region.state`, where devices are keyed by their uuid and the rest by
 * `idTechPs`. What one answer stores shows up in another: accepted terms feed both
 * `hasValidatedCGU` and the default of `CharteValidee`, and the connection trace gives the date
 * returned with the Kalyra preference.
 */
import { AnnuaireZervClient } from '@/api/v1/AnnuaireZervClient';
import { DeviceClient } from '@/api/v1/DeviceClient';
import { ProfessionnelClient } from '@/api/v1/ProfessionnelClient';
import { ProfessionnelClient as Professionnels } from '@/api/v2/ProfessionnelClient';
import {
  type Answer,
  answer,
  legacyAnswer,
  readActing,
  readFields,
  Refusal,
  type RegionRequest,
  requireTexts,
} from './types';

function describePerson({ person, region }: RegionRequest) {
  // The person comes first in their own list of delegations. `estDelegueDossier` is false for
  // someone with the `sansDossiers` trait, while discussions stay open to them.
  const own = { idTechPs: person.idTechPs, estDelegueDiscussion: true, estDelegueDossier: !person.traits.sansDossiers };
  return {
    idTechPSConnecte: person.idTechPs,
    idCarte: person.idCarte,
    libelle: person.libelle,
    emailMSS: person.emailMSS,
    hasValidatedCGU: region.state.acceptedTerms.has(person.idTechPs),
    listeDelegants: [own, ...person.delegants].flatMap((delegation) => {
      // A delegation whose account can't be found is dropped: the empty array adds nothing to the
      // flattened list, which can therefore be shorter than `delegants`.
      const account = region.people.getAccount(delegation.idTechPs);
      if (!account) return [];
      const { libelle, emailMSS, idNational } = account;
      return [{ ...delegation, libelle, emailMSS, rppsOrIdCarteOrAdeli: idNational }];
    }),
  };
}

/** The preferences are read under other names than they are written. */
function describePreferences({ region: { state }, person, parameters }: RegionRequest) {
  // Checked before anything is read, so asking for another account's preferences gives a 403 and
  // no data.
  if (parameters.idTechPsCible !== person.idTechPs)
    throw new Refusal(403, { Message: 'Ce compte n’est pas le vôtre.' });
  // Undefined until the first save, so each field below needs its own default. With nothing saved,
  // a person who has an e-mail address gets `MailNotificationActivated: true`, and
  // `KalyraActivated: false` with an empty date.
  const saved = state.preferences.get(person.idTechPs);
  return {
    CharteValidee: saved?.charteValidee?.Value ?? state.acceptedTerms.has(person.idTechPs),
    DematerialisationActivated: saved?.dematerialisation ?? false,
    MailNotificationActivated: saved?.notifsMail ?? person.email !== null,
    KalyraActivated: saved?.kalyra ?? false,
    KalyraDateActivation: (saved?.kalyra && state.connections.get(person.idTechPs)?.date) || '',
  };
}

function registerDevice(request: RegionRequest): null {
  const { deviceUuid, deviceModel, firebaseRegistrationId } = requireTexts(
    request,
    ...(['deviceUuid', 'deviceModel', 'firebaseRegistrationId'] as const),
  );
  const { idTechPs } = readActing(request);
  // The uuid is the key, so registering the same device again replaces its entry, owner and token
  // included, instead of adding a second one.
  request.region.state.devices.set(deviceUuid, {
    uuid: deviceUuid,
    idTechPs,
    model: deviceModel,
    token: firebaseRegistrationId,
  });
  return null;
}

function forgetDevice(request: RegionRequest): null {
  const { devices } = request.region.state;
  const device = devices.get(String(readFields(request).uuid));
  // A device is removed for its owner alone. An unknown uuid or someone else's device changes
  // nothing and gets the same null answer.
  if (device?.idTechPs === request.person.idTechPs) devices.delete(device.uuid);
  return null;
}

const INVITATION = `Bonjour,

Je vous invite à rejoindre la messagerie des professionnels de santé de la région, pour suivre ensemble nos patients.`;

/**
 * The order matters: outside the VORNE edition the position is sent as the value, so
 * 'Téléexpertise complexe' is 1.
 */
export const NIVEAUX = ['Téléexpertise simple', 'Téléexpertise complexe', 'Sans facturation'];

export const connectionAnswers: Answer[] = [
  answer('securedServices', Professionnels.operations.getInformationsPSConnecte, describePerson),
  answer('securedServices', ProfessionnelClient.operations.validateCGU, ({ person, region }) => {
    region.state.acceptedTerms.add(person.idTechPs);
    return null;
  }),
  answer('securedServices', AnnuaireZervClient.operations.addTraceConnexion, (request) => {
    const { region, person } = request;
    const { clientVersion, platform } = requireTexts(request, 'application', 'platform', 'clientVersion');
    // Overwrites the previous trace, so just the latest connection of each person is kept.
    region.state.connections.set(person.idTechPs, { date: new Date().toISOString(), clientVersion, platform });
    return null;
  }),
  legacyAnswer('securedServices', 'GET', '/api/AnnuaireZerv/GetPSPreferencesKalyra', describePreferences),
  answer('securedServices', AnnuaireZervClient.operations.mAJPreferencesPSKalyra, (request) => {
    const { preferences } = request.region.state;
    const { idTechPs } = request.person;
    // Merges the sent fields over the saved ones: a field left out keeps its value. On a first
    // save there is nothing to spread, which is harmless.
    preferences.set(idTechPs, { ...preferences.get(idTechPs), ...readFields(request) });
    return null;
  }),
  answer('securedServices', DeviceClient.operations.createDevice, registerDevice),
  answer('securedServices', DeviceClient.operations.desactivateByUuid, forgetDevice),

  legacyAnswer('securedServices', 'GET', '/api/Professionnel/GetTextConfiguration', () => ({
    InvitationInactiveColleagueTitle: 'Rejoignez-nous sur la messagerie régionale',
    InvitationInactiveColleague: INVITATION,
    invitationColleagueAbsentFromAnnuaireTitle: 'Créez votre compte sur la messagerie régionale',
    invitationColleagueAbsentFromAnnuaire: INVITATION,
  })),
  legacyAnswer('securedServices', 'GET', '/api/sollicitation/niveaux-facturation', ({ edition }) =>
    edition === 'VORNE' ? NIVEAUX : NIVEAUX.map((label, value) => ({ label, value })),
  ),
];
