import type { AccountId, Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';
import type { PatientsParPS } from './PatientsClient.types';

export const PatientsClient = defineClient({
  getPatientsParPS: operation<(idTechPsCible: AccountId) => PatientsParPS>('GET', '/api/v2/patients', 'idTechPsCible', {
    lists: ['suivis', 'derniersConsultes'],
  }),
  /** True when the patient has an account on the regional portal. */
  verifyQslAccount: operation<(ippr: Id) => boolean>('GET', '/api/v2/patients/{ippr}/qsl-account', 'ippr'),
});
