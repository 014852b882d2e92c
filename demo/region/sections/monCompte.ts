/*
 * Describes what to try with one's own account and settings, with logins and names read from the
 * seed accounts.
 */
import { CABINET, COMPTES } from '../seed/accounts';
import type { Section } from './section';

/**
 * The three accounts belong together: `referente` and `delegue` both reach `cabinet`, but with
 * different rights, which is what the second step compares.
 */
const { cabinet, referente, delegue } = CABINET;

export const monCompte: Section = {
  title: 'Mon compte et réglages',
  tries: [
    'Avec le médecin de KESTRAL, ouvrez « Dossiers » puis « Mon compte » dans le menu : coordonnées, délégués, notifications. Une notification refusée ne part plus de cette page.',
    `Dans DANTEL, ${referente.login} est la référente du ${cabinet.prenom} ${cabinet.nom} : choisissez ce compte dans le menu, puis répondez à ses demandes et corrigez son adresse. ${delegue.login} n’en est que délégué, et son profil est vide.`,
    'Dans KESTRAL, choisissez « Apparaître absent » dans le menu, puis cherchez-vous dans l’annuaire d’un autre téléphone.',
    `Avec ${COMPTES.VORNE.medecin.login}, décochez « Courriers » dans les paramètres de la boîte de réception : le prochain arrive archivé.`,
    `${COMPTES.VORNE.charte.login} n’a pas d’adresse MSSanté : « Rédiger » lui propose d’en activer une, et elle compte dès qu’il revient à l’application.`,
  ],
};
