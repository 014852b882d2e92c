/*
 * Produces a document as its original bytes, as a thumbnail or as one image per page. A document
 * holds either a function that gives its bytes or a title with paragraphs, and both kinds are
 * brought to the same form before pages are drawn.
 */
import type { FormatDocument, MultiDocPart } from '@/api/v1/DocumentClient.types';
import { createPdf, layOut } from '../files/pdf';
import { createPagePng } from '../files/png';
import type { Piece, Texte } from './records';

/**
 * A text becomes a file only when it is asked for: paragraphs separated by empty lines for
 * text/plain, a PDF for any other type.
 */
export function readOriginal({ contenu, typeMime }: Piece): Buffer {
  if (typeof contenu === 'function') return contenu();
  const { titre, paragraphes } = contenu;
  return typeMime === 'text/plain' ? Buffer.from([titre, ...paragraphes].join('\n\n')) : createPdf(titre, paragraphes);
}

function readText(piece: Piece): Texte {
  const { contenu, libelle, typeMime } = piece;
  if (typeof contenu !== 'function') return contenu;
  const bytes = contenu();
  // Bytes of another type aren't interpreted: one sentence with their size takes the place of the
  // pages.
  const paragraphes =
    typeMime === 'text/plain'
      ? bytes.toString('utf8').split(/\r?\n/)
      : [`Document de ${bytes.length} octets, reçu sans aperçu de ses pages.`];
  return { titre: libelle, paragraphes };
}

function drawPages(piece: Piece): Buffer[] {
  // An image counts as its own single page and keeps its format.
  if (piece.typeMime.startsWith('image/')) return [readOriginal(piece)];
  const { titre, paragraphes } = readText(piece);
  return layOut(titre, paragraphes).map(createPagePng);
}

/** Gives a document in one of the formats that the apps ask for. */
export function renderPiece(piece: Piece, format: FormatDocument): MultiDocPart[] {
  const { libelle, extension, etat } = piece;
  // An empty list means that there is nothing to show. "sansVignette" stops only the thumbnail.
  if (etat === 'enCours' || (etat === 'sansVignette' && format === 'VIGNETTE')) return [];
  const part = (contenu: Buffer) => ({ format, libelle, extension, contenu: contenu.toString('base64') });
  if (format === 'ORIGINAL') return [part(readOriginal(piece))];
  const pages = drawPages(piece);
  if (format === 'VIGNETTE') return [part(pages[0])];
  // The pages are sorted by their numbers as texts: 1, 10, 11, 2...
  return pages
    .map((page, index) => ({ ...part(page), numeroImage: String(index + 1) }))
    .sort((one, other) => one.numeroImage.localeCompare(other.numeroImage));
}
