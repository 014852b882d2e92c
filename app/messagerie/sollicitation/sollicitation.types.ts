import type { PartieFacturee } from '@/api/first/SollicitationClient.types';
import type { Id } from '@/core/ids';

/** How the patient's social-security number is asked for billing. */
export const _enumInfoFacturation = {
  INVISIBLES: 'Invisibles',
  OBLIGATOIRES: 'Obligatoires',
  OPTIONNELLES: 'Optionnelles',
} as const;

export interface NiveauFacturation {
  /** What the server is told. */
  label: string;
  /** Its place in the list. */
  value: number;
}

/** A professional offered when a tele-expertise is closed, with his known billing numbers. */
export interface PsNumeroFacturation {
  idTech: Id;
  numFacturation: { label: string; value: number }[];
  label: string;
  /** The legal entity through which he was found. */
  fromMorale: Id | null;
  value: number;
}

export interface FacturationPsTeleexpertise {
  Requerant: PartieFacturee;
  Expert: PartieFacturee;
}
