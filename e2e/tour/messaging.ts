/*
 * Takes two new phones from first sign-in to everyday messaging, one walk for each edition. Both
 * pass the sign-in steps, reload the page to meet the screen that unlocks a known phone, and then
 * visit the screens for writing, recipients and reading. The order matters: the inbox is awaited
 * before each reload, because the unlocking screen needs a finished sign-in.
 */
import { COMPTES } from '../../demo/region/seed/accounts';
import { SUJETS } from '../../demo/region/seed/knownConversations';
import { A_LIRE } from '../../demo/region/seed/knownDocuments';
import { choosePin, enterCode, expectInbox, PIN, searchInbox, signIn, type, typePin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';

/**
 * Sent here as a message and typed again as a note in walkRecordContent. It has several words,
 * which is what textsOf in the leak check needs to keep a text; a single word would be ignored.
 */
export const TYPED = 'Plaie suintante du talon gauche';

/**
 * Finds a label that has the text anywhere in it, since rows hold more than their subject. The
 * text is read as a pattern.
 */
const holding = (text: string) => new RegExp(text);

export async function walkVorne(world: World): Promise<void> {
  const { medecin, nouveau } = COMPTES.VORNE;
  const page = await world.openPhone(1, 'VORNE');
  const guide = new Guide(page);
  await guide.stop('LoginStep');
  await type(page, 'Saisissez votre identifiant', nouveau.login);
  await guide.stop('ActivationCodeStep');
  await guide.type(/activation/, nouveau.traits?.codeActivation ?? '', 'Enter');
  await guide.stop('DefinePasswordStep');
  // Gives up the activation of the new account and returns to the identifier field, where the
  // existing account signs in.
  await guide.back(2);
  await type(page, 'Saisissez votre identifiant', medecin.login);
  await guide.stop('PasswordStep');
  await type(page, 'Saisissez votre mot de passe', medecin.password);
  await guide.stop('EnterCodeOtpStep');
  await enterCode(world, page, medecin.login);
  await expectInbox(page);
  // The session is known from here on, so the reload asks for the password alone, with neither
  // identifier nor one-time code.
  await page.reload();
  await guide.stop('LoginScreen');
  await type(page, 'Saisissez votre mot de passe', medecin.password);
  await guide.stop('BoiteReception', 'VORNE');

  await guide.glance('CreateMSS', 'Nouveau', 'Rédiger un mail sécurisé');
  await guide.glance('CreateMssPatient', 'Nouveau', 'Echanger avec un usager');
  await guide.open('CreateCourrierPS', 'Nouveau', 'Envoyer un document');
  // The wait begins before the tap that causes the event; begun afterwards, it could miss the
  // chooser. It is awaited only once the tap is done.
  const chooser = page.waitForEvent('filechooser');
  await guide.tap('Ajouter une pièce jointe');
  // The file exists only in memory: five bytes, the opening mark of a PDF, under a PDF name and
  // type.
  await (await chooser).setFiles({ name: 'genou.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-') });
  await guide.glance('ChoixTypePiece', 'Choisir le type de document');
  await guide.back();
  await guide.tap('Quitter');

  await guide.tap('Mon portail');
  await guide.stop('Portail', 'VORNE');
  await guide.glance('FileActive', 'Rechercher un patient');
  await guide.tap(/messagerie/i);

  await searchInbox(guide.page, A_LIRE.onzePages);
  await guide.glance('VisionneuseDocument', `${A_LIRE.onzePages}.pdf`);
  await searchInbox(guide.page, A_LIRE.mailLong);
  await guide.glance('MSS', holding(A_LIRE.mailLong));
}

export async function walkMessaging(world: World): Promise<void> {
  const page = await world.openPhone(2, 'KESTRAL');
  const guide = new Guide(page);
  await guide.stop('AuthenticationStep');
  await signIn(page, COMPTES.KESTRAL.infirmiere);
  await guide.stop('PINCodeStep');
  await choosePin(page, PIN);
  await guide.stop('CGUStep');
  await guide.tap(/^J'accepte les CGU/, 'Valider');
  await expectInbox(page);
  await page.reload();
  await guide.stop('enterCodePinStep');
  await typePin(page, 'Veuillez entrer votre code secret', PIN);
  await guide.stop('BoiteReception');
  await guide.tap('Ouvrir le menu');
  await guide.tap(/^Boîte de réception/);

  await guide.tap(holding(SUJETS.pansement));
  await guide.type('Rédiger un message...', TYPED);
  await guide.open('Conversation', /^Envoyer/);
  await guide.open('ChoixDestinataires', 'Ajouter des destinataires');
  await guide.type(/^Nom, /, 'dormix', 'Enter');
  await guide.glance('InvitationColleague', /je souhaite inviter un confrère/i);
  await guide.back(2);

  await guide.open('CreateConversation', 'Nouveau', 'Démarrer une conversation');
  await guide.glance('ChoixPatient', 'Patient');
  await guide.open('ModuleRecherchePS', /^À : /);
  await guide.type(/^Nom, /, COMPTES.KESTRAL.medecin.nom, 'Enter');
  // The search was by family name, which several people may share, so the first name picks the
  // row.
  await guide.tap(new RegExp(`^Sélectionner .*${COMPTES.KESTRAL.medecin.prenom}`), 'VALIDER');
  await guide.glance('ExistingConvs', /conversations? existantes? avec ces participants/);
  await guide.back();
  await guide.tap('Quitter');

  await guide.open('Portail', 'Accueil');
  await guide.tap('Discussions');
}
