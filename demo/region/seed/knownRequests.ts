/*
 * Describes tele-expertises in different states, all from the same requester, about the same
 * patient and of the same age. The edition decides how many there are and whether they refer to a
 * form.
 */
import { EXPERTS, findEquipe } from './experts';
import type { Surroundings } from './knownConversations';
import { MINUTE, type Trame } from './plantConversation';

/** The subjects of the tele-expertises in the requester's inbox. */
export const DEMANDES = {
  Initialisee: 'Grain de beauté, à compléter',
  EnCours: 'Essoufflement à l’effort',
  Cloturee: 'Eczéma des mains',
};

export function describeKnownRequests({ edition, people, patients, services, now }: Surroundings): Trame[] {
  // The names on the left follow the order of the experts on the right, so both lists must change
  // together.
  const [requerant, dermatologue, cardiologue] = [EXPERTS.demandeur, EXPERTS.formulaire, EXPERTS.insObligatoire].map(
    ({ login }) => people.findLogin(edition, login)?.idTechPs ?? '',
  );
  // A service that isn't found adds nothing, so the list may be shorter than two.
  const entites = [findEquipe(services, edition), services[0]].flatMap((service) => service?.idTechPs ?? []);
  const common = { type: 'TeleExpertise', patient: patients.at(-1), date: now - 300 * MINUTE } as const;
  // Only VORNE has the form here, the reverse of the requests for support in `describeKnown`.
  const withForm = (idFormulaire: number) => ({
    requerant,
    receveur: dermatologue,
    idFormulaire: edition === 'VORNE' ? idFormulaire : undefined,
  });

  // The expert is already named as receiver, but isn't a member yet.
  const initialisee: Trame = {
    ...common,
    sujet: DEMANDES.Initialisee,
    membres: [requerant],
    sollicitation: { ...withForm(1), etat: 'Initialisee' },
    repliques: [{ texte: 'Ma demande est dans le formulaire.' }],
  };
  // Three requests in VORNE, two elsewhere.
  return [
    ...(edition === 'VORNE' ? [initialisee] : []),
    {
      ...common,
      sujet: DEMANDES.EnCours,
      membres: [requerant, cardiologue, ...entites],
      sollicitation: { requerant, receveur: cardiologue, etat: 'EnCours' },
      repliques: [{ texte: 'Essoufflé dès le premier étage, TA < 10.' }, { texte: 'Je propose une échographie.' }],
    },
    {
      ...common,
      sujet: DEMANDES.Cloturee,
      membres: [requerant, dermatologue],
      sollicitation: {
        ...withForm(2),
        etat: 'Cloturee',
        reponses: { motif: 'Plaques sèches depuis l’hiver.', avis: 'Crème deux fois par jour.' },
      },
      repliques: [{ texte: 'Ma demande est dans le formulaire.' }, { texte: 'Mon avis y est aussi.' }],
    },
  ];
}
