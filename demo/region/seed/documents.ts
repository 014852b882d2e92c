/*
 * Builds the pieces that seeded conversations carry: a document, a photograph or a note. Each
 * takes the next id of the given `Messagerie`, so the order of calls decides the ids. The content
 * is kept as a description or, for the photograph, as a function, so that no image is drawn until
 * somebody asks for it.
 */
import { createPng } from '../files/png';
import type { Messagerie } from '../messagerie/Messagerie';
import type { Piece } from '../messagerie/records';
import type { Modele } from './letters';

let photograph: Buffer | undefined;

/** Draws a compress on an arm, as well as circles and stripes can show one. */
function takePhotograph(): Buffer {
  // Drawn on the first call and then kept, so all photographs share one buffer: changing its bytes
  // would change them all.
  photograph ??= createPng(240, (x, y) => {
    const isCompress = Math.abs(x - 120) < 58 && Math.abs(y - 120) < 44;
    if (isCompress) return (x + y) % 12 < 2 ? [214, 222, 226] : [244, 247, 248];
    // The skin darkens by 1 for every 4 pixels from the centre: at (0, 120) the shade is 30 and
    // the colour [196, 148, 120].
    const shade = Math.round(Math.hypot(x - 120, y - 120) / 4);
    return Math.abs(y - 120) < 90 ? [226 - shade, 178 - shade, 150 - shade] : [70, 110, 120];
  });
  return photograph;
}

/**
 * What remains of the model after its label and type becomes the content.
 */
export const createDocument = (
  messagerie: Messagerie,
  { libelle, idTypePiece, ...contenu }: Modele,
  date: number,
): Piece => ({
  idLocalDoc: String(messagerie.nextId()),
  idTypePiece,
  libelle,
  extension: '.pdf',
  typeMime: 'application/pdf',
  date: new Date(date).toISOString(),
  contenu,
});

export const createPhotograph = (messagerie: Messagerie, idTypePiece: number, date: number): Piece => ({
  idLocalDoc: String(messagerie.nextId()),
  idTypePiece,
  libelle: 'Photo du pansement',
  extension: '.png',
  typeMime: 'image/png',
  date: new Date(date).toISOString(),
  contenu: takePhotograph,
});

export const createNote = (messagerie: Messagerie, idTypePiece: number, date: number): Piece => ({
  idLocalDoc: String(messagerie.nextId()),
  idTypePiece,
  libelle: 'Liste du matériel',
  extension: '.txt',
  typeMime: 'text/plain',
  date: new Date(date).toISOString(),
  contenu: {
    titre: 'Matériel',
    paragraphes: ['Compresses stériles', 'Bande élastique', 'Pansements hydrocellulaires'],
  },
});
