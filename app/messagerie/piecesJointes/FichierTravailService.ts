import { kalyraApis_V2 } from '@/api/ApiFactory';
import type { RequestOptions } from '@/api/engine/client';
import type { UploadFile } from '@/api/engine/fileForm/types';
import { Api } from '@/api/legacy/Api';
import type { PieceExistante } from '@/api/v2/FichierTravailClient';
import type { DocumentTravailRef } from '@/api/v2/WorkflowClient.types';
import { getAppConfig } from '@/core/config/appConfig';
import type { AccountId, Id } from '@/core/ids';
import type { FichierTravail } from './piecesJointes.types';

const { baseAddress, servicesEndpoint } = getAppConfig();
const SERVICE = baseAddress.securedServices + servicesEndpoint.fichierTravailService;

const toSent = ({ size: _size, idTemp: _idTemp, ...fichier }: FichierTravail) => fichier;

/** The attachments of working documents. Errors are thrown to the caller. */
export class FichierTravailService {
  /** Uploads a file from its place on the device, and gives its identifier. */
  static send({ id, source }: DocumentTravailRef, file: UploadFile, options?: RequestOptions) {
    const { fichierTravail } = kalyraApis_V2;
    return fichierTravail.createFichierTravail(id, source, undefined, undefined, undefined, file, options);
  }

  /** Attaches a document that the server holds already, and gives the identifier of the new file. */
  static sendExistingFichier(
    { id, source }: DocumentTravailRef,
    piece: Omit<PieceExistante, 'idDocumentTravail' | 'source'>,
    options?: RequestOptions,
  ) {
    const request = { idDocumentTravail: id, source, ...piece };
    return kalyraApis_V2.fichierTravail.createFichierTravailWithExistingPiece(request, options);
  }

  static updateType(source: Id, { id }: { id: Id }, idType: Id) {
    return kalyraApis_V2.fichierTravail.updateFichierTravailType(source, id, idType);
  }

  static updateDate(source: Id, { id }: { id: Id }, date: string) {
    return kalyraApis_V2.fichierTravail.updateFichierTravailDate(source, id, date);
  }

  static delete(idFichierTravail: Id, source: Id) {
    return kalyraApis_V2.fichierTravail.deleteFichierTravail(idFichierTravail, source);
  }

  static getAllTypesPieces() {
    return kalyraApis_V2.config.getAllTypesPieces();
  }

  /** Gives the identifier of the new file. */
  static createFichierTravail(
    fichier: FichierTravail,
    typeMessagerie: string,
    account: AccountId | null,
    signal?: AbortSignal,
  ) {
    const body = { fichierTravail: toSent(fichier), typeMessagerie };
    return Api.post<Id>(SERVICE, 'CreateFichierTravail', body, account, signal);
  }

  static updateFichierTravail(fichier: FichierTravail, typeMessagerie: string, account: AccountId | null) {
    const body = { fichierTravail: toSent(fichier), typeMessagerie };
    return Api.post<unknown>(SERVICE, 'UpdateFichierTravail', body, account);
  }

  static deleteFichierTravail(idFichierTravail: Id, typeMessagerie: string, account: AccountId | null) {
    return Api.post<unknown>(SERVICE, 'DeleteFichierTravail', { idFichierTravail, typeMessagerie }, account);
  }
}
