import type {
  ConversationDetail,
  ConversationDocument,
  ConversationLight,
  DestinataireConversation,
} from '@/api/conversation.types';
import { isVorne } from '@/core/config/featureSwitchboard';
import { enumTypeConv } from '@/core/conversationTypes';
import { FilterDateTimePatient } from '@/core/dates';
import { showToast } from '@/core/GenericFunctions';
import { extractInsFromMail } from '@/core/helpers/emails';
import { asAccount, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import type { LocalFile } from '@/platform/files';
import type { RootState } from '@/shell/store/RootState';
import { escapeHtml } from '@/ui/html/escapeHtml';
import { getInfoPs } from '../boites/infoPs';
import { MessagerieService } from '../boites/MessagerieService';
import { DETAIL_FAILURE } from '../conversation/loadConversation';
import { getEmail } from '../conversation/people';
import { addExistingFichierTravail, createFichierTravail } from '../workflow/addFichiers';
import { convertDestReduitToWorkflowDest } from '../workflow/conversions.rules';
import type { Workflow } from '../workflow/workflow.types';
import { startWorkflow } from '../workflow/workflowActions';
import {
  getAddressees,
  getObjetReponse,
  getPatientOf,
  quoteMail,
  toExistingPiece,
  type TypeReponse,
} from './reponse.rules';

type Start = AppThunk<Promise<void>>;

/**
 * Starts a secure mail to the people who have an address, and names the others. Gives false if the user keeps the
 * message that he is writing.
 */
const startMail =
  (people: DestinataireConversation[], preset: Workflow): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const addressees = people.map((one) => convertDestReduitToWorkflowDest({ ...one, email: getEmail(one) }));
    const destinataires = addressees.filter(({ email }) => email);
    if (!(await dispatch(startWorkflow({ ...preset, type: 'create-mss', destinataires })))) return false;
    const leftOut = addressees.filter(({ email }) => !email).map(({ libelle }) => libelle);
    if (leftOut.length > 0) {
      showToast(`Faute d’adresse MSSanté, la réponse ne sera pas envoyée à : ${leftOut.join(', ')}.`);
    }
    return true;
  };

/** Answers or forwards the open secure mail. */
export const repondreA =
  (choice: TypeReponse): Start =>
  async (dispatch, getState) => {
    const mail = getState().messagerie.selectedConversation;
    if (!mail) return;
    const first = mail.listeEchanges.at(0);
    const preset = {
      auteur: mail.idTechPsDelegant,
      objet: getObjetReponse(mail.sujet, choice),
      message: quoteMail(first),
    };

    if (mail.type === 'MSSPatient') {
      const ins = extractInsFromMail(mail.adresseMSSPatient ?? '');
      if (!(await dispatch(startWorkflow({ type: 'create-mss-patient', ins, ...preset })))) return;
    } else {
      const people = {
        Repondre: getAddressees(first?.auteur, mail.listeDestinataires, [getInfoPs(getState(), mail.idTechPsDelegant)]),
        RepondreATous: mail.listeDestinataires ?? [],
        Transferer: [],
      };
      if (!(await dispatch(startMail(people[choice], preset)))) return;
    }
    if (choice !== 'Transferer') return;
    const documents = mail.listeEchanges.flatMap(({ listeDocuments }) => listeDocuments ?? []);
    await Promise.all(documents.map((document) => dispatch(addExistingFichierTravail(toExistingPiece(document)))));
  };

interface ReponseACourrier {
  /** A text with the placeholders "{document_libelle}" and "{document_date}". */
  messageResponse: string;
  doc: ConversationDocument;
  light: ConversationLight;
}

/** Loads a conversation with all its messages, without marking it as read. */
const loadWhole = (light: ConversationLight) =>
  plainAction({ name: 'loadWhole', failure: DETAIL_FAILURE, isBusy: true }, async (_dispatch, getState) => {
    const infoPs = getInfoPs(getState(), light.idTechPsDelegant);
    const detail = await MessagerieService.getDetailConversation(infoPs, light, false, 0, null, true);
    if (!detail) throw new Error('The server knows no such conversation.');
    return detail;
  });

/**
 * Answers whoever sent a document: in VORNE by secure mail, elsewhere by a conversation to which the document is
 * attached. A row names only the author of the newest message: he is answered only if no message holds the document.
 */
export const repondreACourrierWithMSS =
  ({ messageResponse, doc, light }: ReponseACourrier): Start =>
  async (dispatch, getState) => {
    const connection = visitConnection();
    const loaded = await dispatch(loadWhole(light));
    if (!loaded.ok || !connection.isCurrent()) return;
    const { listeEchanges, listeDestinataires } = loaded.value;

    const { idTechPs, listeDelegants } = getState().userConnectionInfos;
    const delegant = listeDelegants.find((one) => isSameId(one.idTechPs, light.idTechPsDelegant) && one.emailMSS);
    const libelle = isVorne ? escapeHtml(doc.nomDocument ?? '') : (doc.nomDocument ?? '');
    const auteur = delegant?.idTechPs ?? asAccount(idTechPs) ?? undefined;
    const preset = {
      auteur,
      message: messageResponse
        .replace('{document_date}', FilterDateTimePatient(doc.date))
        .replace('{document_libelle}', () => libelle),
    };
    const sent = listeEchanges.find(({ listeDocuments }) =>
      listeDocuments?.some(({ idLocalDoc }) => isSameId(idLocalDoc, doc.idLocalDoc)),
    );
    const own = [light.idTechPsDelegant, auteur].flatMap((account) => (account ? getInfoPs(getState(), account) : []));
    // Only a mail names people by their secure address: elsewhere `email` is an ordinary one.
    const isMail = light.type === enumTypeConv.MSS || light.type === enumTypeConv.MSSPatient;
    const people = getAddressees(sent ? sent.auteur : light.dernierAuteur, listeDestinataires, own).map((one) => ({
      ...one,
      email: one.emailMSS || (isMail ? one.email : null),
    }));
    if (isVorne) return void (await dispatch(startMail(people, preset)));

    // A conversation can only have accounts as members: a person who is just an address would get nothing.
    const destinataires = people.filter((one) => one.idTechPs).map(convertDestReduitToWorkflowDest);
    const isStarted = await dispatch(startWorkflow({ ...preset, type: 'create-conversation', destinataires }));
    if (isStarted) await dispatch(addExistingFichierTravail(toExistingPiece(doc)));
  };

interface DocumentOfConversation {
  conversation: ConversationLight | ConversationDetail;
  doc: ConversationDocument;
}

/** Starts a letter with a document of a conversation, for the same patient and from the same account. */
const forwardWith =
  (getPreset: (conversation: DocumentOfConversation['conversation'], state: RootState) => Workflow) =>
  ({ conversation, doc }: DocumentOfConversation): Start =>
  async (dispatch, getState) => {
    const preset = { auteur: conversation.idTechPsDelegant, patient: getPatientOf(conversation) };
    const start = startWorkflow({ ...preset, ...getPreset(conversation, getState()), type: 'create-courrier-ps' });
    if (await dispatch(start)) await dispatch(addExistingFichierTravail(toExistingPiece(doc)));
  };

export const transfererDocument = forwardWith(() => ({}));

export const sendDocumentToLogicielMetier = forwardWith((_conversation, state) => ({
  share: {
    // Without its box on the screen, nobody would see that the document also goes to the patient's record.
    toPatientFolder: Boolean(getConfigurationFrontSelector(state)?.documents?.shareToPatientFolder),
    toPsSoftware: true,
  },
}));

export const sendDocumentToPatientFolder = forwardWith(({ idTechPsDelegant }) => ({
  destinataires: [{ libelle: '', idTechPs: idTechPsDelegant, email: '' }],
  hide: ['destinataires', 'toPsSoftware'],
  share: { toPatientFolder: true },
}));

/**
 * Starts a secure mail with documents of a patient's record, which are already on the device. Gives false if the user
 * keeps the message that he was writing.
 */
export const transfererMSSDocumentFromNimbra =
  ({ objet, documents }: { objet: string; documents: LocalFile[] }): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isStarted = await dispatch(startWorkflow({ type: 'create-mss', objet }));
    if (isStarted) void dispatch(createFichierTravail(documents));
    return isStarted;
  };
