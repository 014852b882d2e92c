import { StyleSheet } from 'react-native';

import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import { generateLabelForPS } from '@/annuaire/nomenclature/generateLabelForPS';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { AppThunk } from '@/core/store/storeReference';
import { BORDER_GREY, WHITE } from '@/ui/styles/shared';
import { Composer } from '../composer/Composer';
import type { Texte } from '../composer/useTexteMessage';
import { pickAndSelectDocuments, pickAndSelectPhotos } from '../workflow/addFichiers';
import { deleteFichier } from '../workflow/changeFichiers';
import { isMailType } from '../workflow/workflow.rules';
import type { WorkflowDestinataire, WorkflowDocument } from '../workflow/workflow.types';
import { updateWorkflowField } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { setTexte } from '../workflow/workflowSlice';
import { useWorkflow } from './useWorkflow';

/** Stores the typed text, unless another message has been started since. */
const keepTexte =
  (idWorkflow: string, { commentaire, mentions }: Texte): AppThunk =>
  (dispatch, getState) => {
    const workflow = workflowSelectors.current(getState());
    if (workflow.idWorkflow === idWorkflow) dispatch(setTexte({ message: commentaire, mentions }));
  };

/** Whether two lists of attachments look the same. Their progress isn't shown, so it must not cause a render. */
const lookAlike = (before: WorkflowDocument[] = [], now: WorkflowDocument[] = []) =>
  before.length === now.length &&
  before.every(({ idTemp, status }, index) => idTemp === now[index].idTemp && status === now[index].status);

const toMembre = (destinataire: WorkflowDestinataire) => {
  const { nom, prenom } = destinataire;
  return {
    idTechPs: getIdTechPs(destinataire),
    libelle: generateLabelForPS(destinataire).nomPrenom.trim(),
    nom,
    prenom,
  };
};

/** The composer of the message being created. */
export function NouveauMessage({ submitAction }: { submitAction: () => void }) {
  const dispatch = useCommonDispatch();
  const type = useWorkflow('type');
  const idMessage = useWorkflow('idWorkflow') ?? '';
  const commentaire = useWorkflow('message') ?? '';
  const mentions = useWorkflow('mentions') ?? [];
  const importance = useWorkflow('importance') ?? 'Normale';
  const membres = useWorkflow('destinataires')?.map(toMembre) ?? [];
  const isValid = Boolean(useWorkflow('valide'));
  const isSending = useWorkflow('sendStatus') === 'pending';
  const documents = useCommonSelector((state) => workflowSelectors.current(state).documents, lookAlike) ?? [];

  return (
    <Composer
      texte={{ idMessage, owner: null, commentaire, mentions }}
      onKeepTexte={(idWorkflow, texte) => dispatch(keepTexte(idWorkflow, texte))}
      isMail={isMailType(type)}
      membres={membres}
      importance={importance}
      onChooseImportance={(chosen) =>
        dispatch(updateWorkflowField.simple(type, 'importance', chosen === importance ? 'Normale' : chosen))
      }
      piecesJointes={documents.map(({ idTemp, libelle, id }) => ({
        key: idTemp,
        nom: libelle,
        isSaved: Boolean(id),
        onRemove: () => void dispatch(deleteFichier(idTemp)),
      }))}
      canAttach={documents.every(({ status }) => status !== 'pending')}
      onAddPieceJointe={(source) =>
        void dispatch(source === 'files' ? pickAndSelectDocuments() : pickAndSelectPhotos(source))
      }
      isSending={isSending}
      canSend={isValid}
      onSend={submitAction}
      style={styles.composer}
    />
  );
}

const styles = StyleSheet.create({
  composer: { borderTopWidth: 1, borderTopColor: BORDER_GREY, backgroundColor: WHITE },
});
