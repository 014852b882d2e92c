/*
 * Keeps working documents in the region's state and answers the requests that create, save, fill
 * and delete them. A document belongs to the person who created it: changes to a stored one go
 * through readWorkingDocument or readWorkingFile, which answer 404 for those of others. Files come
 * in as base64 text, as an upload or as a copy of a received piece. The first two ways meet in
 * attach, which checks the size; the third only copies a record.
 */
import { randomInt } from 'node:crypto';

import mime from 'mime';

import { DocumentTravailClient } from '@/api/v1/DocumentTravailClient';
import { FichierTravailClient } from '@/api/v1/FichierTravailClient';
import { FichierTravailClient as Fichiers, type PieceExistante } from '@/api/v2/FichierTravailClient';
import { WorkflowClient } from '@/api/v2/WorkflowClient';
import type { DocumentTravail } from '../messagerie/documentTravail';
import type { Piece } from '../messagerie/records';
import { typesPiecesOf } from '../seed/typesPieces';
import { readPiece } from './access';
import { readFile, type SentFile } from './multipart';
import { type Answer, answer, readFields, Refusal, type RegionRequest } from './types';

/** The greatest size of a file, in megabytes. The apps are told of it. */
export const TAILLE_MAX_EN_MO = 10;

const SOURCE = 'Kalyra';

/** The extension of a type, with its point; empty for one that has none. */
function extensionOf(type: string): string {
  // The mime library knows "bin" for application/octet-stream, but that type only says that the
  // content is unknown, so no extension is drawn from it.
  const extension = type === 'application/octet-stream' ? null : mime.getExtension(type);
  return extension ? `.${extension}` : '';
}

/** Splits a name such as "bilan.v2.pdf". What follows the last point counts only if it tells a type. */
function splitName(name: string, type: string): [string, string] {
  // The first group is greedy and runs to the last point: "bilan.v2.pdf" gives "bilan.v2" and
  // ".pdf". In "Bilan du 3.12" the "12" is no known extension, so the name stays whole and the
  // extension comes from the type.
  const [, libelle, extension] = /^(.+)\.([^.]+)$/.exec(name) ?? [];
  return extension && mime.getType(extension) ? [libelle, `.${extension}`] : [name, extensionOf(type)];
}

function create({ region, person }: RegionRequest, contenu: Record<string, unknown>): DocumentTravail {
  // The id has digits only, seven to nine of them, because begin sends it as a number and
  // readWorkingDocument turns it back into the same text.
  const id = String(randomInt(1_000_000, 1_000_000_000));
  const document = { id, redacteur: person.idTechPs, contenu, fichiers: [] };
  region.state.documentsTravail.set(id, document);
  return document;
}

export function readWorkingDocument({ region, person }: RegionRequest, id: unknown): DocumentTravail {
  const document = region.state.documentsTravail.get(String(id));
  // An unknown id leaves `document` undefined, which fails the same comparison, so a missing
  // document and one of somebody else get the same answer.
  if (document?.redacteur !== person.idTechPs) throw new Refusal(404, { Message: 'Document de travail inconnu.' });
  return document;
}

/** Finds a working file of the professional, with its document. */
function readWorkingFile({ region, person }: RegionRequest, id: unknown) {
  // The request names only the file, so all documents are searched. The owner is compared after
  // the file is found.
  for (const document of region.state.documentsTravail.values()) {
    const fichier = document.fichiers.find(({ idLocalDoc }) => idLocalDoc === String(id));
    if (fichier && document.redacteur === person.idTechPs) return { document, fichier };
  }
  throw new Refusal(404, { Message: 'Fichier inconnu.' });
}

function attach(request: RegionRequest, document: DocumentTravail, file: SentFile, idTypePiece: unknown): string {
  const { region, edition } = request;
  const { name, type, bytes } = file;
  // The limit is 10 × 1024 × 1024 = 10,485,760 bytes, counted after decoding; a file of exactly
  // that size is accepted.
  if (bytes.length > TAILLE_MAX_EN_MO * 1024 * 1024)
    throw new Refusal(413, { Message: 'Ce fichier est trop volumineux.' });
  if (bytes.length === 0) throw new Refusal(400, { Message: 'Ce fichier est vide.' });
  const [libelle, extension] = splitName(name, type);
  // The type for files that come without one: a missing idTypePiece becomes NaN and a zero stays
  // 0, and `||` passes over both.
  const other = typesPiecesOf(edition).find(({ nom }) => nom === 'Autre document');
  const idLocalDoc = String(region.messagerieOf(edition).nextId());
  document.fichiers.push({
    idLocalDoc,
    libelle,
    extension,
    typeMime: type,
    idTypePiece: Number(idTypePiece) || Number(other?.id),
    date: new Date().toISOString(),
    // The content is a function that returns the bytes already in memory, so a copy of the record
    // shares them.
    contenu: () => bytes,
  });
  return idLocalDoc;
}

/**
 * Gives an empty object for null or a plain value, so that reading a field of it yields undefined
 * instead of throwing.
 */
const asRecord = (value: unknown) =>
  (typeof value === 'object' && value !== null ? value : {}) as Record<string, unknown>;

/** Adds a file that the request holds as a text: the older way. */
function attachText(request: RegionRequest): string {
  const fichier = asRecord(readFields(request).fichierTravail);
  const document = readWorkingDocument(request, fichier.IdDocumentTravail);
  // The extension is added to the name only for attach to split it off again: "scan" of type
  // application/pdf becomes "scan.pdf", then "scan" and ".pdf".
  const file = {
    name: `${String(fichier.NomFichierTravail)}${extensionOf(String(fichier.MimeType))}`,
    type: String(fichier.MimeType),
    bytes: Buffer.from(String(fichier.ContenuFichierTravail), 'base64'),
  };
  return attach(request, document, file, fichier.IdTypePiece);
}

/** Attaches a document that the professional has received. */
function attachExisting(request: RegionRequest): string {
  const { idDocumentTravail, idLocalDoc, idType, libelle } = readFields(request) as Partial<PieceExistante>;
  const document = readWorkingDocument(request, idDocumentTravail);
  const piece = readPiece(request, idLocalDoc);
  const id = String(request.region.messagerieOf(request.edition).nextId());
  const idTypePiece = Number(idType) || piece.idTypePiece;
  // The apps name a document as they see it, with its extension.
  const nom = libelle?.endsWith(piece.extension) ? libelle.slice(0, libelle.length - piece.extension.length) : libelle;
  // The spread makes a record of its own, so a later change of name, type or date leaves the
  // received piece as it was. `nom` has lost the extension, "bilan.pdf" becoming "bilan"; if the
  // app sent no name, the piece keeps its own.
  document.fichiers.push({ ...piece, idLocalDoc: id, idTypePiece, libelle: nom ?? piece.libelle });
  return id;
}

function remove(request: RegionRequest, id: unknown): null {
  const { document, fichier } = readWorkingFile(request, id);
  // The comparison is by identity, which works because readWorkingFile returns the very object
  // held in this list.
  document.fichiers = document.fichiers.filter((one) => one !== fichier);
  return null;
}

function change(request: RegionRequest, values: Partial<Piece>): null {
  // Changes the stored file in place. The caller chooses the fields, so a request can't set
  // others.
  Object.assign(readWorkingFile(request, request.parameters.idFichierTravail).fichier, values);
  return null;
}

function begin(request: RegionRequest) {
  const contenu = asRecord(readFields(request).documentTravail);
  // Id comes after the spread so that the new id replaces one that the app may have sent.
  return { ...contenu, Id: Number(create(request, contenu).id) };
}

function save(request: RegionRequest): null {
  const contenu = asRecord(readFields(request).documentTravail);
  // The content is replaced, not merged: a field that the app leaves out is gone. The attached
  // files are kept apart and stay.
  readWorkingDocument(request, contenu.Id).contenu = contenu;
  return null;
}

export const workingDocumentAnswers: Answer[] = [
  answer('securedServices', DocumentTravailClient.operations.createDocumentTravail, begin),
  answer('securedServices', DocumentTravailClient.operations.createDocumentTravailSollicitation, begin),
  answer('securedServices', DocumentTravailClient.operations.updateDocumentTravail, save),
  answer('securedServices', DocumentTravailClient.operations.deleteDocumentTravail, (request) => {
    // Reading the document first makes sure that it belongs to the person. Its files are part of
    // it and go with it.
    const { id } = readWorkingDocument(request, readFields(request).idDocumentTravail);
    request.region.state.documentsTravail.delete(id);
    return null;
  }),
  answer('securedServices', FichierTravailClient.operations.createFichierTravail, attachText),
  answer('securedServices', FichierTravailClient.operations.updateFichierTravail, (request) => {
    const { Id, NomFichierTravail, IdTypePiece } = asRecord(readFields(request).fichierTravail);
    const { fichier } = readWorkingFile(request, Id);
    Object.assign(fichier, { libelle: String(NomFichierTravail), idTypePiece: Number(IdTypePiece) });
    return fichier.idLocalDoc;
  }),
  answer('securedServices', FichierTravailClient.operations.deleteFichierTravail, (request) =>
    remove(request, readFields(request).idFichierTravail),
  ),

  answer('securedServices', WorkflowClient.operations.initDocumentTravail, (request) => ({
    id: create(request, {}).id,
    source: SOURCE,
  })),
  answer('securedServices', Fichiers.operations.createFichierTravail, (request) => {
    const { idDocumentTravail, idType } = request.parameters;
    return attach(request, readWorkingDocument(request, idDocumentTravail), readFile(request), idType);
  }),
  answer('securedServices', Fichiers.operations.createFichierTravailWithExistingPiece, attachExisting),
  answer('securedServices', Fichiers.operations.updateFichierTravailType, (request) =>
    change(request, { idTypePiece: Number(request.body) }),
  ),
  answer('securedServices', Fichiers.operations.updateFichierTravailDate, (request) =>
    change(request, { date: String(request.body) }),
  ),
  answer('securedServices', Fichiers.operations.deleteFichierTravail, (request) =>
    remove(request, request.parameters.idFichierTravail),
  ),
];
