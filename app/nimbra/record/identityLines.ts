import { FilterDatePatientSlash, FilterDateTimeFull, FilterDateTimeTask } from '@/core/dates';
import { formatPhone } from '@/core/helpers/phones';
import { displayBirthPlaceIso } from '@/core/helpers/places';
import { getIdentityProofType } from '@/core/helpers/texts';
import type { GlyphName } from '@/ui/icons/Glyph';
import type { Patient } from '../services/PatientService.types';

export interface IdentityLine {
  icon?: GlyphName;
  /** A title in place of an icon, for the lines with names. */
  label?: string;
  /** The shown text, which a touch copies; undefined when it isn't known. */
  value?: string;
  /** The text shown when there is no value. Without it, such a line is left out. */
  noValue?: string;
  noValueIcon?: GlyphName;
}

const WARNING = 'exclamation-triangle';
const SEXES: Partial<Record<string, [GlyphName, string]>> = { M: ['mars', 'Homme'], F: ['venus', 'Femme'] };

const when = (condition: unknown, text: string | null | undefined) => (condition && text ? text : undefined);

function describeDeath({ DeathDate, DeathDeclarationDate, DeathCity, DeathCountry, Sex }: Patient): string | undefined {
  if (!DeathDate)
    return when(DeathDeclarationDate, `Déclaration de décès : ${FilterDatePatientSlash(DeathDeclarationDate)}`);
  const place = [DeathCity, DeathCountry].filter(Boolean).join(', ');
  return `Décédé${Sex === 'F' ? 'e' : ''} : ${FilterDatePatientSlash(DeathDate)}${place && ` - ${place}`}`;
}

function describeProof({ IDCardType, IDCardValidationDate }: Patient): string {
  const proof = IDCardType ? getIdentityProofType(IDCardType) : 'Pièce d’identité';
  return IDCardValidationDate ? `${proof} (${FilterDateTimeTask(IDCardValidationDate)}) ` : proof;
}

/** The lines of the identity card, in their order. */
export function getIdentityLines(patient: Patient): IdentityLine[] {
  const { BirthDate, BirthCity, BirthCodeInsee, BirthCountry, BirthCP, Sex, TwinRank, ResponsiblePersonNIR } = patient;
  const { AdministrativeAddress, MainPhone, Email, NextRDV, ConsentRepresentative } = patient;
  const [sexIcon, sex] = SEXES[Sex ?? ''] ?? ['neuter', 'Indéterminé'];

  const lines: IdentityLine[] = [
    { label: 'Nom naiss.', value: patient.BirthLastName ?? '' },
    { label: 'Nom utilisé', value: patient.LastName ?? '' },
    { label: 'Prénom naiss.', value: patient.BirthFirstName ?? '' },
    { label: 'Prénom(s)', value: patient.BirthFirstNameList ?? '' },
    { label: 'Prénom utilisé', value: patient.FirstName ?? '' },
    {
      icon: 'birthday-cake',
      value: when(BirthDate, FilterDatePatientSlash(BirthDate)),
      noValue: 'Aucune date de naissance renseignée',
    },
    {
      icon: 'globe',
      value: when(BirthCountry, displayBirthPlaceIso(BirthCity, BirthCodeInsee, BirthCountry)),
      noValue: 'Aucun lieu de naissance renseigné',
    },
    {
      icon: 'building',
      value: when(BirthCP, `CP de naissance : ${BirthCP}`),
      noValue: 'Aucun CP de naissance associé',
    },
    { icon: sexIcon, value: when(Sex, sex), noValue: 'Aucun genre' },
    { icon: 'id-card', value: when(TwinRank, `Rang gémellaire : ${TwinRank}`) },
    { icon: 'id-card', value: when(ResponsiblePersonNIR, `NIR ouvrant droit : ${ResponsiblePersonNIR}`) },
    {
      icon: 'map-marker-alt',
      value: AdministrativeAddress?.CompleteAdress || undefined,
      noValue: 'Aucune adresse renseignée',
    },
    {
      icon: 'phone',
      value: when(MainPhone, formatPhone(MainPhone?.Number)),
      noValue: 'Aucun numéro principal renseigné',
    },
    { icon: 'at', value: Email || undefined, noValue: 'Aucun email renseigné' },
    {
      icon: 'calendar',
      value: when(NextRDV?.DateDebut, `Prochain rendez-vous le ${FilterDateTimeFull(NextRDV?.DateDebut)}`),
      noValue: "Aucun rendez-vous n'est prévu",
    },
    {
      icon: 'smile',
      value: when(
        patient.IsConsenting,
        `Consentement recueilli ${ConsentRepresentative ? `(${ConsentRepresentative})` : ''}`,
      ),
      noValue: 'Consentement non recueilli',
      noValueIcon: WARNING,
    },
    {
      icon: 'id-card',
      value: when(patient.IsIDCardValidated, describeProof(patient)),
      noValue: "Aucune pièce d'identité recueillie",
      noValueIcon: WARNING,
    },
    { value: describeDeath(patient) },
    { icon: 'id-badge', value: when(patient.IsDoubtful, 'Identité douteuse') },
    { icon: 'id-badge', value: when(patient.IsFictive, 'Identité fictive') },
    { icon: 'id-badge', value: when(patient.IsHomonym, 'Identité homonyme') },
  ];
  return lines.filter(({ value, noValue }) => value !== undefined || noValue);
}
