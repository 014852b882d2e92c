import { BadgeIdentityStatus, describeIdentityStatus } from '@/annuaire/patients/BadgeIdentityStatus';

type Status = string | null | undefined;

/** The platform has no status for a fictitious identity: a flag of the patient says so. */
const onPlatform = (status: Status) => (status && status !== 'FICTIF' ? status : undefined);

export const getIdentityStatusLabel = (status: Status) => describeIdentityStatus(onPlatform(status)).label;

export const getIdentityStatusColor = (status: Status) => ({
  backgroundColor: describeIdentityStatus(onPlatform(status)).color,
});

export function BadgeIdentityStatusPatient({ patientIdentityStatus }: { patientIdentityStatus?: Status }) {
  return <BadgeIdentityStatus patientIdentityStatus={onPlatform(patientIdentityStatus)} />;
}
