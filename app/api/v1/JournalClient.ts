import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const JournalClient = defineClient({
  getDerniersDossiersConsultes: operation<(nbMax: number) => unknown>(
    'GET',
    '/api/Journal/GetDerniersDossiersConsultes',
    'nbMax',
  ),
});
