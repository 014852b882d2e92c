import { Api } from '@/api/legacy/Api';
import type { Widget } from '@/auth/portail/portailSlice';
import { getAppConfig } from '@/core/config/appConfig';
import type { AccountId } from '@/core/ids';
import { ProfessionnelsService } from '../presence/ProfessionnelsService';
import {
  buildProfessions,
  buildTypesPiecesTree,
  type CategoriePiece,
  type Profession,
  type ProfessionEntry,
  type Specialite,
  type TypePiece,
  type TypePieceNode,
} from './nomenclature.rules';

const { baseAddress, servicesEndpoint } = getAppConfig();
const BASE = baseAddress.securedServices + servicesEndpoint.nomenclatureService;

/** Answers that don't change while the app runs. */
const cache = new Map<string, Promise<unknown[]>>();

/** Asks once and keeps the answer. A failure isn't kept: the next call asks again. */
async function once<Entry>(key: string, ask: () => Promise<Entry[] | undefined>): Promise<Entry[]> {
  const kept = cache.get(key);
  if (kept) return kept as Promise<Entry[]>;
  const asked = ask().then((answer) => {
    if (!Array.isArray(answer)) throw new Error(`${key} answers no list.`);
    return answer;
  });
  cache.set(key, asked);
  try {
    return await asked;
  } catch (error) {
    cache.delete(key);
    throw error;
  }
}

const readOnce = <Entry>(name: string) => once(name, () => Api.get<Entry[]>(BASE, name));

/** The reference lists of the messaging back end. Errors are thrown to the caller. */
export class NomenclatureService {
  static getListeCategoriesPieces() {
    return readOnce<CategoriePiece>('GetAllCategoriesPiece');
  }

  static getListeTypesPieces() {
    return readOnce<TypePiece>('GetAllTypesPiece');
  }

  /** The document types to choose from, with those that the account has used lately. */
  static buildTreeCategorieAndTypesPieces(idTechPsIdentifie: AccountId): Promise<TypePieceNode[]> {
    return once(`types of ${idTechPsIdentifie}`, async () => {
      const [categories, types, recents] = await Promise.all([
        NomenclatureService.getListeCategoriesPieces(),
        NomenclatureService.getListeTypesPieces(),
        ProfessionnelsService.getTypesPiecesRecents(idTechPsIdentifie),
      ]);
      return buildTypesPiecesTree(categories, types, recents ?? []);
    });
  }

  static getAllProfessions() {
    return readOnce<Profession>('GetAllProfessions');
  }

  static getAllSpecialites() {
    return readOnce<Specialite>('GetAllSpecialites');
  }

  static GetAllPays() {
    return readOnce<unknown>('GetAllPays');
  }

  static async initProfessionsTree(filterMorales?: boolean | null): Promise<ProfessionEntry[]> {
    const [professions, specialites] = await Promise.all([
      NomenclatureService.getAllProfessions(),
      NomenclatureService.getAllSpecialites(),
    ]);
    return buildProfessions(professions, specialites, filterMorales);
  }

  static getListeCitiesFromSearch(label: string, CP: string, exact: boolean) {
    return Api.get<unknown[]>(BASE, 'GetListeCitiesFromSearch', { label, CP, exact });
  }

  /** The tiles of the portal. */
  static GetAllAppliquettes() {
    return Api.get<Widget[]>(BASE, 'GetAllAppliquettes');
  }
}
