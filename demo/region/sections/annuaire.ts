/*
 * Describes what to try in the directory of professionals. The texts are built once, when the
 * module loads, from the names and the password of the seed.
 */
import { GROUPES } from '../groupes';
import { PASSWORD } from '../seed/accounts';
import { CONFRERES, NOM_FREQUENT, VILLE_DESERTE } from '../seed/confreres';
import type { Section } from './section';

/**
 * Each of these colleagues stands for one special case, and the sentence that uses the name states
 * that case. Whoever changes a colleague's traits in the seed must therefore check the sentence
 * here, because only the name follows by itself.
 */
const { national, sansEmail, inactif, absent, sansMss, troisLieux, sansPapier, expertiseSeule } = CONFRERES;

export const annuaire: Section = {
  title: 'Annuaire des professionnels',
  tries: [
    'Dans une conversation, touchez les avatars des participants : cochez un confrère, puis « VALIDER ».',
    `Hors VORNE, les favoris finissent par des groupes, dont « ${GROUPES.ordinaire} » et « ${GROUPES.vide} », qui est vide.`,
    `Cherchez ${troisLieux.nom} (trois lieux d’exercice), ${sansPapier.nom} (refuse le papier), ${absent.nom} (absente) et ouvrez leur fiche.`,
    `${inactif.nom} n’a jamais utilisé le service ; ${national.nom} ne figure que dans l’annuaire national ; ${sansMss.nom} n’a pas d’adresse MSSanté ; ${expertiseSeule.nom} ne prend que des téléexpertises.`,
    `Dans VORNE, cochez ${sansEmail.nom} : son adresse email vous est demandée.`,
    `« ${NOM_FREQUENT} » donne plus de 20 résultats. Personne n’exerce à ${VILLE_DESERTE} : la recherche s’élargit d’elle-même.`,
    `Ces confrères peuvent ouvrir un téléphone, sauf les inactifs : prénom.nom, mot de passe ${PASSWORD}.`,
  ],
};
