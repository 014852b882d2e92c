/*
 * Seeds the follow-up history of each patient record and keeps it in one map per place, keyed by
 * status Id. seedStatuses turns the statusTypeIds of a record into open statuses, and gives the
 * complete record two closed ones before them. MOTIFS and EXPERTISES are the choices to which the
 * stored statuses point by Id.
 */
import type { PatientExpertiseType, PatientStatusMotif } from '@/nimbra/services/PatientStatusService.types';
import { type Dossier, dossiersOf, knownDossier } from './dossiers';
import { daysFromNow, nextId, type Place, recordsOf } from './records';
import { knownUser, structuresOf } from './users';

export const MOTIFS: PatientStatusMotif[] = [
  { Id: 1, StatusId: 2, Label: 'Situation complexe' },
  { Id: 2, StatusId: 3, Label: 'Objectifs atteints' },
  { Id: 3, StatusId: 3, Label: 'Déménagement' },
  { Id: 4, StatusId: 3, Label: 'Autre' },
];

export const EXPERTISES: (PatientExpertiseType & { typeIds: number[] })[] = [
  { Id: 1, Label: 'Gériatrie', typeIds: [1, 2] },
  { Id: 2, Label: 'Soins palliatifs', typeIds: [2] },
  { Id: 3, Label: 'Nutrition', typeIds: [2] },
];

/** The account that wrote, and the person who was connected. */
interface Signature {
  accountId: number;
  connectedId: number;
  date: string;
}

export interface StoredStatus {
  Id: number;
  patientId: number;
  structureId: number;
  typeId: number;
  /** "YYYY-MM-DD" */
  start: string;
  end: string | null;
  expertiseIds: number[];
  motifId?: number;
  otherMotif?: string;
  comment?: string;
  created: Signature;
  updated?: Signature;
}

/**
 * Cuts the time off, since start and end hold a bare day while signatures keep the full date.
 */
const day = (days: number) => daysFromNow(days).slice(0, 10);

function seedStatuses(place: Place, { id: patientId, statusTypeIds }: Dossier): StoredStatus[] {
  const [structure] = structuresOf(place);
  if (!structure) return [];
  const [doctor, secretary] = [knownUser(place, 'medecin'), knownUser(place, 'secretaire')].map(({ idTechPs }) =>
    Number(idTechPs),
  );
  // more is spread last, so that it replaces the defaults: an open status signed by the doctor
  // himself.
  const status = (typeId: number, from: number, more?: Partial<StoredStatus>): StoredStatus => ({
    Id: nextId(place),
    patientId,
    structureId: Number(structure.idTechPs),
    typeId,
    start: day(from),
    end: null,
    expertiseIds: [],
    created: { accountId: doctor, connectedId: doctor, date: daysFromNow(from) },
    ...more,
  });
  const current = statusTypeIds.map((typeId) => status(typeId, -40));
  // Also returns here when the edition has no complete record, because undefined equals no
  // patientId. The periods below join without a gap: -400 to -200, -200 to -40, then the open ones
  // from -40.
  if (patientId !== knownDossier(place, 'complet')?.id) return current;
  return [
    status(3, -400, { end: day(-200), motifId: 4, otherMotif: 'Séjour chez sa fille' }),
    status(2, -200, {
      end: day(-40),
      expertiseIds: [1, 3],
      motifId: 1,
      comment: 'Trois chutes en un mois.',
      updated: { accountId: doctor, connectedId: secretary, date: daysFromNow(-40) },
    }),
    ...current,
  ];
}

/** The statuses of all records, by identifier, in the order of their creation. */
export const statusesOf = recordsOf(
  (place) =>
    new Map([...dossiersOf(place).values()].flatMap((one) => seedStatuses(place, one)).map((one) => [one.Id, one])),
);
