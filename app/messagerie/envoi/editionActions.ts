import { type Id, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { MessagerieService } from '../boites/MessagerieService';
import { loadCurrentConversationDetail } from '../conversation/loadConversation';
import { convertWebmailMessageDocToWorkflowDoc } from '../workflow/conversions.rules';
import { ensureDocumentTravail } from '../workflow/ensureDocumentTravail';
import { updateWorkflowField } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';

// No screen uses these two actions: members are added to an open conversation with `ajoutDestinatairesConversation`.

interface Ajout {
  idConversation: Id;
  destinataires: { idTechPs: Id; libelle: string }[];
}

/** Adds members to the open conversation, in the name of the workflow's author. */
export const addDestinataires = ({ idConversation, destinataires }: Ajout) =>
  plainAction({ name: 'addDestinataires' }, async (dispatch, getState) => {
    const { auteur } = workflowSelectors.current(getState());
    const open = getState().messagerie.selectedConversation;
    if (!auteur || !isSameId(open?.idConversation, idConversation)) throw new Error('This conversation is not open.');
    const ids = (open?.listeDestinataires ?? []).flatMap(({ idTechPs }) => idTechPs ?? []);
    const names: string[] = [];
    for (const { idTechPs, libelle } of destinataires) {
      if (ids.some((id) => isSameId(id, idTechPs))) continue;
      ids.push(idTechPs);
      names.push(libelle);
    }
    const { id } = await dispatch(ensureDocumentTravail());
    const commentaire = `Ajout de ${names.join(', ')} dans la conversation`;
    await MessagerieService.addDestinataires(idConversation, auteur, id, ids, commentaire);
    await dispatch(loadCurrentConversationDetail());
  });

/** The documents of the open conversation become the workflow's attachments. */
export const copyDocFromConv = (): AppThunk => (dispatch, getState) => {
  const open = getState().messagerie.selectedConversation;
  if (!open) return;
  const documents = open.listeEchanges.flatMap(({ listeDocuments }) => listeDocuments ?? []);
  const { type } = workflowSelectors.current(getState());
  dispatch(updateWorkflowField.simple(type, 'documents', documents.map(convertWebmailMessageDocToWorkflowDoc)));
};
