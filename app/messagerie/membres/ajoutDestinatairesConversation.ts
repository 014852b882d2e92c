/*
 * The action compares the draft's recipients with the members of the open conversation and stops
 * if nobody is new. Otherwise it creates a working document holding a short notice, sends it, and
 * reloads the conversation and the list of conversations. The draft is read once at the start and
 * never written here. A failure before the sending and one during it are told apart, because only
 * the latter may have reached the server's members.
 */
import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import type { DestinataireConversation } from '@/api/conversation.types';
import { isUnanswered } from '@/core/answers';
import { _isShareDocumentToPatientFolder } from '@/core/config/featureSwitchboard';
import { isSameId } from '@/core/ids';
import { plainAction, ShownError } from '@/core/store/plainAction';
import { loadConversations } from '../boites/inboxActions';
import type { DestinataireBrouillon } from '../brouillon/brouillon.types';
import { isLocalConversation, toDocumentTravail } from '../brouillon/documentTravail.rules';
import { DocumentTravailService } from '../brouillon/DocumentTravailService';
import { envoiMessageSlice } from '../brouillon/envoiMessageSlice';
import { loadConversationDetail, loadCurrentConversationDetail } from '../conversation/loadConversation';
import { getOpening } from '../conversation/opening';
import { getNameLine } from '../conversation/people';
import { NOT_SENT, PERHAPS_SENT } from '../brouillon/brouillon.rules';

/**
 * Either the identifier or the address is enough to recognise a member. An empty address is ruled
 * out first: otherwise a member and a newcomer who both have null there would count as the same
 * person.
 */
const isMembre = (ps: DestinataireBrouillon, membres: DestinataireConversation[]) =>
  ps.forceSelected ||
  membres.some(({ idTechPs, email }) => isSameId(idTechPs, getIdTechPs(ps)) || (Boolean(email) && email === ps.email));

/**
 * Adds the chosen people to the open conversation. The server does so when a message is addressed to them: it gets a
 * working document of its own, so that the message in the composer is neither sent nor lost.
 */
export const ajoutDestinatairesConversation = () =>
  plainAction({ name: 'ajoutDestinatairesConversation', failure: NOT_SENT }, async (dispatch, getState) => {
    // Read before the first wait: the screen closes while the requests run, and the draft then
    // loses the ticked people.
    const state = getState();
    const opening = getOpening();
    const { selectedConversation: open } = state.messagerie;
    const { idConversation, destinataires, typeMessagerie } = state.envoiMessage;
    const { idTechPsIdentifie: account } = state.userConnectionInfos;
    // The draft must belong to the open conversation, or the people chosen for one would be added
    // to another.
    if (!open || isLocalConversation(idConversation) || !isSameId(idConversation, open.idConversation)) return;
    const added = destinataires.filter((ps) => !isMembre(ps, open.listeDestinataires ?? []));
    if (added.length === 0) return;

    const names = added.map(({ libelle, prenom, nom }) => getNameLine({ libelle, prenom, nom }));
    // Starting from the initial state keeps the typed text, files and answered message out of the
    // notice. The recipients are the whole list, not just the newcomers, who are named in the text
    // alone.
    const notice = {
      ...envoiMessageSlice.getInitialState(),
      idConversation,
      destinataires,
      typeMessagerie,
      estPartage: _isShareDocumentToPatientFolder(),
      commentaire: `** Ajout de ${names.join(', ')} dans la conversation **`,
    };
    // The notice replaces the draft in a copy of the state, so the store and the composer don't
    // change.
    const created = await DocumentTravailService.createDocumentTravail(
      toDocumentTravail({ ...state, envoiMessage: notice }),
      account,
    );
    if (!created?.Id) throw new Error('The server gives the document no identifier.');
    // This handler covers the sending alone. If the creation fails, nobody can have been added,
    // and its error goes on unchanged.
    const reached = await DocumentTravailService.send(created.Id, typeMessagerie, account).catch((cause: unknown) => {
      // Perhaps they are members all the same: the next addition must know.
      if (opening?.isCurrent()) {
        void dispatch(loadConversationDetail(open, { isQuiet: true }));
      }
      // Without an answer the message may have arrived, so the user is told so. A refusal by the
      // server keeps its own cause.
      throw isUnanswered(cause) ? new ShownError(PERHAPS_SENT, { cause }) : cause;
    });
    if (!reached?.idConversation) throw new Error('The server does not say where the message went.');

    // The detail is reloaded only if the user is still in this conversation, but the list changes
    // wherever he is now.
    if (opening?.isCurrent()) void dispatch(loadCurrentConversationDetail());
    void dispatch(loadConversations());
  });
