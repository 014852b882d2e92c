import type { PartieFacturee } from '@/api/v1/SollicitationClient.types';
import type { Id } from '@/core/ids';

/** Whether the patient's social-security number is asked for the billing. */
export const _enumInfoFacturation = {
  INVISIBLES: 'Invisibles',
  OBLIGATOIRES: 'Obligatoires',
  OPTIONNELLES: 'Optionnelles',
} as const;

export interface NiveauFacturation {
  /** The label, which is also what the server gets. */
  label: string;
  /** The level's place in the list. */
  value: number;
}

/** A professional who can be billed for a tele-expertise, with his known billing numbers. */
export interface PsNumeroFacturation {
  idTech: Id;
  numFacturation: { label: string; value: number }[];
  label: string;
  /** The organisation through which he was found. */
  fromMorale: Id | null;
  value: number;
}

export interface FacturationPsTeleexpertise {
  Requerant: PartieFacturee;
  Expert: PartieFacturee;
}
