import type { AccountId } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const NomenclatureClient = defineClient({
  getAllProfessions: operation<() => unknown>('GET', '/api/Nomenclature/GetAllProfessions'),
  getAllSpecialites: operation<() => unknown>('GET', '/api/Nomenclature/GetAllSpecialites'),
  getListeCitiesFromSearch: operation<(label: string, cP: string, exact: boolean) => unknown>(
    'GET',
    '/api/Nomenclature/GetListeCitiesFromSearch',
    'label cP exact',
  ),
  getListCoordonneesGPSByIdTechPs: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Nomenclature/GetListCoordonneesGPSByIdTechPs',
    ':body',
  ),
  getAllCategoriesPiece: operation<(idTechPsIdentifie: AccountId) => unknown>(
    'GET',
    '/api/Nomenclature/GetAllCategoriesPiece',
    'idTechPsIdentifie',
  ),
  getAllTypesPiece: operation<(idTechPsIdentifie: AccountId) => unknown>(
    'GET',
    '/api/Nomenclature/GetAllTypesPiece',
    'idTechPsIdentifie',
  ),
  getAllAppliquettes: operation<() => unknown>('GET', '/api/Nomenclature/GetAllAppliquettes'),
  getAllPays: operation<() => unknown>('GET', '/api/Nomenclature/GetAllPays'),
  getListeCountriesFromSearch: operation<(label: string, exact: boolean) => unknown>(
    'GET',
    '/api/Nomenclature/GetListeCountriesFromSearch',
    'label exact',
  ),
  getWidgetList: operation<(artefactId: string, includeDynamic: boolean) => unknown>(
    'GET',
    '/api/Nomenclature/GetWidgetList',
    'artefactId includeDynamic',
  ),
});
