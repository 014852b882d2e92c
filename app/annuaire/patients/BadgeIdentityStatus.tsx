import { StyleSheet, Text } from 'react-native';

import { WHITE } from '@/ui/styles/shared';

const PROVISOIRE = { label: 'Provisoire', color: '#C50F1F' };
const STATUSES = new Map([
  ['PROV', PROVISOIRE],
  ['VALIDE', { label: 'Valide', color: '#EAA300' }],
  ['HOMONYME', { label: 'Homonyme', color: '#ef3142' }],
  ['DOUTEUX', { label: 'Douteux', color: '#7e0a14' }],
  ['FICTIF', { label: 'Fictif', color: '#6897bb' }],
]);

export const describeIdentityStatus = (status: string | null | undefined) => STATUSES.get(status ?? '') ?? PROVISOIRE;

/** Shows how far a patient's identity has been verified. */
export function BadgeIdentityStatus({ patientIdentityStatus }: { patientIdentityStatus?: string }) {
  const { label, color } = describeIdentityStatus(patientIdentityStatus);
  return <Text style={[styles.badge, { backgroundColor: color }]}>{label}</Text>;
}

const styles = StyleSheet.create({
  badge: {
    paddingVertical: 1,
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 12,
    fontWeight: 'bold',
    color: WHITE,
  },
});
