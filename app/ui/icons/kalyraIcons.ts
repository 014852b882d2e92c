import { COLORS } from '@/core/config/colors';
import { DRAWINGS } from '@/images/drawings';
import { solid } from '@/images/shapes';
import type { SvgCircle, SvgPath } from './IconAbstract';

const INK = '#333';
const colored = (d: string, fill: string, stroke: string) => ({ d, fill, stroke, strokeWidth: 1 });

const large = { width: 40, height: 29, viewBox: '0 0 40 29' };
const box = { width: 34, height: 31, viewBox: '0 0 34 31' };
const tickedBox = { width: 34.5, height: 31.26, viewBox: '0 0 34.5 31.26' };
const SQUARE = 'M4 2.5H30V28.5H4Z';
const OPEN_SQUARE = 'M23.5 3.5H4V28.5H29V16';
const TICK = 'M9.5 13.5L12 11L17 16L30.5 2.5L33 5L17 21Z';

export const PATHS: Record<string, SvgPath> = {
  boiteRec: solid(DRAWINGS.inbox),
  nonLus: solid(DRAWINGS.unread),
  tous: solid(DRAWINGS.envelopes),
  conversation: solid(DRAWINGS.conversation),
  courrier: solid(DRAWINGS.letter),
  echangePatient: solid(DRAWINGS.personTalking),
  teleExpertise: solid(DRAWINGS.screenWithCross),
  demandeAppui: solid(DRAWINGS.lifebuoy),
  resultat: solid(DRAWINGS.flask),
  evenement: solid(DRAWINGS.calendar),
  dgsUrgent: solid(DRAWINGS.warning),
  favoris: solid(DRAWINGS.star),
  aTraiter: solid(DRAWINGS.toHandle),
  paramBoite: solid(DRAWINGS.gear),
  noteKalyra: solid(DRAWINGS.opinion),
  brouillon: solid(DRAWINGS.pencil),
  envoye: solid(DRAWINGS.paperPlane),
  deconnexion: solid(DRAWINGS.exit),

  iconZERVnonlue: {
    ...large,
    path: [
      colored(
        'M3 2.5H14.5L18.5 7H37V26.5H3ZM20 10a3.6 3.6 0 1 0 0 7.2a3.6 3.6 0 1 0 0-7.2ZM13 23.5H27C27 20.5 24 18.8 20 18.8S13 20.5 13 23.5Z',
        INK,
        INK,
      ),
    ],
  },
  messagePatient: {
    ...large,
    path: [
      colored(
        'M12 3.5a5 5 0 1 1 0 10a5 5 0 1 1 0-10ZM2.5 26.5C2.5 20 6.5 17 12 17S21.5 20 21.5 26.5ZM23 3H38V14.5H31.5L27 18.5V14.5H23Z',
        INK,
        INK,
      ),
    ],
  },

  checkbox: { ...box, path: [colored(SQUARE, '#f9f9f9', '#6b6b6b')] },
  checkBoxDisabled: { ...box, path: [colored(SQUARE, '#fff', '#5c5c5c')] },
  checkboxSelect: {
    ...tickedBox,
    path: [colored(OPEN_SQUARE, '#fff', COLORS.PRIMARY_DARKER_COLOR), { d: TICK, fill: COLORS.PRIMARY_DARKER_COLOR }],
  },
  checkBoxSelectDisabled: {
    ...tickedBox,
    path: [colored(OPEN_SQUARE, '#5c5c5c', '#fff'), { d: TICK, fill: '#fff' }],
  },
};

const ring = { cx: 12.5, cy: 12.5, r: 12, fill: 'none' };

export const CIRCLES: Record<string, SvgCircle> = {
  radioBtn: ring,
  radioBtnActive: [ring, { cx: 12.5, cy: 12.5, r: 7 }],
};

/** Some boxes have a blank as their icon: it indents the boxes that lie inside another one. */
export const TEXTS: Record<string, string> = {
  MSS: '@',
  MSSRecu: ' ',
  MSSEnvoye: ' ',
  MSSPatient: '@',
  MSSPatientRecu: ' ',
  MSSPatientEnvoye: ' ',
};
