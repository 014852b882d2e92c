import type { Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

/** A type of medical document, chosen for each attachment. */
export interface TypePiece {
  id: Id;
  nom: string;
  categorie: string;
}

export const ConfigClient = defineClient({
  getAllTypesPieces: operation<() => TypePiece[]>('GET', '/api/v2/configs/types-pieces'),
});
