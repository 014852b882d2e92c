import { BadgeIdentityStatus, describeIdentityStatus } from '@/annuaire/patients/BadgeIdentityStatus';

type Status = string | null | undefined;

/** The platform doesn't use the status "FICTIF": a field of the patient marks a fictitious identity. */
const onPlatform = (status: Status) => (status && status !== 'FICTIF' ? status : undefined);

export const getIdentityStatusLabel = (status: Status) => describeIdentityStatus(onPlatform(status)).label;

export const getIdentityStatusColor = (status: Status) => ({
  backgroundColor: describeIdentityStatus(onPlatform(status)).color,
});

export function BadgeIdentityStatusPatient({ patientIdentityStatus }: { patientIdentityStatus?: Status }) {
  return <BadgeIdentityStatus patientIdentityStatus={onPlatform(patientIdentityStatus)} />;
}
