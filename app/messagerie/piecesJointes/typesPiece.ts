import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import { logError } from '@/platform/log';
import type { RootState } from '@/shell/store/RootState';
import { FichierTravailService } from './FichierTravailService';
import type { TypePiece } from './piecesJointes.types';

const RECENTS = 'Recents';

const generate = createAsyncActionGenerator('conversation');

export const documentsSelectors = { typesPiece: ({ conversation }: RootState) => conversation.typesPiece };

/** Loads the types of medical documents, by category and name. Those used lately come first. */
export const getTypesPiece = generate<void, { types: TypePiece[] }>('get-types-piece', async () => {
  try {
    const types = (await FichierTravailService.getAllTypesPieces()) ?? [];
    const sorted = [...types]
      .sort(
        (one, other) => (one.categorie ?? '').localeCompare(other.categorie ?? '') || one.nom.localeCompare(other.nom),
      )
      .map(({ id, nom, categorie }) => ({ id, libelle: nom, categorie }));
    const isRecent = ({ categorie }: TypePiece) => categorie === RECENTS;
    return { types: [...sorted.filter(isRecent), ...sorted.filter((type) => !isRecent(type))] };
  } catch (error) {
    logError('Erreur getTypesPiece', error);
    throw error;
  }
});
