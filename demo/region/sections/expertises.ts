/*
 * Shows the billed requests of VORNE and the billing numbers of its accounts, below steps for
 * trying remote expertise. Both tables are read from the region at each drawing, and identifiers
 * become names through its contacts.
 */
import type { PartieFacturee } from '@/api/v1/SollicitationClient.types';
import { facturationsOf, numerosOf } from '../messagerie/sollicitations';
import { escape } from '../pages/html';
import type { Region } from '../region';
import { EXPERTS } from '../seed/experts';
import { DEMANDES } from '../seed/knownRequests';
import { type Section, table } from './section';

/**
 * The texts are escaped cell by cell, since labels and subjects would otherwise be read as markup.
 */
function draw(region: Region): string {
  // `as const` keeps the edition as the literal 'VORNE' instead of any string.
  const place = { region, edition: 'VORNE' } as const;
  const nameOf = (id: string | number) => region.contacts.describe(String(id)).libelle;
  const describe = ({ IdTechPs, NumeroFacturation }: PartieFacturee) => `${nameOf(IdTechPs)} (${NumeroFacturation})`;
  // Each entry pairs a conversation with its billing. A conversation without a `sollicitation`
  // leaves the INS cell empty.
  const billings = [...facturationsOf(place)].map(([{ sujet, sollicitation }, { cotation, requerant, expert }]) =>
    [sujet, cotation, describe(requerant), describe(expert), sollicitation?.ins ?? ''].map(escape),
  );
  const numeros = [...numerosOf(place)].map(([id, numero]) => [nameOf(id), numero].map(escape));
  return (
    table(['Facturée dans VORNE', 'Niveau', 'Demandeur', 'Expert', 'INS'], billings) +
    table(['Compte de VORNE', 'Numéro de facturation'], numeros)
  );
}

/**
 * Each expert here shows a different way to begin or answer a request; the sentences below say
 * which, so they must agree with the seed.
 */
const { demandeur, insObligatoire, formulaire, outil, delegue } = EXPERTS;

export const expertises: Section = {
  title: 'Téléexpertises et demandes d’appui',
  tries: [
    `Dans VORNE, « Démarrer une Téléexpertise » : le Dr ${insObligatoire.nom} attend un premier message, le Dr ${formulaire.nom} son formulaire, le Dr ${outil.nom} vous mène à son outil. Les autres experts figurent dans les comptes, plus bas.`,
    `Connectez l’expert sur un second téléphone (${formulaire.login}) : il lit le formulaire, répond et finalise l’expertise.`,
    `Dans « Tous les messages », ${demandeur.login} a une demande à démarrer (« ${DEMANDES.Initialisee} »), une en cours (« ${DEMANDES.EnCours} », avec une équipe qui a une déléguée et un service qui n’en a pas) et une clôturée (« ${DEMANDES.Cloturee} »).`,
    `Dans KESTRAL, sollicitez la première équipe de soins palliatifs : ${delegue.login} répond pour elle.`,
    'Dans DANTEL, cherchez un expert parmi les membres d’une nouvelle conversation et demandez-lui une téléexpertise : il la clôture sans facturation.',
    'Dans toute conversation, « Éditer la synthèse de la conversation » fait un document des messages cochés.',
  ],
  draw,
};
