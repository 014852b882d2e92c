import type { kalyraApis_V2, kalyraApisPublic_V2 } from '../ApiFactory';
import { ACCOUNT, BODY, Body, FILE, OWN } from './notation';
import type { CasesOf } from './notation';

// prettier-ignore
export const kalyraApis_V2Cases: CasesOf<typeof kalyraApis_V2> = {
  config: {
    base: 'securedServices',
    lines: [
      ['getAllTypesPieces', [], 'GET /api/v2/configs/types-pieces', '200 JSON'],
    ],
  },
  conversation: {
    base: 'securedServices',
    lines: [
      ['getConversations', [new Body({ infoPsCibles: [{ idTechPs: ACCOUNT }] })], 'POST /api/v2/conversations', '200 JSON'],
      ['getDetailConversation', [ACCOUNT, 'conv/2', 'Chat', 'cabinet@mss.example', 'Courrier', true, 15, 3, 'a&b = é'], 'GET /api/v2/conversations/Chat/conv%2F2?idTechPsIdentifie=compte&emailMssPsIdentifie=cabinet%40mss.example&type=Courrier&marquerCommeLu=true&pageSize=15&pageIndex=3&search=a%26b%20%3D%20%C3%A9', '200 JSON'],
      ['getDetailConversation', [ACCOUNT, 'conv/2', 'Chat'], 'GET /api/v2/conversations/Chat/conv%2F2?idTechPsIdentifie=compte', '200 JSON'],
      ['getListeDocumentsByConversationId', [ACCOUNT, 'conv/2', 'Courrier', 'cabinet@mss.example', 'Chat'], 'GET /api/v2/conversations/Chat/conv%2F2/documents?idTechPsIdentifie=compte&type=Courrier&emailMssPsIdentifie=cabinet%40mss.example', '200 JSON'],
      ['getListeDocumentsByConversationId', [ACCOUNT, 'conv/2', 'Courrier'], 'GET /api/v2/conversations/conv%2F2/documents?idTechPsIdentifie=compte&type=Courrier', '200 JSON'],
      ['countConversationNonLues', [new Body([{ idTechPs: ACCOUNT }])], 'POST /api/v2/conversations/non-lues/count', '200 JSON'],
      ['addMessageToConversation', ['conv/2', 'Chat', BODY], 'POST /api/v2/conversations/Chat/conv%2F2/add-message', '201 JSON'],
      ['leaveConversation', ['conv/2', 'Chat', new Body({ idTechPsCible: ACCOUNT })], 'POST /api/v2/conversations/Chat/conv%2F2/quitter', 'none'],
      ['startVisio', ['conv/2', 'Chat', new Body({ infoPsIdentifie: { idTechPs: ACCOUNT } })], 'POST /api/v2/conversations/Chat/conv%2F2/start-visio', '200 text'],
      ['updateStatusConversation', ['conv/2', 'Chat', new Body({ infoPsIdentifie: { idTechPs: ACCOUNT }, idTechPsCible: ACCOUNT })], 'PUT /api/v2/conversations/Chat/conv%2F2/status', 'none'],
      ['getConversationFromContext', [ACCOUNT, 'conv/2', 'Chat', 'cabinet@mss.example', 'Courrier', true, 15, 3, 'a&b = é'], 'GET /api/v2/conversations/Chat/conv%2F2/full?idTechPsIdentifie=compte&emailMssPsIdentifie=cabinet%40mss.example&type=Courrier&marquerCommeLu=true&pageSize=15&pageIndex=3&search=a%26b%20%3D%20%C3%A9', '200 JSON'],
      ['getConversationFromContext', [ACCOUNT, 'conv/2', 'Chat'], 'GET /api/v2/conversations/Chat/conv%2F2/full?idTechPsIdentifie=compte', '200 JSON'],
      ['getMessages', ['conv/2', 'Chat', ACCOUNT, 3, 15], 'GET /api/v2/conversations/Chat/conv%2F2/message/3?idTechPsIdentifie=compte&pageSize=15', '200 JSON'],
      ['updateStatusConversations', [BODY], 'PATCH /api/v2/conversations/status', 'none'],
      ['downloadTeleExpertiseReport', [['ps-9', 'ps-10']], 'GET /api/v2/conversations/teleexpertise-report?idsTechPsList=ps-9&idsTechPsList=ps-10', 'file as application/json'],
      ['addDestinataires', ['conv/2', 'Chat', new Body({ idTechPsIdentifie: ACCOUNT })], 'PATCH /api/v2/conversations/Chat/conv%2F2/destinataires', 'none'],
      ['updateReaction', ['ech/48', 'conv/2', 'ajouter', BODY], 'PUT /api/v2/conversations/conv%2F2/ech%2F48/reaction/ajouter', 'none'],
    ],
  },
  document: {
    base: 'securedServices',
    lines: [
      ['getManyConversationsDocuments', [new Body([{ IdTechPsDelegant: ACCOUNT }])], 'POST /api/v2/documents/conversations', '200 JSON'],
      ['getManyDocsWithSameFormat', [BODY], 'POST /api/v2/documents', '200 JSON'],
    ],
  },
  fichierTravail: {
    base: 'securedServices',
    lines: [
      ['createFichierTravail', ['doc-17', 'Chat', 'type-24', 'local-20', 'ets-25', FILE], 'POST /api/v2/fichiers-travail?idDocumentTravail=doc-17&source=Chat&idType=type-24&idLocalDoc=local-20&idEts=ets-25', '201 text'],
      ['createFichierTravail', ['doc-17', 'Chat', undefined, undefined, undefined, FILE], 'POST /api/v2/fichiers-travail?idDocumentTravail=doc-17&source=Chat', '201 text'],
      ['createFichierTravailWithExistingPiece', [BODY], 'POST /api/v2/fichiers-travail/existing', '201 text'],
      ['updateFichierTravailType', ['Chat', 'fichier/23', new Body(24)], 'PUT /api/v2/fichiers-travail/Chat/fichier%2F23/type', 'none'],
      ['updateFichierTravailDate', ['Chat', 'fichier/23', new Body('2026-02-03')], 'PUT /api/v2/fichiers-travail/Chat/fichier%2F23/date', 'none'],
      ['deleteFichierTravail', ['fichier/23', 'Chat'], 'DELETE /api/v2/fichiers-travail/Chat/fichier%2F23', 'none'],
    ],
  },
  mail: {
    base: 'securedServices',
    lines: [
      ['getMails', [new Body({ infoPsCibles: [{ idTechPs: ACCOUNT }] })], 'POST /api/v2/mails', '200 JSON'],
      ['updateMail', ['conv/2', 'Chat', new Body({ infoPsIdentifie: { idTechPs: ACCOUNT }, idTechPsCible: ACCOUNT })], 'PUT /api/v2/mails/Chat/conv%2F2/status', 'none'],
      ['updateMails', [BODY], 'PATCH /api/v2/mails/status', 'none'],
      ['countMailNonLus', [new Body([{ idTechPs: ACCOUNT }])], 'POST /api/v2/mails/non-lus/count', '200 JSON'],
    ],
  },
  patient: {
    base: 'securedServices',
    lines: [
      ['getPatientsParPS', [ACCOUNT], 'GET /api/v2/patients?idTechPsCible=compte', '200 JSON'],
      ['verifyQslAccount', ['ippr-5'], 'GET /api/v2/patients/ippr-5/qsl-account', '200 JSON'],
    ],
  },
  professionnel: {
    base: 'securedServices',
    lines: [
      ['getFileActive', ['ps-6'], 'GET /api/v2/professionnels/ps-6/file-active', '200 JSON'],
      ['updateFileActiveStatus', ['ps-6', BODY], 'PUT /api/v2/professionnels/ps-6/file-active', 'none'],
      ['getInformationsPSConnecte', [], 'GET /api/v2/professionnels/connecte', '200 JSON'],
      ['setAbsence', [OWN, BODY], 'PUT /api/v2/professionnels/moi/absence', 'none'],
      ['removeAbsence', [OWN], 'DELETE /api/v2/professionnels/moi/absence', 'none'],
      ['getByIdTech', ['ps-6'], 'GET /api/v2/professionnels/ps-6', '200 JSON'],
    ],
  },
  sollicitation: {
    base: 'securedServices',
    lines: [
      ['syntheseConversationTLE', [new Body({ idTechPsIdentifie: ACCOUNT })], 'POST /api/v2/sollicitations/synthese', 'none'],
      ['startSollicitation', [new Body({ idTechPsDelegant: ACCOUNT })], 'PUT /api/v2/sollicitations/start/sollicitation', 'none'],
      ['setEtatSollicitation', ['conv/2', 'Cloturee', new Body({ idTechPsIdentifie: ACCOUNT })], 'PUT /api/v2/sollicitations/conversation/conv%2F2/Cloturee', '200 text'],
    ],
  },
  visio: {
    base: 'securedServices',
    lines: [
      ['startVisio2', ['conv/2', 'Chat', new Body({ infoPsIdentifie: { idTechPs: ACCOUNT } })], 'POST /api/v2/visio/Chat/conv%2F2/start-visio', '200 text'],
      ['closeVisio', ['salle 43'], 'PUT /api/v2/visio/close?code=salle%2043', 'none'],
      ['keepAlive', [new Body({ idTechPsIdentifie: ACCOUNT })], 'POST /api/v2/visio/KeepAlive', '200 text'],
      ['getInfosVisio', ['salle 7'], 'GET /api/v2/visio/GetInfosVisio?roomName=salle%207', '200 JSON'],
      ['checkJwtToken', [BODY], 'POST /api/v2/visio/token/check', '200 JSON', '401 Unauthorized'],
    ],
  },
  workflow: {
    base: 'securedServices',
    lines: [
      ['initDocumentTravail', ['Courrier'], 'POST /api/v2/workflows/init/Courrier/document-travail', '201 JSON'],
      ['initSollicitationFormulaire', [new Body({ idTechPsAuteur: ACCOUNT })], 'POST /api/v2/workflows/init/sollicitation', '201 JSON'],
      ['sendCreateConversation', [new Body({ idTechPsAuteur: ACCOUNT })], 'POST /api/v2/workflows/create/conversation', '201 JSON'],
      ['sendCreateMssPatient', [new Body({ idTechPsAuteur: ACCOUNT })], 'POST /api/v2/workflows/create/mss-patient', '201 JSON'],
      ['sendCreateMss', [new Body({ idTechPsAuteur: ACCOUNT })], 'POST /api/v2/workflows/create/mss', '201 JSON'],
      ['sendCreateCourrier', [new Body({ idTechPsAuteur: ACCOUNT })], 'POST /api/v2/workflows/create/courrier', '201 JSON'],
      ['sendCreateSollicitation', [new Body({ idTechPsAuteur: ACCOUNT })], 'POST /api/v2/workflows/create/sollicitation', '201 JSON'],
      ['sendMessage', [new Body({ idTechPsAuteur: ACCOUNT })], 'POST /api/v2/workflows/create/message', '201 JSON'],
    ],
  },
};

// prettier-ignore
export const kalyraApisPublic_V2Cases: CasesOf<typeof kalyraApisPublic_V2> = {
  config: {
    base: 'publicServices',
    lines: [
      ['getConfigurationFront', [], 'GET /api/v2/configs/front', '200 JSON as text/plain'],
      ['getConfigurationMobile', [], 'GET /api/v2/configs/mobile', '200 JSON as text/plain'],
      ['getConfigurationBureau', [], 'GET /api/v2/configs/bureau', '200 JSON as text/plain'],
      ['getFeaturesConfigurationsMobile', [], 'GET /api/v2/configs/GetFeaturesConfigurationsMobile', '200 JSON as text/plain'],
    ],
  },
};
