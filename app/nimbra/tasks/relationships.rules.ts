import { isSameId } from '@/core/ids';
import type { Patient } from '../services/PatientService.types';
import type { Sparse } from '../services/sparse.types';

export enum PatientRelationshipType {
  PARENT,
  CHILD,
  SIBLING,
  SPOUSE,
  GRANDPARENT,
  GRANDCHILD,
  COHABITANT,
  PARENTINLAW,
  CHILDINLAW,
  PIBLING,
  COUSIN,
  NIBLING,
  OTHER,
}

export type PatientRelationships = Sparse<{
  RelatedPatients: Patient[];
  PatientRelationships: Sparse<{ SourcePatientId: number; TargetPatientId: number; RelationshipType: number }>[];
}>;

type Labels = readonly [female: string, male: string];

const LABELS: Record<PatientRelationshipType, Labels> = {
  [PatientRelationshipType.PARENT]: ['Mère', 'Père'],
  [PatientRelationshipType.CHILD]: ['Fille', 'Fils'],
  [PatientRelationshipType.SIBLING]: ['Soeur', 'Frère'],
  [PatientRelationshipType.SPOUSE]: ['Épouse', 'Époux'],
  [PatientRelationshipType.GRANDPARENT]: ['Grand-mère', 'Grand-père'],
  [PatientRelationshipType.GRANDCHILD]: ['Petite-fille', 'Petit-fils'],
  [PatientRelationshipType.COHABITANT]: ['Concubine', 'Concubin'],
  [PatientRelationshipType.PARENTINLAW]: ['Belle-mère', 'Beau-père'],
  [PatientRelationshipType.CHILDINLAW]: ['Belle-fille', 'Beau-fils'],
  [PatientRelationshipType.PIBLING]: ['Tante', 'Oncle'],
  [PatientRelationshipType.COUSIN]: ['Cousine', 'Cousin'],
  [PatientRelationshipType.NIBLING]: ['Nièce', 'Neveu'],
  [PatientRelationshipType.OTHER]: ['Autre', 'Autre'],
};

export const PatientRelationshipTypeEnumToStringArray = (type: number | null | undefined): Labels | undefined =>
  LABELS[type as PatientRelationshipType];

/** The related patients, each with his relation if it is known. */
export const getRelatedChoices = (answer: PatientRelationships | null) =>
  (answer?.RelatedPatients ?? []).map((patient) => {
    const { Id, FullName, Sex } = patient;
    const relation = answer?.PatientRelationships?.find(
      ({ SourcePatientId, TargetPatientId }) => isSameId(TargetPatientId, Id) || isSameId(SourcePatientId, Id),
    );
    const labels = PatientRelationshipTypeEnumToStringArray(relation?.RelationshipType);
    const label = Sex === 'F' ? labels?.[0] : Sex === 'M' ? labels?.[1] : labels?.join(' / ');
    return { ...patient, DisplayName: label ? `${FullName} (${label})` : FullName };
  });
