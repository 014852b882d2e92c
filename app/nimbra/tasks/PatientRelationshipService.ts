import type { Id } from '@/core/ids';
import { coordinationCall } from '../services/coordinationClient';
import type { PatientRelationships } from './relationships.rules';

export class PatientRelationshipService {
  getRelationshipsByPatientId = (patientId: Id) =>
    coordinationCall<PatientRelationships | null>('GET', 'patientRelationShip_getPatientRelationships', { patientId });
}
