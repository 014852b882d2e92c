import { fireEvent, screen } from '@testing-library/react-native';

import { AddManuallyUsersScreens } from '@/nimbra/careCircle/AddManuallyUsersScreens';
import { PopupEditHabilitationScreen } from '@/nimbra/careCircle/PopupEditHabilitationScreen';
import { AddManuallyOrganizationScreen } from '@/nimbra/organization/AddManuallyOrganizationScreen';
import type { Place } from './place';

const TAPPED = {
  Id: 5,
  UserId: 30,
  Name: 'Dr Lys',
  Description: '',
  IsHabilite: true,
  Roles: [{ Id: 1, Libelle: 'Aidant' }],
};

const PERSON = {
  Id: 6,
  Description: '',
  Roles: [{ Id: 1, Libelle: 'Aidant' }],
  FreeUser: {
    Id: 60,
    LastName: 'N’Roc',
    FirstName: 'Ida',
    City: 'Val',
    ZipCode: '00100',
    ProfessionId: 4,
    IsProfessionnel: true,
    CanAccessPatientFile: true,
  },
};
const ORGANIZATION = { Id: 70, Label: 'Portage de l’Orme', Address: '4 quai Haut', City: 'Val', ZipCode: '00100' };
const STRUCTURE = { Id: 7, IsHabilite: true, FreeOrganization: ORGANIZATION };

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
    stored: { Id: 5, Description: 'Vient le mardi' },
  },
  {
    place: 'a person without an account in the care circle',
    sentTo: 'PatchPatientUserHabilitation',
    Screen: AddManuallyUsersScreens,
    params: { habilitation: PERSON, habilitations: [PERSON] },
    answers: {
      HabilitationsForPatient: () => [
        {
          ...PERSON,
          Roles: [...PERSON.Roles, { Id: 2, Libelle: 'Infirmier référent' }],
          FreeUser: { ...PERSON.FreeUser, CanAccessPatientFile: false, Mobile: '0600000001' },
        },
      ],
    },
    change: () => fireEvent.changeText(screen.getByLabelText('Remarques'), 'Vient le mardi'),
    save: 'sendData',
    kept: {
      freeUser: { Id: 60, LastName: 'N’Roc', CanAccessPatientFile: false, Mobile: '0600000001' },
      roleIds: [1, 2],
    },
    changed: { description: 'Vient le mardi' },
    stored: { Id: 6, Description: 'Vient le mardi' },
  },
  {
    place: 'an organisation without an account in the care circle',
    sentTo: 'PatchPatientUserHabilitation',
    Screen: AddManuallyOrganizationScreen,
    params: { mode: 'HABILITATIONS', habilitation: STRUCTURE },
    answers: {
      HabilitationsForPatient: () => [
        {
          ...STRUCTURE,
          IsHabilite: false,
          IsRejected: true,
          FreeOrganization: { ...ORGANIZATION, City: 'Orme', ZipCode: '00200' },
        },
      ],
    },
    change: () => fireEvent.changeText(screen.getByLabelText('Description'), 'Repas du soir'),
    save: 'sendData',
    kept: {
      isHabilite: false,
      isRejected: true,
      freeOrganization: { Id: 70, Label: ORGANIZATION.Label, City: 'Orme', ZipCode: '00200' },
    },
    changed: { description: 'Repas du soir' },
    stored: { Id: 7, Description: 'Repas du soir' },
  },
  {
    place: 'the organisation of a hospital stay',
    sentTo: 'CreateOrUpdateFreeOrganization',
    Screen: AddManuallyOrganizationScreen,
    params: { mode: 'HOSPITALIZATIONS', stayId: 8, organization: ORGANIZATION },
    answers: {
      GetPatientHospitalizationById: () => ({ Id: 8, FreeOrganization: { ...ORGANIZATION, Phone: '0100000001' } }),
      CreateOrUpdateFreeOrganization: () => ORGANIZATION,
    },
    change: () => fireEvent.changeText(screen.getByLabelText('Responsable'), 'Mme Roc'),
    save: 'sendData',
    kept: { freeOrganization: { Id: 70, Phone: '0100000001' } },
    changed: { freeOrganization: { Id: 70, Phone: '0100000001', Responsable: 'Mme Roc' } },
    stored: { Id: 70, Responsable: 'Mme Roc' },
  },
];
