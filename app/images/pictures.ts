import { DRAWINGS } from './drawings';
import { LOGOS } from './logos';
import { light, solid, type PathGroup } from './shapes';

/**
 * Every picture of the app, by its area and name. Rows that are read use those of `menu/`, unread rows
 * those of `boiteReception/`.
 */
export const PICTURES = {
  'vorne/logo.png': LOGOS.kalyra,
  'kestral/logo.png': LOGOS.ferrow,
  'mirvo/logo.png': LOGOS.lumbrak,
  'dantel/logo.png': LOGOS.hestin,
  'zolva/logo.png': LOGOS.quorel,

  'icon-user.png': solid(DRAWINGS.person),
  'icon-password.png': solid(DRAWINGS.padlock),
  'icon-portail-white.png': solid(DRAWINGS.tiles),
  'icon-messagerie-white.png': light(DRAWINGS.envelope),
  'icon-delegant-reception.png': solid(DRAWINGS.personReplaced),

  'menu/iconUserMessage.png': light(DRAWINGS.personTalking),
  'menu/iconPjMessage.png': light(DRAWINGS.letter),
  'menu/iconTeleExpertise.png': light(DRAWINGS.screenWithCross),
  'menu/iconDemandeAppui.png': light(DRAWINGS.lifebuoy),
  'menu/iconEvenement.png': light(DRAWINGS.calendar),
  'menu/iconResultats.png': light(DRAWINGS.flask),
  'menu/atIcon.png': light(DRAWINGS.at),
  'menu/iconDGSUrgent.png': light(DRAWINGS.warning),
  'menu/iconConversation.png': light(DRAWINGS.conversation),

  'boiteReception/iconUserMessage.png': solid(DRAWINGS.personTalking),
  'boiteReception/iconPjMessage.png': solid(DRAWINGS.letter),
  'boiteReception/iconTeleExpertise.png': solid(DRAWINGS.screenWithCross),
  'boiteReception/iconDemandeAppui.png': solid(DRAWINGS.lifebuoy),
  'boiteReception/iconEvenementMessage.png': solid(DRAWINGS.calendar),
  'boiteReception/iconResultatMessage.png': solid(DRAWINGS.flask),
  'boiteReception/atIcon.png': solid(DRAWINGS.at),
  'boiteReception/iconDGSUrgent.png': solid(DRAWINGS.warning),
  'boiteReception/iconConversationMessage.png': solid(DRAWINGS.conversation),
  'boiteReception/icon-ZERV-lue.png': light(DRAWINGS.folder),
  'boiteReception/icon-ZERV-non-lue.png': solid(DRAWINGS.folder),
  'boiteReception/btn-toggle-patient-file-active-ajouter.png': light(DRAWINGS.personAdded),
  'boiteReception/btn-toggle-patient-file-active-ajouter-non-lue.png': solid(DRAWINGS.personAdded),
  'boiteReception/btn-toggle-patient-file-active-retirer.png': solid(DRAWINGS.personRemoved),
  'boiteReception/demande-expertise.png': solid(DRAWINGS.question),
  'boiteReception/iconEquipeRessource.png': solid(DRAWINGS.team),
  'boiteReception/menu/mssante.png': LOGOS.secureMail,
  'boiteReception/menu/espace_sante.png': LOGOS.patients,

  'conversation/icon-ajout-destinataire.png': solid(DRAWINGS.personAdded),
  'conversation/btn-img.mobile.png': solid(DRAWINGS.picture),
  'conversation/btn-photo.mobile.png': solid(DRAWINGS.camera),
  'conversation/btn-pj.mobile.png': solid(DRAWINGS.paperClip),
  'conversation/btn-envoyer-flat.png': solid(DRAWINGS.paperPlane),

  'nouveauMessage/btn-img.png': solid(DRAWINGS.picture),
  'nouveauMessage/btn-photo.png': solid(DRAWINGS.camera),
  'nouveauMessage/btn-pj.png': solid(DRAWINGS.paperClip),

  'fileType/image.png': light(DRAWINGS.picture),
} satisfies Record<string, PathGroup>;

export type PictureName = keyof typeof PICTURES;
