import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { isSollicitation } from '@/core/workflowTypes';
import { isLeaving } from '../brouillon/brouillon.rules';
import type { Brouillon } from '../brouillon/brouillon.types';
import { getCreationType } from '../brouillon/documentTravail.rules';
import { setImportance } from '../brouillon/envoiMessageSlice';
import {
  addPhotosToMessage,
  deleteFichierTravail,
  deletePieceJointeMss,
  deleteTypePiece,
} from '../brouillon/fichiersActions';
import { Composer } from '../composer/Composer';
import { addFiles, sendCommentaire, setCommentaireMessage } from './composerActions';
import { endUploads } from '../brouillon/holdBrouillon';
import type { PieceJointe } from '../composer/PieceJointeChips';
import { Reponse } from '../composer/Reponse';

/** The composer for the open conversation's draft. Without `canWrite` its text can only be copied. */
export function NouveauMessageConversation({ canWrite = true }: { canWrite?: boolean }) {
  const dispatch = useCommonDispatch();
  const brouillon = useCommonSelector(({ envoiMessage }) => envoiMessage);
  const { idBrouillon, owner, commentaire, mentions, repondreAEchange, docIsFetching } = brouillon;
  const membres = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.listeDestinataires);
  const beginsRequest = useCommonSelector((state) => isSollicitation(getCreationType(state)));
  const isSending = isLeaving(brouillon);

  const listPiecesJointes = ({ typePiece, fichiersTravail, piecesJointesTransfertList }: Brouillon): PieceJointe[] => [
    ...(typePiece
      ? [
          {
            key: 'typePiece',
            nom: typePiece.nom,
            isSaved: Boolean(typePiece.id),
            onRemove: () => dispatch(deleteTypePiece()),
          },
        ]
      : fichiersTravail.map((fichier) => ({
          key: `fichier ${fichier.Id ?? fichier.idTemp}`,
          nom: fichier.NomFichierTravail,
          isSaved: Boolean(fichier.Id),
          onRemove: () => dispatch(deleteFichierTravail(fichier)),
        }))),
    ...(piecesJointesTransfertList ?? []).map((piece) => ({
      key: `piece ${piece.IdLocalDoc}`,
      nom: piece.nomDocument ?? '',
      isSaved: Boolean(piece.IdLocalDoc),
      onRemove: () => dispatch(deletePieceJointeMss(piece)),
    })),
  ];

  return (
    <Composer
      texte={{ idMessage: idBrouillon, owner, commentaire, mentions }}
      onKeepTexte={(idMessage, texte) => dispatch(setCommentaireMessage(idMessage, texte))}
      membres={membres}
      importance={beginsRequest ? undefined : brouillon.importance}
      onChooseImportance={(importance) => dispatch(setImportance(importance))}
      piecesJointes={listPiecesJointes(brouillon)}
      onGiveUpFile={docIsFetching ? () => dispatch(endUploads()) : undefined}
      onAddPieceJointe={(source) => void dispatch(source === 'files' ? addFiles() : addPhotosToMessage(source))}
      isSending={isSending}
      canAttach={canWrite}
      canSend={canWrite ? undefined : false}
      onSend={() => void dispatch(sendCommentaire())}
      quote={
        repondreAEchange &&
        !isSending && <Reponse repondreAEchange={repondreAEchange} usersForMentions={repondreAEchange.mentions} />
      }
    />
  );
}
