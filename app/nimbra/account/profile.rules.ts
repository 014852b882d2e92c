import { FilterDateTimePatient } from '@/core/dates';
import type { GlyphName } from '@/ui/icons/Glyph';
import type { UserProfile } from '../user/user.types';

export interface ProfileSection {
  icon: GlyphName;
  title: string;
  rows?: [label: string, value: string | null | undefined][];
  chips?: string[];
  isContact?: boolean;
}

const toMoment = (date?: string | null) => date && FilterDateTimePatient(date);

const toChips = (labels: (string | null | undefined)[] = []) =>
  labels.length > 0 ? labels.map((label) => label ?? '') : ['Aucune information'];

export const getProfileSections = (profile: UserProfile): ProfileSection[] => [
  {
    icon: 'info-circle',
    title: 'Informations',
    rows: [
      ['Nom', profile.FullName],
      ['Identifiant connexion ', profile.Login],
    ],
  },
  {
    icon: 'envelope',
    title: 'Coordonnées ',
    isContact: true,
    rows: [
      ['Numéro de mobile ', profile.NotifiedMobile],
      ['Email de notification ', profile.Email],
      ['Adresse ', profile.MainFullAdress],
    ],
  },
  {
    icon: 'hospital',
    title: 'Structures',
    chips: toChips(profile.UserOrganizations?.map((entry) => entry.Organization?.Label)),
  },
  { icon: 'user-md', title: 'Roles', chips: toChips(profile.Roles?.map((role) => role.RoleLabel)) },
  {
    icon: 'user-alt',
    title: ' Absence  ',
    rows: [
      ['Date de fin', toMoment(profile.AwayStatusEndDate)],
      ['Date debut', toMoment(profile.AwayStatusStartDate)],
      ["Message d'absence", `  ${profile.AwayStatusMessage ?? ''}`],
    ],
  },
];
