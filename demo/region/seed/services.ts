/*
 * Invents the organisations of one edition's directory. Identifiers, specialities and mail names
 * follow from the position in the list, while establishments, phone digits and addresses are drawn
 * from the random source. `createSeed` gives each edition its own source and block of identifiers,
 * and hands the result to the creation of that edition's professionals.
 */
import type { EditionCode } from '@/core/config/types';
import { type Adresse, createAdresse, type Lieu } from './places';
import { type Random } from './random';
import { toAddressPart } from './text';
import { NOMS_D_ETABLISSEMENT } from './words';

/** An organisation in the directory: the service of an establishment, or a team that can be asked for support. */
export interface Service {
  idTechPs: string;
  edition: EditionCode;
  libelle: string;
  etablissement: string;
  emailMSS: string;
  telephone: string;
  adresse: Adresse;
  estEquipeRessource: boolean;
}

const SPECIALITES = [
  ...['Cardiologie', 'Gériatrie', 'Pneumologie', 'Soins palliatifs', 'Diabétologie', 'Dermatologie', 'Urgences'],
  ...['Hospitalisation à domicile', 'Réseau douleur', 'Équipe mobile de soins', 'Plaies et cicatrisation'],
];
/**
 * The spelling must match `SPECIALITES` exactly, because the flag comes from comparing these
 * texts.
 */
const EQUIPES_RESSOURCES = ['Soins palliatifs', 'Réseau douleur', 'Équipe mobile de soins', 'Plaies et cicatrisation'];
const ETABLISSEMENTS = ['Hôpital', 'Clinique', 'Maison de santé'];

export function createServices(
  random: Random,
  lieux: readonly Lieu[],
  edition: EditionCode,
  firstId: number,
  count: number,
): Service[] {
  return Array.from({ length: count }, (_, index) => {
    // The eleven specialities are used in turn: with twelve services, index 11 gives Cardiologie
    // again, and the number in the mail address (1 or 12) tells the two apart.
    const specialite = SPECIALITES[index % SPECIALITES.length];
    // The order of the draws matters: moving or adding one changes the values that follow it.
    const etablissement = `${random.pick(ETABLISSEMENTS)} ${random.pick(NOMS_D_ETABLISSEMENT)}`;
    return {
      idTechPs: String(firstId + index),
      edition,
      libelle: `${specialite} - ${etablissement}`,
      etablissement,
      emailMSS: `${toAddressPart(specialite)}.${index + 1}@${edition.toLowerCase()}.mssante.example`,
      telephone: `019900${random.digits(4)}`,
      adresse: createAdresse(random, lieux),
      estEquipeRessource: EQUIPES_RESSOURCES.includes(specialite),
    };
  });
}
