import { fireEvent, screen } from '@testing-library/react-native';

import { PopupEditHabilitationScreen } from '@/nimbra/careCircle/PopupEditHabilitationScreen';
import type { Place } from './place';

const TAPPED = {
  Id: 5,
  UserId: 30,
  Name: 'Dr Lys',
  Description: '',
  IsHabilite: true,
  Roles: [{ Id: 1, Libelle: 'Aidant' }],
};

export const careCirclePlaces: Place[] = [
  {
    place: 'an entry of the care circle',
    sentTo: 'PatchPatientUserHabilitation',
    Screen: PopupEditHabilitationScreen,
    params: { habilitation: TAPPED, listHab: [TAPPED] },
    answers: {
      HabilitationsForPatient: () => [
        {
          ...TAPPED,
          IsHabilite: false,
          IsRejected: true,
          Roles: [...TAPPED.Roles, { Id: 2, Libelle: 'Infirmier référent' }],
        },
      ],
    },
    change: () => fireEvent.changeText(screen.getByLabelText('Description'), 'Vient le mardi'),
    save: 'sendData',
    kept: { isHabilite: false, isRejected: true, roleIds: [1, 2] },
    changed: { description: 'Vient le mardi' },
  },
];
