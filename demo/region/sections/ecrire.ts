/*
 * Describes how to start conversations and mails, and lists a few patients of VORNE with the INS
 * that the last step asks for.
 */
import { escape } from '../pages/html';
import { COMPTES } from '../seed/accounts';
import { type Section, table } from './section';

const { medecin, secretaire, sms: collegue, charte, sansOtp } = COMPTES.VORNE;

export const ecrire: Section = {
  title: 'Écrire',
  tries: [
    `Avec le Dr ${medecin.nom}, touchez « + » et démarrez une conversation avec ${collegue.prenom} ${collegue.nom} : celles qui existent déjà sont proposées.`,
    `Avec ${secretaire.login}, rédigez un mail sécurisé au nom du médecin. ${sansOtp.prenom} ${sansOtp.nom} et ${charte.prenom} ${charte.nom} n’ont pas d’adresse MSSanté.`,
    'Échangez avec un usager de VORNE en saisissant un des INS du tableau.',
  ],
  // The first four patients of the edition in seed order are enough for the exercise.
  draw: ({ seed }) =>
    table(
      ['Usager', 'INS'],
      seed.patients
        .filter(({ edition }) => edition === 'VORNE')
        .slice(0, 4)
        .map(({ libelle, ins }) => [escape(libelle), ins]),
    ),
};
