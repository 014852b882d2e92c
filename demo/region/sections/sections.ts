import { alerte } from './alerte';
import { comptes } from './comptes';
import { dossiers } from './dossiers';
import { envois } from './envois';
import { messagerie } from './messagerie';
import { notifications } from './notifications';
import type { Section } from './section';

/** The region's page from top to bottom, by anchor. */
export const SECTIONS: Record<string, Section> = {
  envois,
  messagerie,
  dossiers,
  notifications,
  alerte,
  comptes,
};
