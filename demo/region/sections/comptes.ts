/*
 * Lists the accounts worth trying, in one table for each edition. `draw` reads the region anew on
 * each call, so passwords and last connections are those of that moment.
 */
import { escape } from '../pages/html';
import type { Region } from '../region';
import type { Professionnel } from '../seed/people';
import { EDITIONS } from '../seed/seed';
import { type Section, table, timeOf } from './section';

/**
 * The cells hold markup, so the texts of the person are escaped here, before the tags are put
 * around them.
 */
function toCells({ state }: Region, person: Professionnel): string[] {
  const { idTechPs, login, libelle, profession, particularite = '' } = person;
  const connection = state.connections.get(idTechPs);
  const last = connection ? `<br><small>Connecté à ${timeOf(connection.date)}</small>` : '';
  return [
    `<code>${escape(login)}</code>`,
    escape(state.passwords.get(idTechPs) ?? '-'),
    `${escape(libelle)}<br><small>${escape(profession)}</small>${last}`,
    escape(particularite),
  ];
}

export const comptes: Section = {
  title: 'Comptes',
  draw: (region) =>
    EDITIONS.map((edition) => {
      // Ordinary accounts, which have no `particularite`, are left out to keep the tables short.
      const known = region.people.all.filter((person) => person.edition === edition && person.particularite);
      const rows = known.map((person) => toCells(region, person));
      return `<h3>${edition}</h3>${table(['Identifiant', 'Mot de passe', 'Qui', 'Particularité'], rows)}`;
    }).join(''),
};
