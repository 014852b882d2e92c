import { BadgeIdentityStatus } from '@/annuaire/patients/BadgeIdentityStatus';

/** The platform has no status for a fictitious identity: a flag of the patient says so. */
export function BadgeIdentityStatusPatient({ patientIdentityStatus }: { patientIdentityStatus?: string | null }) {
  const status = patientIdentityStatus === 'FICTIF' ? null : patientIdentityStatus;
  return <BadgeIdentityStatus patientIdentityStatus={status ?? undefined} />;
}
