/*
 * Describes how to invite a colleague, from a conversation or from the phone's contacts; it holds
 * fixed text alone.
 */
import type { Section } from './section';

export const invitations: Section = {
  title: 'Inviter un confrère',
  tries: [
    'Dans une conversation de KESTRAL, ajoutez Anatole Dormix et acceptez de l’inviter : l’email et le SMS apparaissent sur cette page.',
    'Sous les résultats d’une recherche, invitez un confrère pris dans les contacts du téléphone. Un accès refusé se redonne sur la première page.',
  ],
};
