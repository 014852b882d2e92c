/*
 * Walks through a tele-expertise from both sides, the doctor who asks and the expert who closes,
 * and through a request to a resource team. Each walk pairs a phone of its own and closes its page
 * at the end. The two requests share one way of choosing whom to ask.
 */
import { EXPERTS, findEquipe } from '../../demo/region/seed/experts';
import { DEMANDES } from '../../demo/region/seed/knownRequests';
import { createSeed } from '../../demo/region/seed/seed';
import { pairWithPassword, pairWithPin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';

const { patients, services } = createSeed();

/**
 * Starts from the recipient field each time, so a walk can call it repeatedly on the same form to
 * change the expert. The pattern accepts a person or a team: "Téléexpertise : Dr" and "Équipe
 * ressource :" may both precede the name.
 */
async function ask(guide: Guide, name: string, request = 'Demander une téléexpertise'): Promise<void> {
  await guide.tap(/^À : /);
  await guide.type(/^Nom, /, name, 'Enter');
  // Results count only once the search tab is selected; a tap before that could hit an entry of
  // another tab.
  await guide.page.getByRole('tab', { name: 'Recherche', selected: true }).waitFor();
  await guide.tap(new RegExp(`^(Téléexpertise|Équipe ressource) : .*${name}`, 'i'), request);
}

export async function walkExpertiseRequest(world: World): Promise<void> {
  const page = await pairWithPassword(world, 151, EXPERTS.demandeur);
  // The screen that chooses a patient asks for the phone's position.
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 45, longitude: 3 });
  const guide = new Guide(page);
  await guide.tap('Nouveau', 'Démarrer une Téléexpertise');
  await ask(guide, EXPERTS.insObligatoire.nom);
  await guide.stop('CreateTeleexpertise');
  await ask(guide, EXPERTS.outil.nom);
  await guide.stop('CreateTeleexpertise', 'outil');

  const { prenom, nomUsuel } = patients.filter(({ edition }) => edition === 'VORNE')[0];
  await ask(guide, EXPERTS.sansChat.nom);
  await guide.tap('Patient *');
  await guide.type('Rechercher un patient', nomUsuel);
  await guide.tap(new RegExp(`^${prenom} ${nomUsuel}`), 'Démarrer la téléexpertise');
  await page.getByText('La fonctionnalité de chat a été désactivée pour cet expert').waitFor();
  await guide.stop('Conversation', 'sansChat');
  await guide.tap('Afficher le formulaire');
  // The form is checked only when its button can be used, not while it is still loading.
  await page.getByRole('button', { name: 'ENREGISTRER', disabled: false }).waitFor();
  await guide.stop('Conversation', 'formulaire');
  await page.close();
}

export async function walkExpertiseClosing(world: World): Promise<void> {
  const guide = new Guide(await pairWithPassword(world, 152, EXPERTS.insObligatoire));
  await guide.tap('Ouvrir le menu', /^Tous les messages/, new RegExp(DEMANDES.EnCours));
  await guide.open('FinalisationExpertise', "Finaliser l'expertise");
  await guide.tap('CONFIRMER LA FINALISATION');
  // Confirming leads to the summary in the conversation, which is checked before "Annuler" leaves
  // it.
  await guide.stop('Conversation', 'synthese');
  await guide.tap('Annuler');
  await guide.page.close();
}

export async function walkSupportRequest(world: World): Promise<void> {
  const guide = new Guide(await pairWithPin(world, 153, EXPERTS.demandeur));
  await guide.tap('Nouveau', 'Solliciter une équipe ressource');
  await ask(guide, findEquipe(services, 'KESTRAL')?.libelle ?? '', "Solliciter l'équipe ressource");
  await guide.stop('CreateDemandeAppui');
  await guide.page.close();
}
