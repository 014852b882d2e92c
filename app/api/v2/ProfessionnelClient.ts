import type { Id, OwnId } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';
import type { AbsencePs, InfosPsConnecte } from './ProfessionnelClient.types';

export const ProfessionnelClient = defineClient({
  getFileActive: operation<(idTechPs: Id) => unknown>(
    'GET',
    '/api/v2/professionnels/{idTechPs}/file-active',
    'idTechPs',
  ),
  updateFileActiveStatus: operation<(idTechPs: Id, statut: unknown) => null>(
    'PUT',
    '/api/v2/professionnels/{idTechPs}/file-active',
    'idTechPs :body',
    { answer: 'none' },
  ),
  getInformationsPSConnecte: operation<() => InfosPsConnecte>('GET', '/api/v2/professionnels/connecte'),
  setAbsence: operation<(idTechPs: OwnId, absence: AbsencePs) => null>(
    'PUT',
    '/api/v2/professionnels/{idTechPs}/absence',
    'idTechPs :body',
    { answer: 'none' },
  ),
  removeAbsence: operation<(idTechPs: OwnId) => null>(
    'DELETE',
    '/api/v2/professionnels/{idTechPs}/absence',
    'idTechPs',
    {
      answer: 'none',
    },
  ),
  getByIdTech: operation<(idTechPs: Id) => unknown>('GET', '/api/v2/professionnels/{idTechPs}', 'idTechPs'),
});
