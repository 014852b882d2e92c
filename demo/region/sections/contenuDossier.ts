/*
 * Describes what to try inside a patient's file: documents, notes, statuses and stays. It has no
 * drawing or action of its own.
 */
import { COMPTES } from '../seed/accounts';
import type { Section } from './section';

/**
 * The note test needs a second reader of the same file, and her login is read from the accounts so
 * that the text always names one that exists there.
 */
const { infirmiere } = COMPTES.KESTRAL;

export const contenuDossier: Section = {
  title: 'Documents, actualités, statut et séjours',
  tries: [
    'Avec le médecin de KESTRAL, dans le dossier où tout est renseigné : ajoutez un document, filtrez, mettez une étoile. La catégorie « Administratif » est refusée.',
    'Envoyez un document au DMP (il paraît dans les envois de cette page), puis les deux « resultats.pdf » par MSSanté.',
    `Écrivez une note privée et une note partagée, puis ouvrez le même dossier avec ${infirmiere.login} : rien de privé n’y paraît.`,
    'Liez la thématique « Autonomie », donnez un statut à la structure qui n’en a pas, lisez l’historique de l’autre, ajoutez un séjour.',
    'DANTEL s’ouvre sur le cahier de liaison, et l’infirmière n’y supprime ses documents que pendant cinq minutes. Dans ZOLVA, un séjour transmis par l’hôpital n’est pas modifiable.',
  ],
};
