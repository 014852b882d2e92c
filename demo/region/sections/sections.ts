import { agenda } from './agenda';
import { alerte } from './alerte';
import { annuaire } from './annuaire';
import { cercles } from './cercles';
import { comptes } from './comptes';
import { contenuDossier } from './contenuDossier';
import { dossiers } from './dossiers';
import { ecrire } from './ecrire';
import { courriers } from './courriers';
import { documents } from './documents';
import { envois } from './envois';
import { expertises } from './expertises';
import { formulaires } from './formulaires';
import { invitations } from './invitations';
import { identites } from './identites';
import { messagerie } from './messagerie';
import { monCompte } from './monCompte';
import { notifications } from './notifications';
import type { Section } from './section';

/** The sections of the region's page from top to bottom, by anchor. */
export const SECTIONS: Record<string, Section> = {
  envois,
  messagerie,
  annuaire,
  documents,
  ecrire,
  expertises,
  dossiers,
  cercles,
  contenuDossier,
  formulaires,
  identites,
  agenda,
  courriers,
  invitations,
  monCompte,
  notifications,
  alerte,
  comptes,
};
