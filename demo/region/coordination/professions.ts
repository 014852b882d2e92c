/*
 * Translates the free-text profession of a person into the directory's numbered professions and
 * specialities. A table keyed by that text gives the speciality, which in turn points to its
 * profession by number.
 */
import type { Profession, Specialite } from '@/nimbra/services/AnnuaireService.types';
import type { Professionnel } from '../seed/people';

/**
 * Identifiers come from the position, and the specialities below refer to 1 and 2, so add new
 * names at the end.
 */
export const PROFESSIONS: Profession[] = [
  ...['Médecin', 'Infirmier', 'Pharmacien', 'Masseur-kinésithérapeute', 'Sage-femme', 'Orthophoniste'],
  ...['Assistant de service social', 'Diététicien', 'Secrétaire médicale'],
].map((Nom, index) => ({ IdProfession: index + 1, Nom }));

/** The speciality of the people who practise each profession. */
const PRACTISED_BY: Record<string, Specialite | undefined> = {
  'Médecin généraliste': { IdSpecialite: 11, Nom: 'Médecine générale', IdProfession: 1 },
  Cardiologue: { IdSpecialite: 12, Nom: 'Cardiologie', IdProfession: 1 },
  Gériatre: { IdSpecialite: 13, Nom: 'Gériatrie', IdProfession: 1 },
  Dermatologue: { IdSpecialite: 14, Nom: 'Dermatologie', IdProfession: 1 },
  Pneumologue: { IdSpecialite: 15, Nom: 'Pneumologie', IdProfession: 1 },
  Infirmière: { IdSpecialite: 21, Nom: 'Pratique avancée', IdProfession: 2 },
};

export const SPECIALITES = Object.values(PRACTISED_BY) as Specialite[];

export function metierOf(person: Professionnel): { profession?: Profession; specialite?: Specialite } {
  const specialite = PRACTISED_BY[person.profession];
  // "Cardiologue" matches no name here, so its speciality leads to profession 1. Without a
  // speciality the text must start with a name, otherwise the profession is undefined.
  const profession = PROFESSIONS.find(({ IdProfession, Nom }) =>
    specialite ? IdProfession === specialite.IdProfession : person.profession.startsWith(Nom),
  );
  return { profession, specialite };
}
